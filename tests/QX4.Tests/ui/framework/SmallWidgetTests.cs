/*
 * Tests small interface parts one by one: text filters, bindings that pick pictures and words, a
 * progress bar, timed animations, a press bubble, a chat header, a tutorial mask, the shared
 * animation camera and a card carousel. Each test builds its widget on a fresh canvas. Those that
 * need a pointer drive the scripted input with Press and Release, which step the engine so that
 * the widget sees each change in a frame of its own.
 */
using UIBinding;
using VistaExtend;
using Zarn;

namespace QX4.Tests.UI;

public sealed class SmallWidgetTests : IDisposable
{
    readonly RectTransform canvas = Parts.NewCanvas();
    readonly ManualInput hands = new();

    /// <summary>
    /// The canvas field has already reset the engine by now, so the scripted input is installed
    /// after that reset.
    /// </summary>
    public SmallWidgetTests() => Input.Source = hands;

    public void Dispose() => Engine.Reset();

    /// <summary>
    /// Taking the inner tags out of "&lt;&lt;b&gt;b&gt;" leaves a new "&lt;b&gt;", so one pass is
    /// not enough. An emoji is two UTF-16 units and becomes two asterisks, of which a limit of 1
    /// keeps one. A limit of 0 cuts nothing, and null gives empty text.
    /// </summary>
    [Theory]
    [InlineData(" <color=red>Ace</color> ", 0, "Ace")]
    [InlineData("<<b>b>Ace<</b>/b>", 0, "Ace")]
    [InlineData("a<br>b<quad size=900>", 0, "ab")]
    [InlineData("<COLOR=red>1 < 2", 0, "<COLOR=red>1 < 2")]
    [InlineData("😀x", 0, "**x")]
    [InlineData("😀x", 1, "*")]
    [InlineData(null, 5, "")]
    public void TypedTextIsCleaned(string? typed, int maxLength, string clean) => Assert.Equal(clean, InputFilter.Filter(typed, maxLength));

    /// <summary>
    /// The carriage return and the line feed each become a newline, so "a\r\nb" is three lines: a,
    /// an empty one and b. A limit of 2 keeps "a\n".
    /// </summary>
    [Theory]
    [InlineData(2, "a\n")]
    [InlineData(8, "a\n\nb")]
    public void LinesAreLimited(int lines, string kept) => Assert.Equal(kept, InputFilter.SplitNewline("a\r\nb", lines));

    /// <summary>
    /// Halves go to the even neighbour: 1.5 and 2.5 both become 2, the third entry. A negative
    /// index and a word that is no number both fall back to the first entry.
    /// </summary>
    [Theory]
    [InlineData("1", "Star", "STAR")]
    [InlineData(1.5, "Gear", "GEAR")]
    [InlineData(2.5, "Gear", "GEAR")]
    [InlineData(-1, "Jet", "JET")]
    [InlineData("many", "Jet", "JET")]
    public void AnIndexPicksAPictureAndAText(object index, string sprite, string text)
    {
        (VistaImageBinding.SpriteLoader, TextBinding.I18NModifier) = (Loader.SpriteLoader, key => key[3..]);
        var model = new Choice();
        canvas.With<RootModelView>().SetContext(model);
        var path = index is string ? nameof(Choice.Text) : nameof(Choice.Number);
        var image = canvas.Part(1, 1).With<Image>().With<VistaImageIndexBinding>(binding => (binding.Path, binding.ImagePaths) = (path, ["Jet", "Star", "Gear"])).Image!;
        // For index 1 the format "$KeyStar$" reaches the modifier as "KeyStar", which drops three
        // characters to "Star"; upper case then gives "STAR".
        var label = canvas.Part(1, 1).With<Text>().With<VistaLocalizeIndexBinding>(binding =>
        {
            binding.Path = path;
            binding.Formats = ["$KeyJet$", "$KeyStar$", "$KeyGear$"];
            binding.Modifier = Modifier.ToUppercase;
        }).Label!;
        // Set only after both bindings exist, so the picture and the label must react to a change
        // and not merely read a starting value.
        if (index is string words) model.TextProperty.SetValue(words);
        else model.NumberProperty.SetValue(Convert.ToSingle(index));

        Assert.Equal((sprite, text), (image.Sprite!.Name, label.text));
    }

    /// <summary>
    /// ChinesePath serves the simplified script only; Traditional Chinese gets OtherPath like a
    /// foreign language.
    /// </summary>
    [Theory]
    [InlineData(SystemLanguage.ChineseSimplified, "Star")]
    [InlineData(SystemLanguage.ChineseTraditional, "Jet")]
    public void APictureFollowsTheLanguage(SystemLanguage language, string sprite)
    {
        new WorldObject("Language").AddComponent<LanguageManager>().SetLanguage(language);
        var picture = canvas.Part(1, 1).With<Image>().With<VistaImageI18NBinding>(binding => (binding.ChinesePath, binding.OtherPath) = ("Star", "Jet"));
        Engine.Step();
        Assert.Equal(sprite, picture.Image!.Sprite!.Name);
    }

    /// <summary>
    /// The value scales one side and leaves the other: a quarter of 20 is 5, a quarter of 200 is
    /// 50. Values outside 0 to 1 are clamped, so 1.5 gives the full 200.
    /// </summary>
    [Theory]
    [InlineData(Direction.Vertival, 0.25f, 200, 5)]
    [InlineData(Direction.Horizontal, 0.25f, 50, 20)]
    [InlineData(Direction.Horizontal, -0.2f, 0, 20)]
    [InlineData(Direction.Horizontal, 1.5f, 200, 20)]
    public void ABarShrinksAlongItsAxis(Direction direction, float value, float width, float height)
    {
        var part = canvas.Part(200, 20);
        part.With<Image>().With<ProgressBar>(bar => (bar.Direction, bar.Size) = (direction, part.SizeDelta)).Value = value;
        Assert.Equal(new Vector2(width, height), part.Rect.Size);
    }

    [Fact]
    public void TheBusyWheelRunsThroughItsFrames()
    {
        var wheel = canvas.Part(40, 40).With<Image>().With<WaitingAnim>();
        List<string?> frames = [];
        for (var i = 0; i < 90; i++)
        {
            Engine.Step();
            frames.Add(wheel.img!.Sprite.OrNull()?.Name);
        }

        // The wheel starts at frame 6, runs to 11 and wraps to 0 through 5. Distinct keeps the
        // order of first appearance, and OfType drops the steps before a sprite was set.
        Assert.Equal(Enumerable.Range(6, 12).Select(frame => $"tx_00{frame % 12:00}"), frames.OfType<string>().Distinct());
    }

    [Fact]
    public void ATipStartsAgainEachTime()
    {
        var plate = canvas.Part(100, 40).With<Image>();
        var tip = plate.With<TextTipData>();
        tip.image = plate;
        tip.label = plate.Transform.Part(100, 40).With<Text>();
        tip.cg = plate.With<CanvasGroup>();
        // The second round begins where the first left the tip, half faded and moved. Reaching the
        // same numbers again proves that Restart puts both back. They are rounded because the
        // steps do not land on exact values.
        foreach (var words in (string[])["First", "Second"])
        {
            tip.Restart(words, Color.White);
            Engine.StepFor(2);
            Assert.Equal((words, 0.5, 305), (tip.label.text, Math.Round(tip.cg.Alpha, 1), MathF.Round(plate.RectTransform.AnchoredPosition.Y / 5) * 5));
        }
    }

    [Theory]
    [InlineData(0.5f, false)]
    [InlineData(1.2f, true)]
    public void ABubbleShowsAfterALongPress(float seconds, bool shows)
    {
        var bubble = canvas.Part(1, 1).WorldObject;
        canvas.Part(100, 100).With<Image>().With<BubbleShowHandle>().mBubble = bubble;
        Press(0);
        Engine.StepFor(seconds);
        Assert.Equal(shows, bubble.ActiveSelf);
        // Letting go must hide the bubble in both cases, whether or not the press was long enough
        // to show it.
        Release();
        Assert.False(bubble.ActiveSelf);
    }

    [Fact]
    public void AChatHeaderCutsNamesAndDisarmsTheirTags()
    {
        var label = canvas.Part(900, 40).With<Text>();
        label.With<ChatHeaderInfoLayout>(header => header.Text = label).Set(new string('W', 200), "<b>Ace", long.MaxValue, 0);
        // The long first name is cut to whatever fits, so the pattern allows 5 to 60 letters
        // before the dots. The typed tag must come out with harmless brackets, and even the
        // largest timestamp must still print as a time.
        Assert.Matches(@"^<color=#ECCA42FF>【W{5,60}\.\.\.】</color> ‹b›Ace <color=#B2BBC8FF>\d\d:\d\d:\d\d</color>$", label.text);
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(200, true)] // a child of the target
    [InlineData(-200, false)] // in the hole, but not on the target
    public void ATutorialMaskLetsOnlyItsTargetBeClicked(float x, bool passes)
    {
        var isClicked = false;
        var page = canvas.Part(1000, 500).With<Image>();
        page.With<Button>().OnClick.AddListener(() => isClicked = true);
        var target = page.Transform.Part(100, 100);
        target.Part(100, 100).With<Image>().RectTransform.AnchoredPosition = new Vector2(200, 0);
        // The hole is put 200 to the left, away from the target in the middle. What passes is
        // therefore decided by the target and its children, not by the hole's area.
        canvas.Part(1000, 500).With<TutorialAreaMask>().UpdateClickableArea(target, -200, 0, 100, 100);
        Press(x);
        Release();
        Assert.Equal(passes, isClicked);
    }

    [Fact]
    public void OnlyThePageOnTopIsAnimatedAndTheOtherKeepsAStill()
    {
        var manager = Engine.Instantiate(Loader.UIPrefabLoader("UISpriteAnimationMgr")!);
        var camera = manager.GetComponent<Camera>()!;
        var lower = canvas.Part(1, 1).With<UIAnimationRenderImage>(image => image.PageName = "A");
        Change("A", "3001");
        var upper = canvas.Part(1, 1).With<UIAnimationRenderImage>(image => image.PageName = "B");
        // Creating the upper page alone must turn the lower one's live picture into a still copy,
        // as one camera serves both.
        var still = Assert.IsType<Texture2D>(lower.Texture);
        // A is covered now, so clearing its animation must not disturb B. It is ignored
        // altogether: A plays again once B is hidden below.
        Change("A", "");
        Assert.True(camera.Enabled && upper.Texture == camera.Target);

        Change("B", "");
        Assert.False(camera.Enabled || upper.Texture.Exists());

        Messenger<string>.Broadcast("MSG_HideUISpriteAnimationPage", "B");
        // The still is checked after a step, which gives its destruction time to take effect.
        Engine.Step();
        Assert.True(camera.Enabled && lower.Texture == camera.Target && !still.Exists() && manager.GetComponentInChildren<UISpriteAnimationItem>()!.shadowVisible);

        Messenger<string>.Broadcast("MSG_HideUISpriteAnimationPage", "A");
        Assert.Equal((false, 1), (camera.Enabled, manager.Transform.ChildCount));

        static void Change(string page, string animation) => Messenger<string, string, bool>.Broadcast("MSG_ChangeUISpriteAnimation", page, animation, true);
    }

    /// <summary>
    /// The move to a neighbour needs a drag of more than 40 and at most 60. Dragging left goes to
    /// the next card, dragging right to the one before.
    /// </summary>
    [Theory]
    [InlineData(0, -40, 2)]
    [InlineData(0, -60, 3)]
    [InlineData(0, 60, 1)]
    [InlineData(500, 0, 3)] // a click on the last card moves one step
    public void TheCarouselMovesOneCardAndClicksIt(float x, float drag, int current)
    {
        var carousel = canvas.Part(1200, 200).With<CardScroller>();
        // An inactive child comes first, so the test fails if the carousel counts it as a card.
        carousel.Transform.Part(1, 1).WorldObject.SetActive(false);
        var cards = Enumerable.Range(0, 5).Select(_ => carousel.Transform.Part(200, 200).With<Image>().With<Button>()).ToList();
        var chosen = 2;
        cards.ForEach(card => card.OnClick.AddListener(() => chosen = carousel.currentIndex));
        carousel.SetCurrentIndex(2);

        Press(x);
        for (var i = 0; i < 10; i++)
        {
            hands.MovePointerBy(new Vector2(drag / 10 * 1.2f, 0)); // the drag begins only after some pixels
            Engine.Step();
        }

        Release();
        Engine.StepFor(0.6f);
        Assert.Equal(current, chosen);
        // Cards are 250 apart around the current one: with card 3 current, card 0 is at -750. The
        // scale is 1 in the middle, 0.8 beside it and 0.5 beyond.
        Assert.Equal(cards.Select((_, i) => (250f * (i - current), Math.Abs(i - current) switch { 0 => 1, 1 => 0.8f, _ => 0.5f })),
            cards.Select(card => (card.Transform.LocalPosition.X, card.Transform.LocalScale.X)));
    }

    /// <param name="x">From the screen's centre.</param>
    void Press(float x)
    {
        // The pointer gets a frame at its new place before the button goes down, so the move is
        // not taken for part of a drag.
        hands.MovePointerTo(Screen.Size / 2 + new Vector2(x, 0));
        Engine.Step();
        hands.Press(MouseButton.Left);
        Engine.Step();
    }

    void Release()
    {
        hands.Release(MouseButton.Left);
        Engine.Step();
    }

    sealed class Choice : Context
    {
        public Property<string> TextProperty { get; } = new();

        public FloatProperty NumberProperty { get; } = new();

        public string? Text => TextProperty.GetValue();

        public float Number => NumberProperty.GetValue();
    }
}
