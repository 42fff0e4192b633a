/*
 * Checks who ends up signed in when silent logins, forms, guests and channels succeed, fail or
 * overlap. The game's side is played by the callback logins.Add, so the list tells how often and
 * with whom the game was told of a login. Start initialises ZarnIDMgr, which has to happen before
 * its logins are used and again after each Restart, the game's next launch. AssertEverythingHas
 * closes many tests: it compares the SDK with the last result and then signs in once more from the
 * saved session.
 */
using Phones;
using Servers.Sdk;
using Zarn.Varnel;
using Zarn.ZarnID;
using static QX4.Tests.Sdk.AccountScreens;

namespace QX4.Tests.Sdk;

/// <summary>How the account centre signs a player in, with and without its forms.</summary>
public sealed class LoginFlowTests : SdkClientFixture
{
    /// <summary>
    /// One entry for each login the game was told of. Many tests wait on its count, so a login
    /// reported twice or not at all shows up here.
    /// </summary>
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
        Assert.NotNull(Assert.Single(logins).Data!.UserToken);
        Assert.DoesNotContain(VarnelAccountMgr.Session!, Json.From(logins[0])); // as a script may write it
    }

    /// <summary>So the game can say that the server is the trouble, and try again later.</summary>
    [Fact]
    public void ASessionOutlivesAServerThatDoesNotAnswer()
    {
        RegisterAndLogIn();
        Restart();
        Prepare();
        Start("official");
        logins.Clear();
        Accounts.Faults.Next("loginwithsessionandaccounttype", new Fault.Status(503));
        Finish(ZarnIDMgr.LoginWithLastSession(logins.Add));
        // A status of 503 says nothing about the session, so it stays saved. Compare
        // ALostSessionLeadsToTheForms, where the server doesn't know the token and it is dropped.
        Assert.Equal((0, true), (logins.Count, VarnelAccountMgr.HasSavedSession));
    }

    [Fact]
    public void ALostSessionLeadsToTheForms()
    {
        // The server never gave out this token. SaveSessionToken puts it into storage, so that
        // there is a last session to try.
        VarnelAccountMgr.SetLoginResult(new LoginData { SessionToken = "lost", SaveSessionToken = true }, AccountType.Official);
        Start("official");
        Finish(ZarnIDMgr.LoginWithLastSession(logins.Add));
        // LoginWithLastSession drops the useless session but opens nothing; LoginSilent is the one
        // that falls back to the forms. Its task ends while the form is still open, so it doesn't
        // wait for the player.
        Assert.Equal((false, false), (VarnelAccountMgr.HasSavedSession, WorldObject.FindComponent<ZarnIDPopupLogin>().Exists()));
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
        // Despite its name, this button asks the channel again, so Decide has to be changed before
        // the tap.
        Tap("Buttons/Cancel");
        Until(() => logins.Count == 1);
        Assert.False(ZarnIDMgr.ShowHuaweiUnionLoginPage);
    }

    [Fact]
    public void ANewAgreementClearsTheOldTick()
    {
        Start("official");
        UserAgreementMgr.LoginAgreed = true;
        // Leaves a tick without an accepted version behind it, which LoginWithUI has to clear when
        // it opens the form.
        Preferences.SetInt(UserAgreementMgr.Key, 0); // nobody has accepted a new version yet
        ZarnIDMgr.LoginWithUI(logins.Add);
        Engine.Step();
        Assert.False(WorldObject.FindComponent<PasswordLogin>()!.AgreementToggle.IsChecked);
    }

    [Fact]
    public void ASecondExtraTapGivesUpALoginThatIsStuck()
    {
        var phone = PlugIn(Channel.Huawei);
        ZarnIDMgr.LoginWithUI(logins.Add);
        Engine.Step();
        var form = WorldObject.FindComponent<PasswordLogin>()!;
        // Without the agreement the tap only brings up a tip, and no login starts.
        form.OnTapHuaweiLogin();
        Assert.Contains("agree", Tip);

        UserAgreementMgr.LoginAgreed = true;
        // The first tap starts a login that hangs, and the second only says that one is running.
        // The third abandons it and starts anew, which can succeed because Decide was changed in
        // between.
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
        // Close goes back to the form without a login, which the check at the top of the second
        // round confirms. Buttons/Cancel is the answer that goes on as a guest.
        foreach (var answer in (string[])["Close", "Buttons/Cancel"])
        {
            Assert.Empty(logins);
            Tap("Others/Row/Guest/Button");
            Until(() => WorldObject.FindComponent<ZarnIDMessageBox>().Exists());
            Tap(answer);
        }

        Until(() => logins.Count == 1);
    }

    /// <summary>
    /// Each row names a button and the request it sends, so the right reply is held back while the
    /// form closes.
    /// </summary>
    [Theory]
    [InlineData("Others/Row/Guest/Button", "thirdpartlogin")]
    [InlineData("Ways/Submit", "loginwithusernameandpass")]
    public void ALoginWhoseFormWasClosedMeanwhileChangesNothing(string button, string verb)
    {
        var role = PlayWithAnAccount();
        OpenForms();
        var reply = Hold(verb);
        Tap(button);
        Until(() => Accounts.Faults.HaveStruck(verb));
        WorldObject.FindComponent<ZarnIDPopupLogin>()!.Close();
        Answer(reply);
        // The game was told of one login, in PlayWithAnAccount, so the last entry still has to be
        // that player.
        AssertEverythingHas(role);
    }

    [Fact]
    public void ADeclinedGuestChangesNothing()
    {
        var role = PlayWithAnAccount();
        OpenForms();
        Tap("Others/Row/Guest/Button");
        Until(() => WorldObject.FindComponent<ZarnIDMessageBox>().Exists());
        Tap("Close");
        WorldObject.FindComponent<ZarnIDPopupLogin>()!.Close();
        AssertEverythingHas(role);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OfTwoLoginsAtOnceTheLastOneCounts(bool guestIsAnsweredFirst)
    {
        PlayWithAnAccount();
        OpenForms();
        TaskCompletionSource[] replies = [Hold("loginwithusernameandpass"), Hold("thirdpartlogin")];
        Tap("Ways/Submit", "Others/Row/Guest/Button");
        Until(() => Accounts.Faults.HaveStruck("loginwithusernameandpass") && Accounts.Faults.HaveStruck("thirdpartlogin"));
        // The password login is tapped first and the guest second. Whichever answer arrives first,
        // the guest has to win, because the order of the taps decides.
        if (guestIsAnsweredFirst) Array.Reverse(replies);
        foreach (var reply in replies) Answer(reply);
        Until(() => WorldObject.FindComponent<ZarnIDMessageBox>().Exists());
        Tap("Buttons/Cancel");
        // One login from PlayWithAnAccount and one from the guest. The overtaken password login is
        // never reported, or the count would go beyond 2.
        Until(() => logins.Count == 2);
        AssertEverythingHas(Accounts.With(world => world.Accounts.Single(account => account.AccountType == "Guest").RoleId));
    }

    [Fact]
    public void ASilentLoginThatWasGivenUpDoesNotDisturbTheNextOne()
    {
        PlayWithAnAccount();
        var reply = Hold("loginwithsessionandaccounttype");
        // Not awaited, because its reply is held back until the guest is in. Its callback fails
        // the test if the abandoned login is still reported.
        var slow = ZarnIDMgr.LoginSilent(_ => Assert.Fail("The player has given it up."));
        Until(() => Accounts.Faults.HaveStruck("loginwithsessionandaccounttype"));
        VarnelAccountMgr.Logout(clearSavedSession: false); // as "Play offline" does
        OpenForms();
        Tap("Others/Row/Guest/Button");
        Until(() => WorldObject.FindComponent<ZarnIDMessageBox>().Exists());
        Tap("Buttons/Cancel");
        Until(() => logins.Count == 2);
        Answer(reply);
        // Lets the old login run to its end before the check, so that a late effect on the guest's
        // session would be seen.
        Finish(slow);
        AssertEverythingHas(logins[1].Data!.RoleId);
    }

    [Fact]
    public void AChannelsPlayerWhoseSessionHasEndedComesBackThroughTheChannel()
    {
        PlugIn(Channel.Huawei);
        Finish(ZarnIDMgr.LoginSilent(logins.Add));
        // The client still has its token, but the server no longer accepts it. The last session
        // then brings no login, and only LoginSilent goes back through the channel.
        Accounts.With(world => world.Accounts.Single().Sessions.RemoveAll(_ => true));
        Finish(ZarnIDMgr.LoginWithLastSession(logins.Add)); // the sign-in page tries that before the player does anything
        Assert.Single(logins);

        ZarnIDMgr.ChannelId = "official"; // so that only the last login can name the service
        Finish(ZarnIDMgr.LoginSilent(logins.Add));
        AssertEverythingHas(logins[0].Data!.RoleId);
        Assert.Equal(2, logins.Count);
    }

    /// <summary>
    /// Each row combines the server's permission with the client's ability to store; a session is
    /// kept only if both are true. The game is told of the login in all three cases.
    /// </summary>
    [Theory]
    [InlineData(true, true, 1)]
    [InlineData(false, true, 0)]
    [InlineData(true, false, 0)]
    public void ASessionIsKeptForASwitchOnlyIfItMayAndCanBe(bool maySave, bool canSave, int kept)
    {
        // A folder with the name of the key file keeps that file from being created.
        if (!canSave) Directory.CreateDirectory(Path.Combine(Host.DataFolder, "protected-text.key")); // no place for the key
        Start("official");
        ZarnIDMgr.LoginWithUI(logins.Add);
        var login = new LoginData { MobilePhoneNumber = $"(86){Phone}", SessionToken = "secret", SaveSessionToken = maySave, RoleId = "1", UserToken = "token" };
        // Reports a login directly to the form's callback, so no server is involved.
        ZarnIDPopupLogin.OnLoginSuccess!(new LoginResult { Data = login });
        Until(() => logins.Count == 1);
        Assert.Equal(kept, LoginAccountItemData.GetLoginAccounts().Count);
    }

    [Fact]
    public void EachDataFolderHasAGuestOfItsOwnWhoseKeyIsSecret()
    {
        // Round one leaves 1 account on the server. Round two runs in a fresh data folder and has
        // to make a second one.
        for (var guests = 1; guests <= 2; guests++)
        {
            PlayAsGuest();
            var key = Accounts.With(world => world.Accounts[^1].ThirdPartAccountId!);
            Assert.Equal((guests, VarnelAccountMgr.RoleId), Accounts.With(world => (world.Accounts.Count, world.Accounts[^1].RoleId)));
            // The key alone opens the guest's account, so neither the log, at its most detailed,
            // nor the result given to the game may contain it.
            Assert.DoesNotContain(key, Logged + Json.From(logins[^1]));

            // Cuts the key to 16 characters in one of its two files: guest.key in round one,
            // guest-copy.key in round two. The intact file has to bring back the same role each
            // time.
            File.WriteAllText(Path.Combine(Host.DataFolder, guests == 1 ? "guest.key" : "guest-copy.key"), key[..16]);
            Restart(); // a guest who has signed out comes back to his account
            PlayAsGuest();
            Assert.Equal(logins[^2].Data!.RoleId, logins[^1].Data!.RoleId);
            Host.DataFolder = Directory.CreateTempSubdirectory("qx4-other-user").FullName;
            Restart();
        }

        void PlayAsGuest()
        {
            var before = logins.Count;
            Log.MinimumLevel = LogLevel.Verbose;
            Prepare();
            Start("official");
            OpenForms();
            Tap("Others/Row/Guest/Button");
            Until(() => WorldObject.FindComponent<ZarnIDMessageBox>().Exists());
            Tap("Buttons/Cancel");
            Until(() => logins.Count > before);
            // Without the saved session, the next round can find its way back to the account only
            // through the key.
            VarnelAccountMgr.ClearSavedLoginCredential();
        }
    }

    [Fact]
    public void AGuestWhoseKeyCannotBeKeptIsToldWhy()
    {
        // A folder in the key file's place makes saving fail. The player has to read about it
        // before any login counts.
        Directory.CreateDirectory(Path.Combine(Host.DataFolder, "guest.key"));
        Start("official");
        OpenForms();
        Tap("Others/Row/Guest/Button");
        Until(() => WorldObject.FindComponent<ZarnIDMessageBox>().Exists());
        Assert.Contains("can't be saved", string.Join('\n', Top.WorldObject.GetComponentsInChildren<Text>().Select(text => text.text)));
        Assert.Empty(logins);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AGuestOfAnEarlierVersionKeepsTheAccountIfItsSessionIsGood(bool isGood)
    {
        // Makes a guest whose account hangs on the device id instead of a key. With a good
        // session, the last login reports him and the guest button returns the same role, 2
        // entries in all. Without it there is 1 entry, and its role is a different one.
        var role = Ok(Sdk.GuestLogin(Host.DeviceId)).Data!.RoleId;
        if (!isGood) Accounts.With(world => world.Accounts.Single().Sessions.RemoveAll(_ => true)); // another user of the machine plays with it now
        Start("official");
        Finish(ZarnIDMgr.LoginWithLastSession(logins.Add));
        OpenForms();
        Tap("Others/Row/Guest/Button");
        Until(() => WorldObject.FindComponent<ZarnIDMessageBox>().Exists());
        Tap("Buttons/Cancel");
        Until(() => logins.Count == (isGood ? 2 : 1));
        Assert.Equal(isGood, role == logins[^1].Data!.RoleId);
    }

    [Fact]
    public void AnUnreadableKeyDoesNotKeepThePlayerOut()
    {
        RegisterAndLogIn(); // which makes the key
        Ok(Sdk.RequestPhoneVerifyCodeWithSpecialPhone("86", Phone));
        Ok(Sdk.BindingPhoneNumber("86", Phone, LastCode));
        LoginAccountItemData.AddLoginAccounts(new LoginResult { Data = new LoginData { MobilePhoneNumber = "1", SessionToken = "other" } });
        Start("official");
        OpenForms();
        // FileShare.None keeps the key file from being opened a second time while the player signs
        // in. The login has to work all the same.
        using (new FileStream(Path.Combine(Host.DataFolder, "protected-text.key"), FileMode.Open, FileAccess.Read, FileShare.None))
        {
            Tap("Ways/Submit");
            Until(() => logins.Count == 1);
        }

        // Read after the file is released. The single entry is the one added above, so the list
        // was neither emptied nor written over while the key was out of reach.
        Assert.Single(LoginAccountItemData.GetLoginAccounts()); // as it was
    }

    [Fact]
    public void WithoutAnSdkManagerTheStartFailsAndCanBeRepeated()
    {
        Engine.DestroyNow(Sdk.WorldObject);
        // Calls Init directly, because the failed task is to be inspected here. Task.Exception
        // wraps the cause in an AggregateException, hence InnerException below.
        var start = Init("official");
        Until(() => start.IsCompleted);
        Assert.IsType<TimeoutException>(start.Exception!.InnerException);
        // The failed start must leave nothing behind that would stop the next one.
        Restart();
        Start("official");
    }

    /// <summary>Signs in with an account of our own, and tells the game of it.</summary>
    string PlayWithAnAccount()
    {
        // Leaves one entry in logins, so tests that add another login wait for a count of 2.
        RegisterAndLogIn();
        Start("official");
        Finish(ZarnIDMgr.LoginSilent(logins.Add));
        return VarnelAccountMgr.RoleId!;
    }

    /// <summary>With the account and its password typed in.</summary>
    void OpenForms()
    {
        // Agreement, input type and address are set before the form opens, so that it comes up
        // filled in. Without the agreement its login buttons would only ask for it.
        UserAgreementMgr.LoginAgreed = true;
        ZarnIDMgr.SaveInputType(Zarn.ZarnID.InputType.Email);
        ZarnIDMgr.SaveInputTypeValue(Zarn.ZarnID.InputType.Email, Email);
        ZarnIDMgr.LoginWithUI(logins.Add);
        Engine.Step();
        Type("Password", Password);
    }

    /// <summary>The SDK has this player, the game was told of him last, and the next start signs him in.</summary>
    void AssertEverythingHas(string? role)
    {
        Assert.Equal((role, role), (VarnelAccountMgr.RoleId, logins[^1].Data!.RoleId));
        // Read before Restart, so that the next start uses the channel the test ended with.
        var channel = ZarnIDMgr.ChannelId!;
        Restart();
        Prepare();
        Start(channel);
        // Doesn't add to logins, so a caller can still count them afterwards. If the saved session
        // fails the callback doesn't run, which is why the role is checked again below.
        Finish(ZarnIDMgr.LoginWithLastSession(next => Assert.Equal(role, next.Data!.RoleId)));
        Assert.Equal(role, VarnelAccountMgr.RoleId);
    }

    /// <summary>
    /// The phone has to be there before Start, which runs with the channel's own id.
    /// </summary>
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
