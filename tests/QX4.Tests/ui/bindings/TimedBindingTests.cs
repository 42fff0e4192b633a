/*
 * Tests bindings whose result depends on time, on a pointer press or on objects they create. Each
 * test builds a ScriptedPage with the binding, sets model values or simulates input, and where
 * time matters steps the engine before reading the widget. Commands are observed through the
 * page's Note function, which appends its arguments in brackets to calls, so "(1)(0)" means two
 * calls in that order and "()" one call without arguments. Durations are engine time, so the
 * amount stepped decides which thresholds are crossed.
 */
using UIBinding;

namespace QX4.Tests.UI;

/// <summary>Bindings that animate, count, follow a press or make objects.</summary>
public class TimedBindingTests
{
    /// <summary>
    /// Ends in a comma, so a binding must follow it in the component list.
    /// </summary>
    const string Button = """{ "is": "Image" }, { "is": "Button" }, """;

    /// <summary>
    /// Status 1 fades in and 2 fades out over two seconds, then calls the command. 3 and 4 jump to
    /// the end values and 5 leaves the initial 0.3 alone, all without a call. Invert exchanges the
    /// two ends.
    /// </summary>
    [Theory]
    [InlineData(1, false, "0 0.5 1", "()")]
    [InlineData(1, true, "1 0.5 0", "()")]
    [InlineData(2, false, "1 0.5 0", "()")]
    [InlineData(3, false, "1 1 1", "")]
    [InlineData(4, false, "0 0 0", "")]
    [InlineData(5, false, "0.3 0.3 0.3", "")]
    public void ACurveJumpsOrAnimates(int status, bool invert, string alphas, string calls)
    {
        using var page = Fading(invert);
        page.Run($"model.X = {status}");
        List<float> seen = [];
        for (var i = 0; i < 3; i++)
        {
            seen.Add(MathF.Round(page.Get<CanvasGroup>().Alpha, 1));
            // Just over half of the two seconds, so the samples fall at the start, the middle and
            // past the end: 1.01 / 2 rounds to 0.5.
            Engine.StepFor(1.01);
        }

        Assert.Equal((alphas, calls), (string.Join(' ', seen.Select(alpha => FormattableString.Invariant($"{alpha}"))), page.Eval("calls")));
    }

    [Fact]
    public void AnInterruptedCurveEndsAtOnce()
    {
        using var page = Fading(invert: false);
        page.Run("model.X = 2");
        Engine.StepFor(0.2);
        // Hiding the object 0.2 seconds into the fade must set the final alpha and call the
        // command immediately, as no frame follows before the check.
        page.It.WorldObject.SetActive(false);
        Assert.Equal((0, "()"), (page.Get<CanvasGroup>().Alpha, page.Eval("calls")));
    }

    /// <summary>
    /// The last pair spans more than an int can hold, so a difference computed in int would
    /// overflow. The test itself parses to long for that reason.
    /// </summary>
    [Theory]
    [InlineData(0, 5000)]
    [InlineData(30, 0)]
    [InlineData(int.MinValue, int.MaxValue)]
    public void ACounterStartsInOnesAndArrivesWithoutOvershooting(int from, int to)
    {
        using var page = new ScriptedPage("""{ "is": "Text" }, { "is": "LuaRollTextBinding", "Path": "X" }""");
        page.Run($"model.X = {from} model.X = {to}");
        Engine.StepFor(0.9);
        // After 0.9 seconds the counter may have moved by 10 to 18 only, however far it has to go.
        // From 30 to 0 that means a text between 12 and 20.
        Assert.InRange(Math.Abs(long.Parse(page.Texts) - from), 10, 18);
        for (var i = 0; i < 400; i++)
        {
            Engine.Step();
            // Checked after every frame, since a step that grows with time could pass the target
            // and come back unnoticed.
            Assert.InRange(long.Parse(page.Texts), Math.Min(from, to), Math.Max(from, to));
        }

        Assert.Equal($"{to}", page.Texts);
    }

    /// <summary>
    /// The press lasts the given seconds plus the 0.1 stepped after the move: with a minimum of 1,
    /// holding for 0.8 makes 0.9 and stays too short. A long press reports 1 when it starts and 0
    /// when it ends, and the number-changing one repeats its 1 while held. Moving 40 pixels spoils
    /// the short presses, but gives the event trigger its EndDrag.
    /// </summary>
    [Theory]
    [InlineData("VistaLongPressBinding", "", 0.3, 0, "(1)(0)")]
    [InlineData("VistaLongPressBinding", "", 0.05, 40, "")]
    [InlineData("LuaLongPressBinding", "'minLongPressTime': 1,", 0.8, 0, "")]
    [InlineData("VistaLongPressNumbleChangeBinding", "", 1.6, 0, "(1)(1)(1)(0)")]
    [InlineData("VistaLongPressNumbleChangeBinding", "", 0.3, 0, "")]
    [InlineData("LuaMultiClickBinding", "", 0.1, 0, "()")]
    [InlineData("LuaMultiClickBinding", "", 1.5, 0, "(long)")]
    [InlineData("LuaMultiClickBinding", "", 0.1, 40, "")]
    [InlineData("LuaMultiClickBinding", "'uiBtnMultiStatus': 'Click',", 1, 0, "")]
    [InlineData("LuaVistaMaskBinding", "", 0.1, 0, "()")]
    [InlineData("LuaOnClickParamsBinding", "'Params': [{ 'Type': 'Int', 'Value': '7' }, { 'Type': 'String', 'Value': 'a' }],", 0.1, 0, "(7 a)")]
    [InlineData("LuaEventTriggerBinding", "'bindList': [{ 'type': 'PointerEnter', 'bindFunc': 'Note' }, { 'type': 'EndDrag', 'bindFunc': 'NoteLongPress' }],", 0.1, 40, "()(long)")]
    public void APressCallsItsCommand(string binding, string settings, double seconds, float pixelsMoved, string calls)
    {
        // Settings are written with single quotes for legibility and turned into JSON here. Each
        // non-empty one brings its own trailing comma.
        using var page = new ScriptedPage(Button + $$"""{ "is": "{{binding}}", {{settings.Replace('\'', '"')}} "Path": "Note" }""");
        // LuaMultiClickBinding is given just "Note" and reaches this function for a long press, so
        // the name must stay the path followed by "LongPress".
        page.Run("function page:NoteLongPress() self:Note('long') end");
        page.Hold(seconds);
        page.Hands.MovePointerBy(new Vector2(pixelsMoved, 0));
        Engine.StepFor(0.1);
        page.Release();
        Assert.Equal(calls, page.Eval("calls"));
    }

    [Theory]
    [InlineData("VistaLongPressBinding", 0.3, "(1)(0)")]
    [InlineData("VistaLongPressNumbleChangeBinding", 0.7, "(1)(0)")]
    [InlineData("LuaMultiClickBinding", 0.1, "")]
    public void APressEndsWhenItsWidgetIsHidden(string binding, double seconds, string calls)
    {
        using var page = new ScriptedPage(Button + $$"""{ "is": "{{binding}}", "Path": "Note" }""");
        page.Run("function page:NoteLongPress() self:Note('long') end");
        page.Hold(seconds);
        // Hiding must end the press by itself, with the closing 0 where a press had begun. The
        // release that follows may not add a call.
        page.It.WorldObject.SetActive(false);
        page.Release();
        Assert.Equal(calls, page.Eval("calls"));

        // Showing the widget again for longer than any threshold here proves that no timer
        // survived.
        page.It.WorldObject.SetActive(true);
        Engine.StepFor(2);
        Assert.Equal(calls, page.Eval("calls"));
    }

    [Theory]
    [InlineData("false", false)]
    [InlineData("true", true)]
    public void ACommandGuardsAToggle(string answer, bool isChecked)
    {
        using var page = new ScriptedPage("""{ "is": "Image" }, { "is": "AdvancedToggle" }, { "is": "VistaAdvancedToggleClickBinding", "Path": "May" }""");
        // The answer decides whether the click may change the toggle: false leaves it unchecked.
        page.Run($"function page:May() return {answer} end");
        page.Hold(0.1);
        page.Release();
        Assert.Equal(isChecked, page.Get<Toggle>().IsChecked);
    }

    /// <summary>
    /// "1,000" is read with its thousands separator and clamped from 1000 to 10. Text that is no
    /// number is left alone and reaches the model as it is.
    /// </summary>
    [Theory]
    [InlineData("15", "10")]
    [InlineData("0", "1")]
    [InlineData("1,000", "10")]
    [InlineData("abc", "abc")]
    public void ATypedNumberStaysWithinItsBounds(string typed, string kept)
    {
        using var page = new ScriptedPage("""{ "is": "InputField" }, { "is": "VistaInputClampBinding", "Path": "X", "Min": 1, "MaxPath": "Most" }""");
        page.Run("model.Most = 10");
        page.Get<InputField>().Text = typed;
        Assert.Equal((kept, kept), (page.Get<InputField>().Text, page.Eval("model.X")));
    }

    /// <summary>
    /// The value is pasted into the script, so "5 model.X = 0" makes two assignments: the dot
    /// appears and must then vanish. Zero and negative counts show nothing.
    /// </summary>
    [Theory]
    [InlineData("5", "5")]
    [InlineData("'new'", "new")]
    [InlineData("5 model.X = 0", "")]
    [InlineData("-3", "")]
    public void ARedDotShowsACountOrAWord(string value, string shown)
    {
        using var page = new ScriptedPage("""{ "is": "RedPointCreatorBinding", "Path": "X", "Template": "ui_prefab_Dot" }""", "",
            ("ui_prefab/Dot.json", """{ "components": [{ "is": "Text" }] }"""));
        page.Run($"model.X = {value}");
        Assert.Equal(shown, page.Texts);
    }

    [Fact]
    public void ALinkCallsItsCommandOncePerInterval()
    {
        using var page = new ScriptedPage("""{ "is": "LinkImageText" }, { "is": "LuaLinkTextOnClickBinding", "Path": "Note" }""");
        page.Get<LinkTextOnClickBinding>().OnClick("first", "");
        // Comes without any engine step in between, so it falls within the interval and is
        // dropped.
        page.Get<LinkTextOnClickBinding>().OnClick("second", "");
        Assert.Equal("(first)", page.Eval("calls"));
    }

    [Fact]
    public void APlaneIconSwapsItsGraphic()
    {
        using var page = new ScriptedPage("""{ "is": "ActivePlaneTextureBinding", "Path": "IsPlane", "iconPath": "Icon" }""");
        page.Run("model.Icon = 'Star'");
        Assert.True(page.Get<Image>().Sprite.Exists());
        page.Run("model.IsPlane = true");
        // An Image cannot show a plain texture, so the swap must remove it along with the binding
        // that feeds it, leaving a RawImage in its place.
        Assert.True(page.Get<RawImage>().Texture.Exists() && !page.Get<Image>().Exists() && !page.Get<VistaImageBinding>().Exists());
    }

    [Fact]
    public void APlaneIconOnAButtonStaysAsItIs()
    {
        using var page = new ScriptedPage("""{ "is": "Image" }, { "is": "Button" }, { "is": "ActivePlaneTextureBinding", "Path": "IsPlane", "iconPath": "Icon" }, { "is": "LuaOnClickBinding", "Path": "Note" }""");
        page.Run("model.IsPlane = true");
        // With a button present the image stays and the binding removes itself instead.
        Assert.True(page.Get<Image>().Exists() && !page.Get<ActivePlaneTextureBinding>().Exists());
    }

    [Theory]
    [InlineData(7, "30 330")]
    [InlineData(6, "30")]
    [InlineData(16, "")]
    public void ATechTreeNodeDrawsItsLinesOnce(int position, string angles)
    {
        using var page = new ScriptedPage("""{ "is": "TechTreeLineBinding", "Path": "X", "linePrefab": "ui_prefab_Row" }""");
        // The second assignment would draw nothing by itself. Lines from the first value must
        // remain, neither cleared nor drawn again.
        page.Run($"model.X = {position} model.X = 16");
        // Brings angles into 0 to 359, so a line at -30 reads as 330 and one at 30 stays 30.
        Assert.Equal(angles, string.Join(' ', Enumerable.Range(0, page.It.ChildCount).Select(i => (MathF.Round(page.It.Child(i).LocalEuler.Z) + 360) % 360)));
    }

    /// <summary>
    /// The initial alpha of 0.3 differs from both ends of the curve, which makes an untouched group
    /// recognisable. Invert is spelled out because C# would print a bool as "True", which is not
    /// JSON.
    /// </summary>
    static ScriptedPage Fading(bool invert) => new($$"""
        { "is": "CanvasGroup", "Alpha": 0.3 },
        { "is": "LuaAlphaCurve", "Path": "X", "DeactiveAlpha": 0, "DurationTime": 2, "FinishCallBack": "Note", "Invert": {{(invert ? "true" : "false")}} }
        """);
}
