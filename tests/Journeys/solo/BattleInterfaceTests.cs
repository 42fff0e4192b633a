using Zarn;
using static QX4.Tests.Battle.Player;

namespace QX4.Tests.Battle;

/// <summary>Pages and input fields over a running battle.</summary>
public sealed class BattleInterfaceTests : IDisposable
{
    readonly LogCapture log = new();
    readonly ManualInput hands = new();

    public BattleInterfaceTests()
    {
        AiArena.Boot("require('battle.Flight').begin(CS.Zarn.QX4.GameMode.SURVIVAL, 'Sea')");
        Input.Source = hands;
        Engine.StepFor(5);
    }

    public void Dispose()
    {
        log.Dispose();
        log.AssertNoErrors();
    }

    [Fact]
    public void TypingNeitherFliesNorPauses()
    {
        var steering = BattleContext.Player!.GetComponent<FlyController>()!.inputSystem;
        var field = new WorldObject("Chat", PageMgr.GetPageRootParent(PageType.SurfacePage)).AddComponent<InputField>();
        field.TextComponent = new WorldObject("Label", field.Transform).AddComponent<Text>();
        field.ActivateInputField();
        hands.Press(Key.D);
        hands.Type("<b>d");
        Engine.StepFor(0.5);
        Assert.Equal(("<b>d", false, Vector2.Zero), (field.Text, field.TextComponent.RichText, steering.GetInput()));

        Play(new Player(hands).Tap(Key.Escape));
        Engine.StepFor(0.5);
        Assert.Equal((false, false, true), (field.IsFocused, TimeEx.IsPaused, Input.IsPointerCaptured));
        Assert.NotEqual(Vector2.Zero, steering.GetInput());
    }

    [Fact]
    public void APageThatIsShownWhileItFadesOutStays()
    {
        var page = PageMgr.GetExistedPage("HUDPage")!;
        LunoEnvManager.Inst.Env.Run("luaPageMgr:Hide('HUDPage')");
        Engine.StepFor(0.05);
        Assert.True(page.Dismissing);

        LunoEnvManager.Inst.Env.Run("luaPageMgr:ShowBasePage('HUDPage')");
        Engine.StepFor(1);
        Assert.Equal((true, 1), (page.WorldObject.ActiveSelf, page.GetComponent<CanvasGroup>()!.Alpha));
    }
}
