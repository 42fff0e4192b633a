using Phones;
using Servers.Sdk;
using Zarn.Varnel;
using Zarn.ZarnID;
using static QX4.Tests.Sdk.AccountScreens;

namespace QX4.Tests.Sdk;

/// <summary>How the account centre signs a player in, with and without its forms.</summary>
public sealed class LoginFlowTests : SdkClientFixture
{
    readonly List<LoginResult> logins = [];

    public LoginFlowTests() => Prepare();

    [Fact]
    public void TheLastSessionSignsInWithoutAQuestionAndStaysHiddenFromScripts()
    {
        RegisterAndLogIn();
        Restart();
        Prepare();
        Start("official");
        Finish(ZarnIDMgr.LoginSilent(logins.Add));
        Assert.Equal((true, null), (Assert.Single(logins).Data!.UserToken != null, logins[0].Data!.SessionToken));
    }

    [Fact]
    public void ALostSessionLeadsToTheForms()
    {
        VarnelAccountMgr.SetLoginResult(new LoginData { SessionToken = "lost", SaveSessionToken = true }, AccountType.Official);
        Start("official");
        Finish(ZarnIDMgr.LoginWithLastSession(logins.Add));
        Assert.False(WorldObject.FindComponent<ZarnIDPopupLogin>().Exists());
        Finish(ZarnIDMgr.LoginSilent(logins.Add));
        Assert.True(WorldObject.FindComponent<ZarnIDPopupLogin>().Exists());
        Assert.Empty(logins);
    }

    [Fact]
    public void AChannelsLoginCanBeTriedAgain()
    {
        var phone = PlugIn(Channel.Huawei);
        phone.Decide = (_, _) => Task.FromResult(Outcome.IsCancelled);
        Finish(ZarnIDMgr.LoginSilent(logins.Add));
        Assert.Empty(logins);

        phone.Decide = (_, _) => Task.FromResult(Outcome.Succeeds);
        Tap("Buttons/Cancel");
        Until(() => logins.Count == 1);
        Assert.False(ZarnIDMgr.ShowHuaweiUnionLoginPage);
    }

    [Fact]
    public void ASecondExtraTapGivesUpALoginThatIsStuck()
    {
        var phone = PlugIn(Channel.Huawei);
        ZarnIDMgr.LoginWithUI(logins.Add);
        Engine.Step();
        var form = WorldObject.FindComponent<PasswordLogin>()!;
        form.OnTapHuaweiLogin();
        Assert.Contains("agree", Tip);

        UserAgreementMgr.LoginAgreed = true;
        phone.Decide = (_, _) => Task.FromResult(Outcome.NeverEnds);
        form.OnTapHuaweiLogin();
        form.OnTapHuaweiLogin();
        Assert.Equal("Signing in …", Tip);
        phone.Decide = (_, _) => Task.FromResult(Outcome.Succeeds);
        form.OnTapHuaweiLogin();
        Until(() => logins.Count == 1);
        Assert.False(WorldObject.FindComponent<ZarnIDPopupLogin>().Exists());
    }

    [Fact]
    public void AGuestMayGoBackAndUseAnAccount()
    {
        Start("official");
        UserAgreementMgr.LoginAgreed = true;
        ZarnIDMgr.LoginWithUI(logins.Add);
        Engine.Step();
        foreach (var answer in (string[])["Close", "Buttons/Cancel"])
        {
            Assert.Empty(logins);
            Tap("Others/Row/Guest/Button");
            Until(() => WorldObject.FindComponent<ZarnIDMessageBox>().Exists());
            Tap(answer);
        }

        Until(() => logins.Count == 1);
    }

    [Theory]
    [InlineData("Others/Row/Guest/Button", "thirdpartlogin")]
    [InlineData("Ways/Submit", "loginwithusernameandpass")]
    public void ALoginCountsEvenIfTheFormWasClosedMeanwhile(string button, string verb)
    {
        RegisterAndLogIn();
        Start("official");
        UserAgreementMgr.LoginAgreed = true;
        ZarnIDMgr.SaveInputType(Zarn.ZarnID.InputType.Email);
        ZarnIDMgr.SaveInputTypeValue(Zarn.ZarnID.InputType.Email, Email);
        ZarnIDMgr.LoginWithUI(logins.Add);
        Engine.Step();
        Type("Password", Password);
        var isClosed = new TaskCompletionSource();
        Accounts.Faults.Next(verb, new Fault.Delay(isClosed.Task));
        Tap(button);
        Until(() => Accounts.Faults.HaveStruck(verb));
        WorldObject.FindComponent<ZarnIDPopupLogin>()!.Close();
        Engine.Step();
        isClosed.SetResult();
        Until(() => logins.Count == 1);
    }

    [Theory]
    [InlineData(true, true, 1)]
    [InlineData(false, true, 0)]
    [InlineData(true, false, 0)]
    public void ASessionIsKeptForASwitchOnlyIfItMayAndCanBe(bool maySave, bool canSave, int kept)
    {
        if (!canSave) Directory.CreateDirectory(Path.Combine(Host.DataFolder, "protected-text.key")); // no place for the key
        Start("official");
        ZarnIDMgr.LoginWithUI(logins.Add);
        var login = new LoginData { MobilePhoneNumber = $"(86){Phone}", SessionToken = "secret", SaveSessionToken = maySave, RoleId = "1", UserToken = "token" };
        ZarnIDPopupLogin.OnLoginSuccess!(new LoginResult { Data = login });
        Until(() => logins.Count == 1);
        Assert.Equal(kept, LoginAccountItemData.GetLoginAccounts().Count);
    }

    [Fact]
    public void WithoutAnSdkManagerTheStartFailsAndCanBeRepeated()
    {
        Engine.DestroyNow(Sdk.WorldObject);
        var start = Init("official");
        Until(() => start.IsCompleted);
        Assert.IsType<TimeoutException>(start.Exception!.InnerException);
        Restart();
        Start("official");
    }

    SimulatedPhone PlugIn(Channel channel)
    {
        var phone = new SimulatedPhone(Accounts, channel);
        phone.PlugIn();
        Start(channel.Id);
        return phone;
    }

    static void Start(string channel) => Finish(Init(channel));

    static Task Init(string channel) =>
        ZarnIDMgr.Init("qx4", channel, "1.0", true, true, false, true, Host.DeviceId, SystemLanguage.English, null, null, null, null);
}
