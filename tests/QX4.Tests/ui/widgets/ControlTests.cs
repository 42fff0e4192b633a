using UIBinding;
using VistaExtend;

namespace QX4.Tests.UI;

public class ControlTests : WidgetFixture
{
    [Theory]
    [InlineData(null, MouseButton.Left, true, true)]
    [InlineData(true, MouseButton.Right, false, true)]
    [InlineData(false, MouseButton.Left, false, false)]
    public void AGateCanVetoAClick(bool? answer, MouseButton button, bool switches, bool opens)
    {
        Func<bool>? gate = answer is { } allowed ? () => allowed : null;
        var toggle = Add<AdvancedToggle>(toggle => toggle.OnClick = gate);
        Click(toggle, button: button);
        Assert.Equal(switches, toggle.IsChecked);

        var dropdown = Add<AdvancedDropdown>(dropdown => (dropdown.OnClick, dropdown.Template) = (gate, Add<DropdownItem>(parent: Add<HitArea>(parent: dropdown.Transform).Transform).Transform.Parent as RectTransform));
        var reports = new List<bool>();
        dropdown.onDropdownListVisible.AddListener(reports.Add);
        Click(dropdown, button: button);
        dropdown.Hide();
        Assert.Equal(opens ? [true, false] : [], reports);
    }

    [Fact]
    public void ARadioGroupReportsTheToggleThatWentOn()
    {
        var reports = new List<int>();
        var radio = Add<RadioButton>(radio =>
        {
            radio.onValueChanged.AddListener(reports.Add);
            Add<Image>(parent: radio.Transform);
            for (var i = 0; i < 3; i++) Add<Toggle>(toggle => toggle.IsChecked = i > 0, parent: radio.Transform);
        });
        Assert.Equal(0, radio.ActiveIndex);
        Click(radio); // the last toggle lies on top
        Click(radio);
        foreach (var index in new[] { 3, 1, 1 }) radio.ActiveIndex = index;
        radio.WorldObject.SetActive(false);
        radio.ActiveIndex = 2;
        Assert.Equal([2, 1, 2], reports);
        Assert.Equal(2, radio.ActiveIndex);
    }

    [Theory]
    [InlineData(300, 260)]
    [InlineData(60, 50)]
    public void AFittedChildFollowsItsParent(float width, float expected)
    {
        var fitter = Add<ChildStretchFitter>(fitter =>
        {
            fitter.childRect = Add<Image>(height: 7, parent: fitter.Transform).RectTransform;
            fitter.padding = new RectOffset(10, 30, 0, 0);
            fitter.horizontalFit = true;
            fitter.minSize = new Vector2(50);
        });
        RectTransform.Of(fitter).SetSize(0, width);
        Assert.Equal(new Vector2(expected, 7), fitter.childRect!.Rect.Size);
    }

    [Theory]
    [InlineData(920, 500, -1, 0)]
    [InlineData(-920, -500, 1, 0)]
    [InlineData(100, 500, 0, -1)]
    [InlineData(-100, -300, 0, 1)]
    public void ABubbleOpensTowardsTheMiddleAndStaysOnTheScreen(float x, float y, float wayX, float wayY)
    {
        var caller = AddCaller(Root);
        caller.RectTransform.AnchoredPosition = new Vector2(x, y);
        Click(caller);
        var body = BubbleManager.Inst.CurrentBubble!.bodyRect!;
        Assert.StartsWith("A tip", body.GetComponentInChildren<Text>()!.text);
        AssertNear(new Vector2(wayX, wayY), Vector2.One - 2 * body.Pivot);
        Assert.True(body.Rect.Height > 100);
        Assert.All([body.Rect.Min, body.Rect.Max], corner => Assert.True(Screen.SafeArea.Contains(OnScreen(body, corner))));
    }

    [Theory]
    [InlineData("elsewhere", false, false)]
    [InlineData("again", false, true)]
    [InlineData("again", true, false)]
    [InlineData("keys", false, false)]
    [InlineData("scrolled", false, false)]
    public void ABubbleClosesWhenThePlayerTurnsAway(string action, bool hasFlag, bool stays)
    {
        var caller = AddCaller(Add<ScrollRect>().Transform);
        if (hasFlag) caller.WorldObject.AddComponent<BubbleFlag>();
        Add<Button>().RectTransform.AnchoredPosition = new Vector2(400, 0);
        Click(caller);
        if (action == "scrolled")
        {
            caller.OnClick.RemoveAllListeners();
            caller.RectTransform.AnchoredPosition = new Vector2(0, 20);
        }

        if (action == "keys") Tap(Key.Right);
        else Click(caller, new Vector2(0, action == "elsewhere" ? -400 : 0));
        Engine.StepFor(0.5);
        Assert.Equal(stays, PageMgr.IsPageActive("TipBubble"));
    }

    [Fact]
    public void ABubbleOpensAgainWhileItFadesOut()
    {
        var caller = AddCaller(Root);
        Click(caller);
        Engine.StepFor(0.5);
        BubbleManager.Inst.HideCurrentBubble();
        Click(caller);
        Engine.StepFor(0.5);
        Assert.True(PageMgr.IsPageActive("TipBubble"));
    }

    [Fact]
    public void AButtonThatWasHiddenWhileHeldIsReleased()
    {
        var button = Add<CustomButton>();
        Hands.MovePointerTo(OnScreen(button));
        Engine.Step();
        Hands.Press(MouseButton.Left);
        Engine.StepFor(0.05);
        button.WorldObject.SetActive(false);
        Hands.Release(MouseButton.Left);
        Engine.Step();
        button.WorldObject.SetActive(true);
        Engine.StepFor(0.5);
        Assert.Equal((false, Vector3.One), (button.isPointerDown, button.Transform.LocalScale));
    }

    [Theory]
    [InlineData(1001, true)]
    [InlineData(9999, false)]
    public void AnEmojiDeclarationPlaysTheEmojiOfItsId(int id, bool isShown)
    {
        var emoji = Add<EmojiImageAni>();
        emoji.WorldObject.AddComponent<LuaEmojiImageAniBinding>().Show(id);
        Assert.Equal((isShown, isShown), (emoji.Sprite.Exists(), !emoji.IsCulled));
    }

    [Fact]
    public void ATweenIsReturnedPausedAndReusedWithItsFirstSettings()
    {
        Time.Scale = 0.00001f;
        var tweener = Add<VistaUnitTweener>(tweener => (tweener.AlphaTweenEnable, tweener.alphaCell.active) = (true, Vector2.UnitX));
        var (group, finished) = (tweener.canvasGroup!, 0);
        tweener.SetAlpha(0);
        var fade = tweener.FadeIn(() => finished++, VistaUnitTweener.Encode((long)TweenerEnum.Duration, "0.5"))!;
        Engine.StepFor(1);
        Assert.Equal(0, group.Alpha);

        Assert.Same(fade, tweener.FadeIn(null, VistaUnitTweener.Encode(TweenerEnum.Immediately, true, TweenerEnum.Duration, 9)));
        Engine.StepFor(0.25);
        Assert.InRange(group.Alpha, 0.4f, 0.6f);
        tweener.FadeOut()!.Play();
        Assert.Equal((1, 1), (group.Alpha, finished));
        Engine.StepFor(0.1);
        tweener.StopFade(complete: true);
        Assert.Equal((0, null), (group.Alpha, tweener.alphaCell.deacTweenr));

        using var log = new LogCapture();
        Assert.Null(tweener.ScaleTo());
        Assert.Contains("ScaleTweenEnbale is False", Assert.Single(log.Lines));
    }

    [Fact]
    public void FadingOutEndsAnEndlessFade()
    {
        var tweener = Add<VistaUnitTweener>(tweener => (tweener.AlphaTweenEnable, tweener.alphaCell.active, tweener.alphaCell.loop) = (true, Vector2.UnitX, -1));
        tweener.FadeIn()!.Play();
        Engine.StepFor(0.3);
        tweener.FadeOut(null, VistaUnitTweener.Encode(TweenerEnum.Immediately, true));
        Engine.StepFor(0.4);
        Assert.Equal(0, tweener.canvasGroup!.Alpha);
    }

    [Fact]
    public void AScriptCanReplaceHowATweenIsMade()
    {
        var tweener = Add<VistaUnitTweener>(tweener => tweener.MoveTweenEnable = true);
        LunoEnvManager.Inst.Init();
        LunoEnvManager.Inst.Env.Run("""
            CS.OrrinEngine.LuaPatches.Set(CS.VistaTweenCell, 'GetTween', function(cell, active, from, to)
                Way = to.X - from.X
                return CS.OrrinEngine.Tweens.Sequence()
            end)
            """);
        tweener.MoveTo(null, VistaUnitTweener.Encode(TweenerEnum.From, new Vector2(3, 0)));
        Assert.Equal(3.0, Convert.ToDouble(LunoEnvManager.Inst.Env.Run("return Way")[0]));
    }

    [Fact]
    public void AScriptCanSetUpATween()
    {
        var tweener = Add<VistaUnitTweener>(tweener => tweener.MoveTweenEnable = true);
        LunoEnvManager.Inst.Init();
        LunoEnvManager.Inst.Env.Set("tweener", tweener);
        LunoEnvManager.Inst.Env.Run("tweener:MoveTo(nil, CS.VistaUnitTweener.Encode(CS.TweenerEnum.From, CS.System.Numerics.Vector2(3, 4), CS.TweenerEnum.Immediately, true))");
        Engine.StepFor(0.3);
        Assert.Equal(new Vector3(3, 4, 0), tweener.Transform.LocalPosition);
    }

    Button AddCaller(Transform parent) => Add<Button>(
        button => button.OnClick.AddListener(() => BubbleManager.Inst.Show("TipBubble", BubbleDirection.Auto, new PageParam { ["tip"] = string.Concat(Enumerable.Repeat("A tip that is long. ", 9)) })),
        width: 60, height: 60, parent);
}
