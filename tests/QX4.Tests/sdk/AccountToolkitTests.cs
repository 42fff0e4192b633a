using System.Text.RegularExpressions;
using QX4.Tests.UI;
using Zarn;
using Zarn.Varnel;
using Zarn.ZarnID;
using static QX4.Tests.Sdk.AccountScreens;

namespace QX4.Tests.Sdk;

/// <summary>What all screens of the account centre share.</summary>
public sealed class AccountToolkitTests : IDisposable
{
    readonly ManualInput hands = new();
    readonly LogCapture log = new();

    public AccountToolkitTests()
    {
        Engine.Reset();
        Prepare();
        Input.Source = hands;
    }

    public void Dispose()
    {
        log.Dispose();
        Engine.Reset();
    }

    [Theory]
    [InlineData("", "Enter an e-mail address")]
    [InlineData("ada", "This is no valid e-mail address")]
    [InlineData("ada@example.org", "")]
    public void AnAddressIsCheckedBeforeItIsSent(string email, string tip)
    {
        Assert.Equal(tip == "", ZarnIDBasePage.CheckInputEmail(email));
        Assert.Equal(tip, Tip);
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("12345", false)]
    [InlineData("123456", true)]
    [InlineData("1234567890123456", true)]
    [InlineData("12345678901234567", false)]
    public void APasswordHas6To16Characters(string password, bool isRight) => Assert.Equal(isRight, ZarnIDBasePage.CheckInputPass(password));

    [Fact]
    public void EveryKeyOfTheCodeAndEveryErrorHasAText()
    {
        var keys = typeof(ZarnIDLanguageKey).GetFields().Select(key => (string)key.GetValue(null)!)
            .Concat(VarnelErrorCodeExtensions.GetNamesFast().Select(name => $"VarnelErrorCode_{name}"))
            .Concat(PayWayExtensions.GetNamesFast());
        Assert.All(keys, key => Assert.True(LanguageMgr.ContainsKey(key), key));
        Assert.Equal("VarnelErrorCode_500", ZarnIDBasePage.GetErrorText((VarnelErrorCode)500));
    }

    [Fact]
    public void EveryTextHasRoomInEveryLanguage()
    {
        Settings.Set("sdk.ipHost", "http://127.0.0.1:1");
        Engine.Instantiate(Zarn.Loader.MapPrefabLoader("VarnelMgr")!);
        var screens = Assets.KeysStartingWith("zarnid_res_").Where(key => Regex.IsMatch(key, "^zarnid_res_(ZarnID[A-Z]|[A-Z][a-z]+Page$)")).ToList();
        Assert.True(screens.Count > 20);
        List<string> cramped = [];
        foreach (var language in LanguageManager.SupportedLanguages.Keys)
        {
            LanguageMgr.LoadLanguage(language, Assets.Load<TextAsset>($"zarnid_res_{language}").Asset!.Text);
            foreach (var name in screens)
            {
                var screen = Engine.Instantiate(Assets.Load<WorldObject>(name).Asset!, ZarnIDBasePage.UIParent);
                if (!Regex.IsMatch(name, "PopupPay$|PopupLogin$")) // they hide the providers that a build lacks
                    foreach (var part in screen.GetComponentsInChildren<Transform>(includeInactive: true))
                        if (part.Name != "List")
                            part.WorldObject.SetActive(true);

                Engine.StepFor(0.05);
                cramped.AddRange(TextRoom.FindCramped(screen).Select(text => $"{name}, {language}: {text}"));
                Engine.DestroyNow(screen);
            }
        }

        Assert.True(cramped.Count == 0, string.Join("\n", cramped.Distinct()));
    }

    [Fact]
    public void ATipReplacesTheOneBeforeAndStaysTwoSecondsEvenInAPause()
    {
        Time.Scale = 0.00001f;
        ZarnIDBasePage.ShowTips("first");
        Engine.StepFor(1.5);
        ZarnIDBasePage.ShowTips("second");
        Engine.StepFor(1.5);
        Assert.Equal("second", Assert.Single(WorldObject.FindComponents<ZarnIDTips>()).content.text);
        Engine.StepFor(0.6);
        Assert.Equal("", Tip);
    }

    [Fact]
    public void ACountdownGoesOnWhileItsFormIsHidden()
    {
        Open<ZarnIDPopupChangeEmail>(popup => popup.StartRoutine(ZarnIDBasePage.RunCountdownTime(popup.GetVerifyCodeText, 60)));
        var button = Top.Find("Form/Code/GetCode/Label")!.GetComponent<Button>()!;
        Engine.StepFor(10);
        Assert.Equal(("Again in 50 s", false), (Label("Form/Code/GetCode/Label"), button.Enabled));
        Top.WorldObject.SetActive(false);
        Engine.StepFor(60);
        WorldObject.FindComponent<ZarnIDPopupChangeEmail>(includeInactive: true)!.WorldObject.SetActive(true);
        Engine.Step();
        Assert.Equal(("Get code", true), (Label("Form/Code/GetCode/Label"), button.Enabled));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void KeysFillAFormAndLeaveIt(bool clicksBesideIt)
    {
        Open<ZarnIDPopupChangePass>(_ => { });
        Write("new secret");
        Press(Key.Tab);
        hands.Clipboard = "new secrets";
        hands.Press(Key.LeftControl);
        Press(Key.V);
        hands.Release(Key.LeftControl);
        if (clicksBesideIt) EventSystem.Selected = null;
        Press(Key.Enter); // all fields are filled, so it submits
        Assert.Equal("The two passwords are not the same", Tip);

        Open<ZarnIDMessageBox>(box => box.Show("Title", "Question", forbiddenClose: true));
        Press(Key.Escape);
        Assert.Equal("ZarnIDMessageBox", Top.Name); // it wants an answer
        Press(Key.Enter);
        Press(Key.Escape); // ends the typing first
        Press(Key.Escape);
        Assert.False(ZarnIDKeys.IsAnyOpen);
    }

    [Fact]
    public void EachLinkCanBeTapped()
    {
        var label = new WorldObject("Links", ZarnIDBasePage.UIParent).AddComponent<ZarnIDLinkImageText>();
        label.RectTransform.SizeDelta = new Vector2(800, 60);
        label.text = "<b>Read</b> <a href=terms:#38D6FF url=https://example.org/a/b>the <i>terms</i></a> and <a href=privacy>privacy</a> /05E";
        Engine.StepFor(0.1);
        Assert.Equal(["terms", "privacy"], label.Links.Select(link => link.name));
        Assert.EndsWith(" /05E", label.m_OutputText);
    }

    static void Open<T>(Action<T> prepare) where T : ZarnIDBasePopup
    {
        var popup = ZarnIDBasePage.ShowPop<T>().Result!;
        prepare(popup);
        Engine.Step();
    }

    void Write(string text)
    {
        hands.Type(text);
        Engine.Step();
    }

    void Press(Key key)
    {
        hands.Press(key);
        Engine.Step();
        hands.Release(key);
        Engine.Step();
    }
}
