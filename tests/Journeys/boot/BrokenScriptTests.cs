/*
 * Starts the game with one Lua module replaced and checks what the player is told. A message can
 * reach him by the host's dialog, collected in alerts, or by the error page, read through
 * ErrorShown. Start plants the broken module before the first scene loads.
 */
using Zarn;

namespace QX4.Tests;

/// <summary>The game's real start, with one of its scripts broken.</summary>
public sealed class BrokenScriptTests
{
    readonly List<string> alerts = [];

    public BrokenScriptTests()
    {
        Engine.Reset();
        Host.Dialog = request =>
        {
            alerts.Add(request.Text);
            // This task never completes, so the dialog counts as unanswered for the whole test.
            return new TaskCompletionSource<bool>().Task;
        };
    }

    static string? ErrorShown => PageMgr.IsPageActive(nameof(ErrorPage)) ? ((ErrorPage)PageMgr.GetExistedPage(nameof(ErrorPage))!).Message!.text : null;

    [Theory]
    [InlineData("core.TimeManager", "function ( end", "core.TimeManager:1:")]
    [InlineData("core.UnitsAudioHelper", "UnitsAudioHelper = {}", "LoadAudioConfigData")]
    [InlineData("scene.Level1", "", "no class \"Level1\"")]
    [InlineData("scene.Level1", "Level1 = { new = function() return { Start = function() Missing() end } end }", "Missing")]
    [InlineData("page.LoginPage", "function ( end", "page.LoginPage:1:")]
    public void ThePlayerGetsOneMessageThatNamesTheFirstMistake(string module, string script, string mistake)
    {
        Start(module, script);
        // OfType drops the null of a hidden error page, so Single demands exactly one message over
        // both ways together.
        Assert.Contains(mistake, Assert.Single(alerts.Append(ErrorShown).OfType<string>()));
    }

    [Fact]
    public void AMistakeOfEveryFrameIsToldOnce()
    {
        Start("scene.Level1", "Level1 = { new = function() return { Update = function() error 'again' end } end }");
        Assert.Contains("again", ErrorShown);

        PageMgr.Hide(nameof(ErrorPage));
        Engine.StepFor(3);
        Assert.Null(ErrorShown);
    }

    [Fact]
    public void AQuestionThatCannotBeShownIsNotWaitedFor()
    {
        Start("page.ConfirmPage", "ConfirmPage = {}");
        // The task must have failed by the time it is returned; a pending one has no Exception,
        // and the check fails.
        Assert.IsType<LuaException>(new AssetUpdateStep().DownloadAssetFilesFailed("").Exception?.InnerException);
    }

    static void Start(string module, string script)
    {
        // Lua's require looks in package.preload first. The text is compiled only when required,
        // so a syntax error appears during the start, and the '=' makes messages begin with the
        // plain module name, as in "core.TimeManager:1:".
        var replace = (LuaFunction)LunoEnvManager.Inst.Env.Run(
            "return function(module, text) package.preload[module] = function() return assert(load(text, '=' .. module))() end end")[0]!;
        replace.Call(module, script);
        Scenes.Load("scene_Level0");
        Engine.StepFor(1);
        UserAgreementMgr.IsUserAgreed = true;
        Engine.StepFor(1);
    }
}
