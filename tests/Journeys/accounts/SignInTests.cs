/*
 * Plays one long journey through the accounts: registering, signing in by password and by code,
 * restarting, signing out, and losing and regaining the server. The constructor starts the servers
 * and then the game, and the one test calls the steps in an order they depend on. Until drives
 * everything: it steps the engine until a condition holds, which also gives the servers time to
 * answer. Passwords, codes and tokens met on the way are gathered in a set, and at the end neither
 * the log nor the data folder may contain any of them.
 */
using System.Collections;
using QX4.Tests.Battle;
using Servers;
using Servers.Sdk;
using Zarn;
using Zarn.Varnel;
using Zarn.ZarnID;

namespace QX4.Tests.Accounts;

/// <summary>A player with an account, by mouse and keys, on the stand-in servers.</summary>
public sealed class SignInTests : IDisposable
{
    /// <summary>
    /// The umlaut, the space and the plus sign change when text is encoded for a form, so a slip in
    /// the encoding makes the sign-in fail.
    /// </summary>
    const string Email = "ada@example.org", Password = "päss wörd+1", WrongPassword = "not this one";

    readonly string folder = Directory.CreateTempSubdirectory("qx4-accounts").FullName;
    readonly LogCapture log = new();
    readonly HashSet<string> secrets = [Password, WrongPassword];
    ManualInput hands = new();
    Player player = null!;
    SdkServer accounts = null!;
    WebServer server = null!;
    /// <summary>
    /// Empty until the first start. Later starts go back to the folder kept here, which is how the
    /// game finds its earlier data.
    /// </summary>
    string dataFolder = "";

    public SignInTests()
    {
        // The server comes first, because it writes the settings that StartGame loads.
        StartServer();
        StartGame();
        Play(player.Click("PopPageAgreement", "Accept"));
        Until(() => PageMgr.IsPageActive("LoginPage"));
    }

    string ClientSettings => Path.Combine(folder, "client.json");

    static string Tip => WorldObject.FindComponent<ZarnIDTips>().OrNull()?.content.text ?? "";

    static bool IsInHangar => PageMgr.IsPageActive("MainPage");

    public void Dispose()
    {
        log.Dispose();
        // The server waits for its connections to close, so the link is closed before it stops.
        // The engine is reset only afterwards, since StopServer still steps it.
        LunoEnvManager.Inst.Env.Run("require('core.RealtimeLink').close()");
        StopServer();
        Engine.Reset();
        File.WriteAllText(ClientSettings, "{}");
        Settings.Load(ClientSettings); // the next test has no servers
        Directory.Delete(folder, recursive: true);
        GC.Collect(); // failures of calls that were under way would be logged in the next test
        GC.WaitForPendingFinalizers();
    }

    /// <summary>
    /// The steps build on one another: the account registered first is used by all later ones, and
    /// each sign-out leaves the login page that the next step expects. The first restart must reach
    /// the hangar without any input.
    /// </summary>
    [Fact]
    public void AnAccountLeadsToTheHangarAgainAndAgainAndNoSecretIsLeftBehind()
    {
        Play(player.Click("LoginPage", "SignIn"));
        Register();
        SignInByPassword();
        Assert.Equal(1000, ProfileProxyCache.UserProfile_Gold);

        RestartGame();
        Until(() => IsInHangar);
        RestartGame();
        BeQuickerThanTheGame();
        SignOut();
        Assert.Equal(("Pilot", 0, false), (ProfileProxyCache.UserProfile_UserAlias, ProfileProxyCache.UserProfile_Gold, VarnelAccountMgr.IsLogin));

        SignInByCode();
        SignOut();
        // Checked before the outage, during which errors are expected; the check at the end begins
        // after it.
        log.AssertNoErrors();
        // Read while the server still runs. The game is not restarted after the outage, so the new
        // server has to answer at the old address.
        var port = new Uri(server.Url).Port;
        FindTheServerGone();
        var outage = log.Lines.Count; // calls that were under way have failed
        FindTheServerBack(port);

        Remember(accounts.Keys.AppKey);
        // Searches every file the game has written, whatever its name or folder.
        foreach (var file in Directory.EnumerateFiles(Host.DataFolder, "*", SearchOption.AllDirectories))
            AssertHasNoSecret(Path.GetFileName(file), File.ReadAllText(file));
        AssertHasNoSecret("log", string.Join('\n', log.Lines));
        Assert.Empty(accounts.Complaints);
        log.AssertNoErrors(outage);
    }

    void Register()
    {
        Press<ZarnIDPopupLogin>("Login/Forms/Password/Ways/Register");
        var form = Find<ZarnIDPopupRegister>().ZarnIDSubRegister;
        Assert.True(form.InputTypeObject.Email.WorldObject.ActiveInScene);
        // Switches to the phone number and back, so that both changes are seen to work before the
        // address is typed.
        foreach (var type in (string[])["0: Phone number", "1: E-mail"]) ChooseType(form.InputTypeObject, type);
        Enter(form.InputTypeObject.Email, Email);
        // Asks for a code without consent first, which must bring only a tip. The message arrives
        // after the box is ticked.
        Press<ZarnIDPopupRegister>("Register/Code/GetCode/Label");
        Until(() => Tip.Contains("agree"));
        ReadAgreement(form.AgreementLabel);
        Press<ZarnIDPopupRegister>("Register/Consent/Box");
        Press<ZarnIDPopupRegister>("Register/Code/GetCode/Label");
        Until(() => accounts.Outbox.Count == 1);

        // A wrong code must be refused and leave the form open, so that the right one can follow.
        Enter(form.VerifyCode, "000000");
        Enter(form.Password, Password);
        Enter(form.Password2, Password);
        Play(player.Tap(Key.Enter));
        Until(() => Tip.Contains("code", StringComparison.OrdinalIgnoreCase));

        Enter(form.VerifyCode, LastCode());
        Play(player.Tap(Key.Enter));
        Until(() => Tip.Contains("ready"));
        Until(() => !WorldObject.FindComponent<ZarnIDPopupRegister>().Exists());
    }

    /// <summary>Follows the link in the sentence that asks for consent, and comes back by the keyboard.</summary>
    void ReadAgreement(ZarnIDLinkImageText sentence)
    {
        var place = sentence.Transform.TransformPoint(new Vector3(sentence.Links[0].boxes[0].Center, 0));
        var point = sentence.WorldObject.GetComponentInParent<Canvas>()!.Camera!.WorldToScreenPoint(place);
        hands.MovePointerTo(new Vector2(point.X, point.Y));
        Engine.Step();
        hands.Press(MouseButton.Left);
        Engine.Step();
        hands.Release(MouseButton.Left);
        Assert.Contains("one person", string.Join(' ', Find<ZarnIDPopupAgreement>().WorldObject.GetComponentsInChildren<Text>().Select(text => text.text)));
        Engine.StepFor(0.3);
        Play(player.Tap(Key.Escape));
        Until(() => !WorldObject.FindComponent<ZarnIDPopupAgreement>().Exists());
    }

    /// <summary>
    /// Expects the login form that registration leaves open. The wrong password comes first and
    /// must keep the player there.
    /// </summary>
    void SignInByPassword()
    {
        var form = Find<ZarnIDPopupLogin>().ZarnIDSubLogin.PasswordLogin;
        Assert.Equal((Email, Password), (form.InputTypeObject.Email.Text, form.Password.Text)); // as just chosen for the new account
        Enter(form.Password, WrongPassword);
        Play(player.Tap(Key.Enter));
        Until(() => Tip.Contains("password", StringComparison.OrdinalIgnoreCase));

        Enter(form.Password, Password);
        Play(player.Tap(Key.Enter));
        Until(() => IsInHangar);
        Remember(VarnelAccountMgr.Session, Identifys.UserToken);
    }

    /// <summary>From the hangar of one who has played without an account.</summary>
    void SignInByCode()
    {
        Play(player.Click("LoginPage", "PlayOffline"));
        Until(() => IsInHangar);
        Play(player.Click("MainPage", "SignIn"));
        Press<ZarnIDPopupLogin>("Login/Tabs/Code");
        Press<ZarnIDPopupLogin>("Login/Forms/Code/Code/GetCode/Label");
        // The first message was the code for registering, so the second is the one asked for here.
        // The address is not typed, so the form must already have it.
        Until(() => accounts.Outbox.Count == 2);
        Enter(Find<ZarnIDPopupLogin>().ZarnIDSubLogin.VerifyCodeLogin.VerifyCode, LastCode());
        Play(player.Tap(Key.Enter));
        Until(() => IsInHangar);
        Remember(VarnelAccountMgr.Session, Identifys.UserToken);
    }

    void SignOut()
    {
        LunoEnvManager.Inst.Env.Run("require('zarn.Utils'):Logout(true)");
        // Waits until the page has come in fully, so that the next click does not fall into its
        // movement.
        Until(() => PageMgr.IsPageActive("LoginPage") && PageMgr.GetExistedPage("LoginPage")!.IsFinishedBringIn);
    }

    /// <summary>Presses the button while the page comes in. Afterwards the page would sign the last player in by itself.</summary>
    void BeQuickerThanTheGame()
    {
        // Holds back the answer to the profile request until SetResult, so the page finishes
        // coming in while the player's own sign-in is still under way. The extra second at the end
        // gives a second sign-in time to show itself.
        var answer = new TaskCompletionSource();
        accounts.Faults.Next("UpdateUserProfile", new Fault.Delay(answer.Task));
        Until(() => PageMgr.IsPageActive("LoginPage"));
        var page = (LuaPage)PageMgr.GetExistedPage("LoginPage")!;
        Play(player.Click(page.Find("SignIn")));
        // Proves that the click came early enough; otherwise the step would test nothing.
        Assert.False(page.IsFinishedBringIn);
        Until(() => page.IsFinishedBringIn);
        answer.SetResult();
        Until(() => IsInHangar);
        Engine.StepFor(1);
        Assert.True(VarnelAccountMgr.IsLogin);
    }

    /// <summary>
    /// Leaves the login form open, where FindTheServerBack types the password again.
    /// </summary>
    void FindTheServerGone()
    {
        StopServer();
        Play(player.Click("LoginPage", "SignIn"));
        var form = Find<ZarnIDPopupLogin>().ZarnIDSubLogin.PasswordLogin;
        Enter(form.Password, Password);
        Play(player.Tap(Key.Enter));
        Until(() => Tip.Contains("connection", StringComparison.OrdinalIgnoreCase));
    }

    /// <summary>At first it refuses, and says why.</summary>
    void FindTheServerBack(int port)
    {
        StartServer(port);
        // The account server accepts the password, but the profile request that follows is refused
        // once. The player therefore stays on the login page, and the next click needs no
        // password.
        accounts.Faults.Next("UpdateUserProfile", new Fault.Refuse(ErrorCode.FunctionInMaintenance));
        Enter(Find<ZarnIDPopupLogin>().ZarnIDSubLogin.PasswordLogin.Password, Password);
        Play(player.Tap(Key.Enter));
        Until(() => PageMgr.IsPageActive("ConfirmPage"));
        Assert.Contains("worked on", (string)LunoEnvManager.Inst.Env.Run("return luaPageMgr:GetPage('ConfirmPage').model.Message")[0]!);
        PageMgr.Hide("ConfirmPage", withTween: false);

        Engine.StepFor(0.6); // a second click within half a second would not count
        Play(player.Click("LoginPage", "SignIn")); // the account itself is signed in
        Until(() => IsInHangar);
        Remember(VarnelAccountMgr.Session, Identifys.UserToken);
    }

    /// <summary>
    /// Port 0 lets the system choose a free one. A second start makes new server objects on the
    /// same folder, and must still know the account registered before.
    /// </summary>
    void StartServer(int port = 0)
    {
        accounts = new SdkServer(folder);
        server = Task.Run(() => WebServer.Start(port, accounts)).Result;
        server.State.Reply = url => StateService.Describe(url, hasAssets: false);
        server.WriteClientSettings(ClientSettings, accounts, roomPort: 1);
    }

    /// <summary>The game runs on meanwhile, because the server waits for it to close its connections.</summary>
    void StopServer()
    {
        // Stopping runs on a pool thread, because this thread has to keep stepping the engine
        // until it is done.
        var stop = Task.Run(() => server.DisposeAsync().AsTask());
        Until(() => stop.IsCompleted);
    }

    void StartGame()
    {
        Engine.Reset();
        // The first start takes the folder that the host has after the reset; every later one puts
        // that folder back before the settings load and the scene starts.
        if (dataFolder != "") Host.DataFolder = dataFolder;
        dataFolder = Host.DataFolder;
        Settings.Load(ClientSettings);
        (Input.Source, player) = (hands = new ManualInput(), new Player(hands));
        Scenes.Load("scene_Level0");
    }

    /// <summary>The next start of the game, on the same data folder.</summary>
    void RestartGame()
    {
        // Must come before StartGame, which resets the engine.
        Preferences.Save();
        LunoEnvManager.Inst.Env.Run("require('core.RealtimeLink').close()"); // the end of a real process closes its connections
        StartGame();
    }

    /// <summary>
    /// The type is the text of the list's row and begins with the number of the enum value: "1:
    /// E-mail" is done when InputType is 1 and its field is shown.
    /// </summary>
    void ChooseType(InputTypeObject input, string type)
    {
        Play(player.Click(input.InputTypeDropDown.Transform));
        Play(player.Click(WorldObject.Find("List")!.Transform.Find($"Rows/Item {type}")!));
        Until(() => type.StartsWith($"{(int)input.InputType}") && input.Field.WorldObject.ActiveInScene);
    }

    void Enter(InputField field, string text)
    {
        Play(player.Click(field.Transform));
        // Typing then replaces what the field held, such as the wrong code or password of the
        // attempt before.
        field.SelectAll();
        hands.Type(text);
        Engine.Step();
        Engine.Step();
        Assert.Equal(text, field.Text);
    }

    void Press<T>(string path) where T : ZarnIDBasePopup
    {
        var screen = Find<T>();
        Engine.StepFor(0.3); // it has come in
        Play(player.Click(screen.Transform.Find(path)!));
    }

    /// <summary>
    /// Waits for the component to appear, so it can be called right after the click that opens a
    /// popup.
    /// </summary>
    static T Find<T>() where T : SceneBehaviour
    {
        Until(() => WorldObject.FindComponent<T>().Exists());
        return WorldObject.FindComponent<T>()!;
    }

    /// <summary>
    /// Codes count as secrets too, so each is remembered as it is read.
    /// </summary>
    string LastCode()
    {
        var code = accounts.Outbox.Last().Code;
        secrets.Add(code);
        return code;
    }

    /// <summary>
    /// OfType leaves out nulls, so a token that is not set adds nothing.
    /// </summary>
    void Remember(params string?[] seen) => secrets.UnionWith(seen.OfType<string>());

    void AssertHasNoSecret(string name, string text)
    {
        foreach (var secret in secrets) Assert.False(text.Contains(secret, StringComparison.Ordinal), $"{name} holds \"{secret}\".");
    }

    static void Play(IEnumerable frames) => Player.Play(frames);

    /// <summary>Leaves the server time to answer.</summary>
    static void Until(Func<bool> isDone)
    {
        try
        {
            // Each check is followed by one frame of the game. A timeout becomes a failed test
            // that names the scene and the tip, which often tells why the game is stuck.
            Pumping.Until(isDone, () => Engine.Step());
        }
        catch (TimeoutException error)
        {
            Assert.Fail($"Waited in vain in {Scenes.Active.Name}, with the tip \"{Tip}\". {error.Message}");
        }
    }
}
