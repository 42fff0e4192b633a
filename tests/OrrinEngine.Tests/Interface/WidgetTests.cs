/*
 * Works buttons, toggles, sliders and dropdowns through simulated mouse, keyboard and gamepad
 * input. Each test has its own TestPage, which places widgets by left, bottom, width and height
 * and sends the input. Most tests let listeners write into the heard list, and Said returns what
 * has gathered and empties it. An assertion with Said therefore covers what happened since the
 * last one, and their order matters.
 */
namespace OrrinEngine.Tests;

public class WidgetTests
{
    readonly TestPage page = new();
    readonly List<string> heard = [];

    [Fact]
    public void AButtonIsWorkedByMouseKeyboardAndGamepadWhileItIsInteractable()
    {
        var button = page.AddWidget<Button>(100, 100, 100, 40);
        button.OnClick.AddListener(() => heard.Add("click"));

        page.Click(150, 120);
        Assert.Equal("click", Said());
        Assert.Same(button.WorldObject, EventSystem.Selected);
        // Enter and the gamepad button go to the selected widget, which is the button since the
        // click above. The raw press needs a step of its own to be noticed.
        page.Tap(Key.Enter);
        page.Hands.Press(GamepadButton.South);
        Engine.Step();
        Assert.Equal("click, click", Said());
        page.Click(150, 120, MouseButton.Right);
        Assert.Equal("", Said());

        button.Interactable = false;
        page.Click(150, 120);
        Assert.Equal(WidgetState.Disabled, button.State);
        button.Interactable = true;
        // The button's own flag is true again, so what blocks it now is the group on the canvas
        // above it. The step lets that reach the button before the click.
        page.Canvas.WorldObject.AddComponent<CanvasGroup>().Interactable = false;
        Engine.Step();
        page.Click(150, 120);
        Assert.Equal("", Said());
    }

    [Fact]
    public void AWidgetShowsItsStateByTheColourOfItsGraphic()
    {
        var button = page.AddWidget<Button>(100, 100, 100, 40);
        button.Colors = new StateColors { Highlighted = new Color(0, 1, 0), Pressed = new Color(1, 0, 0), FadeSeconds = 0.1f };
        page.MoveTo(150, 120);
        // The red part is read just after the pointer arrives. A value strictly between 0 and 1
        // shows that the tint is fading and has not jumped.
        var onItsWay = button.TargetGraphic!.Tint;
        // 0.2 seconds is twice the fade time, so the colour must have arrived.
        Engine.StepFor(0.2);
        Assert.InRange(onItsWay.R, 0.01f, 0.99f);
        Assert.Equal(new Color(0, 1, 0), button.TargetGraphic.Tint);
        page.Press();
        Engine.StepFor(0.2);
        Assert.Equal(new Color(1, 0, 0), button.TargetGraphic.Tint);
    }

    [Fact]
    public void CodeThatSetsAValueIsHeardOnlyWhenItChanges()
    {
        var toggle = page.AddWidget<Toggle>(0, 0, 10, 10);
        toggle.OnValueChanged.AddListener(value => heard.Add($"{value}"));
        var slider = page.AddWidget<Slider>(0, 0, 10, 10);
        slider.OnValueChanged.AddListener(value => heard.Add($"{value}"));

        toggle.IsChecked = true;
        toggle.IsChecked = true;
        toggle.SetWithoutNotify(false);
        // 5 is held to the maximum of 1 and heard as "1", so setting 1 next changes nothing. The
        // silent 0.5 then exceeds the new maximum of 0.25, and that correction is heard.
        slider.Value = 5;
        slider.Value = 1;
        slider.SetWithoutNotify(0.5f);
        slider.MaxValue = 0.25f;

        Assert.Equal("True, 1, 0.25", Said());
        Assert.False(toggle.IsChecked);
    }

    [Fact]
    public void PlacedListenersStayWhenTheOthersAreRemoved()
    {
        var ear = new WorldObject("ear").AddComponent<Ear>();
        var template = page.AddWidget<Toggle>(0, 0, 10, 10);
        // A placed listener is data, a target and a method name, and is copied with the widget;
        // those from AddListener are delegates of this one instance.
        template.OnValueChanged.Placed.Add(new PlacedListener { Target = ear, Method = nameof(Ear.Take) });
        template.OnValueChanged.AddListener(_ => heard.Add("run time"));
        // An exception in one listener must not keep the later ones from being called.
        template.OnValueChanged.AddListener(_ => throw new InvalidOperationException("broken"));
        template.OnValueChanged.AddListener(_ => heard.Add("after a broken one"));

        template.IsChecked = true;
        Assert.Equal("run time, after a broken one", Said());
        Assert.Equal(1, ear.Taken);

        template.OnValueChanged.RemoveAllListeners();
        template.IsChecked = false;
        // The template was switched off just before, which is the second call to ear. The copy
        // starts switched off as well, so switching it on is a change and makes the third.
        Engine.Instantiate(template, page.Canvas.Transform).IsChecked = true;
        Assert.Equal("", Said());
        Assert.Equal(3, ear.Taken);
    }

    /// <summary>
    /// The digits show the three toggles from left to right. Without AllowSwitchOff the group turns
    /// the first one on by itself, and a second click on the active toggle leaves it on.
    /// </summary>
    [Theory]
    [InlineData(false, "100", "click 1: 010", "click 1: 010")]
    [InlineData(true, "000", "click 1: 010", "click 1: 000")]
    public void AGroupLetsOneToggleBeOn(bool allowSwitchOff, string atFirst, string once, string twice)
    {
        var group = new WorldObject("Group").AddComponent<ToggleGroup>();
        group.AllowSwitchOff = allowSwitchOff;
        var toggles = Enumerable.Range(0, 3).Select(i => page.AddWidget<Toggle>(i * 100, 0, 90, 90)).ToList();
        foreach (var toggle in toggles) toggle.Group = group;
        // The step gives the group its chance to settle the first state before it is read.
        Engine.Step();

        Assert.Equal(atFirst, States());
        // The toggles start at 0, 100 and 200 and are 90 wide, so x = 145 hits the middle of the
        // second.
        page.Click(145, 45);
        Assert.Equal(once, $"click 1: {States()}");
        page.Click(145, 45);
        Assert.Equal(twice, $"click 1: {States()}");

        string States() => string.Concat(toggles.Select(toggle => toggle.IsChecked ? '1' : '0'));
    }

    /// <summary>
    /// The track runs from 100 to 300 on both axes. x = 150 is a quarter of the way, so 0.25, or
    /// 0.75 when reversed; y = 250 is three quarters up, which leaves 0.25 from the top.
    /// </summary>
    [Theory]
    [InlineData(SlideDirection.LeftToRight, 150, 110, 0.25f)]
    [InlineData(SlideDirection.RightToLeft, 150, 110, 0.75f)]
    [InlineData(SlideDirection.BottomToTop, 110, 200, 0.5f)]
    [InlineData(SlideDirection.TopToBottom, 110, 250, 0.25f)]
    public void ASliderFollowsThePointer(SlideDirection direction, float x, float y, float value)
    {
        var slider = page.AddWidget<Slider>(100, 100, 200, 200);
        slider.Direction = direction;
        slider.HandleRect = page.Add<Image>(0, 0, 20, 20, slider).RectTransform;

        page.MoveTo(x, y);
        page.Press();
        Assert.Equal(value, slider.Value, 0.001f);
        // The held pointer goes far beyond the track, yet the slider still follows and stops at
        // its end, which is 0 for a reversed one.
        page.MoveTo(900, 900);
        Assert.Equal(SlideTrack.IsReversed(direction) ? 0 : 1, slider.Value);
        page.Release();

        slider.Value = 0.5f;
        // A key moves the handle the way its arrow points on the screen, by 0.05 here, so in a
        // reversed slider the value falls.
        page.Tap(SlideTrack.Axis(direction) == 0 ? Key.Right : Key.Up);
        Assert.Equal(SlideTrack.IsReversed(direction) ? 0.45f : 0.55f, slider.Value, 0.001f);
    }

    [Fact]
    public void AHandleTakenAtItsEdgeDoesNotJump()
    {
        var slider = page.AddWidget<Slider>(0, 0, 200, 20);
        var handle = page.Add<Image>(0, 0, 20, 20, slider).RectTransform;
        handle.Pivot = new Vector2(0.5f, 0);
        slider.HandleRect = handle;
        slider.Value = 0.5f;
        // The handle must be in its place before the press, since the grip is measured from where
        // it lies.
        Engine.Step();

        // At 0.5 the handle's centre is at 100, so 108 grips it 8 off the centre. That offset is
        // kept: the value stays 0.5, and 20 units more on a track of 200 add 0.1.
        page.MoveTo(108, 10);
        page.Press();
        Assert.Equal(0.5f, slider.Value);
        page.MoveTo(128, 10);
        Assert.Equal(0.6f, slider.Value, 0.001f);
    }

    [Fact]
    public void ArrowKeysAndTabLeadFromWidgetToWidget()
    {
        var upper = AddButton(100, 300);
        var lower = AddButton(100, 200);
        var right = AddButton(400, 210);
        // The lowest button cannot be used, so the second Down has nowhere to go and the selection
        // stays.
        AddButton(100, 100).Interactable = false;

        page.Tap(Key.Tab);
        Assert.Same(upper.WorldObject, EventSystem.Selected);
        Assert.Same(lower.WorldObject, After(Key.Down));
        Assert.Same(lower.WorldObject, After(Key.Down));
        Assert.Same(right.WorldObject, After(Key.Right));
        // Tab wraps from the last widget to the first, and with Shift back again. With Alt held it
        // is ignored.
        Assert.Same(upper.WorldObject, After(Key.Tab));
        Assert.Same(right.WorldObject, After(Key.Tab, Key.LeftShift));
        Assert.Same(right.WorldObject, After(Key.Tab, Key.LeftAlt));

        // The image covers the buttons, and a covered widget is no goal for the arrow keys, so
        // Left does not reach the lower button.
        page.Add<Image>(0, 0, 800, 600);
        Assert.Same(right.WorldObject, After(Key.Left));

        WorldObject? After(Key key, params ReadOnlySpan<Key> held)
        {
            page.Tap(key, held);
            return EventSystem.Selected;
        }

        Button AddButton(float x, float y) => page.AddWidget<Button>(x, y, 100, 40);
    }

    [Fact]
    public void ADropdownOffersItsOptionsAndClosesBesideThem()
    {
        var dropdown = AddDropdown("one", "two", "three");
        page.Click(150, 510);
        Assert.True(dropdown.IsOpen);
        // The list hangs down from y = 500 in rows of 30, so 45 below that is the middle of the
        // second row, option 1.
        page.Click(150, 500 - 45);
        Assert.Equal("1", Said());
        Assert.False(dropdown.IsOpen);
        Assert.Equal("two", dropdown.CaptionText!.text);

        page.Click(150, 510);
        // A click beside the list closes it without a choice. Nothing is heard, or the next Said
        // would return more than "2".
        page.Click(700, 50);
        Assert.False(dropdown.IsOpen);

        // The dropdown is still selected, so Enter opens it. Down goes from the current option 1
        // to 2, and Enter takes it.
        page.Tap(Key.Enter);
        page.Tap(Key.Down);
        page.Tap(Key.Enter);
        Assert.Equal("2", Said());
        page.Tap(Key.Enter);
        page.Tap(Key.Escape);
        Assert.False(dropdown.IsOpen);
        Assert.Same(dropdown.WorldObject, EventSystem.Selected);

        // -1 means that no option is chosen, which leaves the caption empty.
        dropdown.SetWithoutNotify(-1);
        Assert.Equal("", Said());
        Assert.Equal("", dropdown.CaptionText.text);
    }

    /// <summary>
    /// Builds a dropdown by hand: a caption, and a template with one row that is repeated per
    /// option. The row's size comes from its LayoutElement because the layout group arranges it.
    /// The template is hidden once it is complete, and the listener comes last, after the options
    /// are in.
    /// </summary>
    Dropdown AddDropdown(params string[] options)
    {
        var dropdown = page.AddWidget<Dropdown>(100, 500, 200, 30);
        dropdown.CaptionText = page.Add<Text>(0, 0, 200, 30, dropdown);
        dropdown.Template = page.Add<RectTransform>(0, -120, 200, 120, dropdown);
        dropdown.Template.WorldObject.AddComponent<VerticalLayoutGroup>();
        var row = page.AddWidget<DropdownItem>(0, 0, 200, 30, dropdown.Template);
        row.Label = page.Add<Text>(0, 0, 200, 30, row);
        row.WorldObject.AddComponent<LayoutElement>().PreferredHeight = 30;
        row.GetComponent<LayoutElement>()!.PreferredWidth = 200;
        dropdown.Template.WorldObject.SetActive(false);
        dropdown.AddOptions(options);
        dropdown.OnValueChanged.AddListener(value => heard.Add($"{value}"));
        return dropdown;
    }

    string Said()
    {
        var said = string.Join(", ", heard);
        heard.Clear();
        return said;
    }

    sealed class Ear : SceneBehaviour
    {
        public int Taken;

        public void Take(bool value) => Taken++;
    }
}
