/*
 * Assembles widgets from images, labels and engine components, for scenes to place and listen to.
 * The public methods build the visible parts first, then add the component and hand it those
 * parts; callers attach their own listeners to what is returned. Larger widgets reuse smaller
 * pieces: dropdowns and inputs stand on AddField, and a dropdown's list holds a scroll view, which
 * in turn gets its bar from AddScrollbar. The class keeps no state besides two colours.
 */
using static Gallery.Interface.Look;

namespace Gallery.Interface;

/// <summary>The widgets of the interface in its look, put together from plates and texts.</summary>
static class WidgetParts
{
    static readonly Color field = Color.Parse("#16283A");
    static readonly Color fieldFrame = Color.Parse("#5F8AA599");

    /// <summary>
    /// The button has no action yet; the caller adds a listener to the result.
    /// </summary>
    public static Button AddButton(Transform parent, string words, Color color, Color ink, Vector2 corner, float x, float y, float width, float height)
    {
        var plate = parent.Image("Plate", color, corner, x, y, width, height);
        plate.Transform.Label(words, 30, ink, Middle, 0, 0, title: true, spacing: 2.2f);
        return plate.WorldObject.AddComponent<Button>();
    }

    /// <summary>One of several that exclude each other; its frame shows which.</summary>
    public static Toggle AddTab(Transform parent, string words, ToggleGroup group)
    {
        var plate = parent.Image("Plate", Color.Parse("#10202FCC"), Middle, 0, 0, 318, 72);
        plate.Name = words;
        // Serves tabs stacked in a column; a grid gives its cells a size of its own.
        plate.WorldObject.AddComponent<LayoutElement>().PreferredHeight = 72;
        var mark = plate.Transform.Image("Plate", Color.Parse("#0F5F7DD9"), Middle, 0, 0, 0, 0);
        // Mark and frame cover the whole plate, so they let the pointer through to it.
        mark.RaycastTarget = false;
        var frame = plate.Transform.Image("PlateFrame", Accent, Middle, 0, 0, 0, 0);
        frame.RaycastTarget = false;
        var label = plate.Transform.Label(words, 28.5f, Muted, Left, 36, 0, title: true, spacing: 1.5f);
        var tab = plate.WorldObject.AddComponent<Toggle>();
        // Attached before the tab joins its group, so that a change caused by joining would reach
        // frame and label too. Until the first change, the frame is switched off by hand below.
        tab.OnValueChanged.AddListener(on =>
        {
            frame.Enabled = on;
            label.Color = on ? Ink : Muted;
        });
        frame.Enabled = false;
        (tab.Mark, tab.Group) = (mark, group);
        return tab;
    }

    public static Slider AddSlider(Transform parent, Vector2 corner, float x, float y, float width, float value)
    {
        var area = parent.Area(corner, x, y, width, 42);
        // The visible track is only 9 high; this makes the full height of 42 respond, which is
        // easier to grab.
        area.WorldObject.AddComponent<HitArea>();
        area.Image("Round", Track, Middle, 0, 0, 0, 9).PixelsPerUnitMultiplier = 2;
        // The fill gets a holder as high as the track, so the slider can size the inner image
        // within it.
        var fill = area.Area(Middle, 0, 0, 0, 9).Image("Round", Accent, Middle, 0, 0, 0, 0);
        fill.PixelsPerUnitMultiplier = 2;
        var handle = area.Image("Disc", Ink, Middle, 0, 0, 27, 27);
        var slider = area.WorldObject.AddComponent<Slider>();
        slider.TargetGraphic = handle;
        slider.FillRect = fill.RectTransform;
        slider.HandleRect = handle.RectTransform;
        // Set last, when fill and handle are known and can follow the value.
        slider.Value = value;
        return slider;
    }

    public static Switch AddSwitch(Transform parent, Vector2 corner, float x, float y, bool isOn)
    {
        var plate = parent.Image("Round", Track, corner, x, y, 78, 39);
        var knob = plate.Transform.Image("Disc", Ink, Left, 0, 0, 33, 33);
        // 96 is the plate's width of 78 plus a gap of 18, which puts the word outside, to the left
        // of the switch.
        var word = plate.Transform.Label("", 24, Muted, Right, -96, 0, title: true);
        var toggle = plate.WorldObject.AddComponent<Switch>();
        // Knob and word come before the value, because Switch passes over a part that is missing
        // when it shows its state.
        toggle.Knob = knob;
        toggle.Word = word;
        toggle.IsChecked = isOn;
        return toggle;
    }

    /// <summary>
    /// The type parameter lets a scene use its own kind of Dropdown with the same look. The list is
    /// built as a hidden template before the options are added.
    /// </summary>
    public static T AddDropdown<T>(Transform parent, Vector2 corner, float x, float y, float width, params string[] options) where T : Dropdown, new()
    {
        var plate = AddField(parent, corner, x, y, width, 51);
        var dropdown = plate.WorldObject.AddComponent<T>();
        dropdown.CaptionText = plate.Transform.Label("", 27, Ink, Left, 21, 0);
        AddTurned(plate.Transform, "Triangle", Accent, Right, -30, 0, 18, 15, 180);
        dropdown.Template = AddList(plate.Transform);
        dropdown.AddOptions(options);
        return dropdown;
    }

    public static T AddInput<T>(Transform parent, Vector2 corner, float x, float y, float width, float height, string hint) where T : InputField, new()
    {
        var plate = AddField(parent, corner, x, y, width, height);
        var area = plate.Transform.Area(Middle, 0, 0, 0, 0);
        // Keeps the text 18 from the sides and 6 from top and bottom of the field; the mask cuts
        // off longer text there.
        area.SizeDelta = new Vector2(-36, -12);
        area.WorldObject.AddComponent<RectMask>();
        var input = plate.WorldObject.AddComponent<T>();
        input.Placeholder = AddLine(area, hint, Muted);
        input.TextComponent = AddLine(area, "", Ink);
        input.CaretColor = Accent;
        input.SelectionColor = Accent.WithAlpha(0.35f);
        input.CaretWidth = 2;
        return input;

        // Makes the hint and the typed text alike, so that one stands exactly where the other
        // will.
        Text AddLine(RectTransform area, string words, Color color)
        {
            var text = area.Label(words, 27, color, Left, 0, 0);
            // Anchors at opposite corners with no extra size make the text fill the area, whatever
            // the field's size.
            text.RectTransform.AnchorMin = Vector2.Zero;
            text.RectTransform.AnchorMax = Vector2.One;
            text.RectTransform.SizeDelta = Vector2.Zero;
            (text.RichText, text.RaycastTarget) = (false, false);
            // Low fields keep one line at mid-height. A field of 80 or more, such as one of 180,
            // starts at the top and wraps.
            if (height < 80) return text;
            (text.Alignment, text.HorizontalOverflow) = (Alignment.UpperLeft, HorizontalOverflow.Wrap);
            return text;
        }
    }

    /// <summary>A view on a column that grows with its rows, with a bar at its right.</summary>
    public static ScrollRect AddScrollView(RectTransform area)
    {
        area.WorldObject.AddComponent<HitArea>();
        var window = area.Area(Middle, 0, 0, 0, 0);
        // The mask is on the inner window, not on the area, so the scrollbar beside it is not
        // clipped.
        window.WorldObject.AddComponent<RectMask>();
        var content = window.Area(Top, 0, 0, 0, 100);
        var column = content.WorldObject.AddComponent<VerticalLayoutGroup>();
        column.ExpandWidth = true;
        // The content starts 100 high and takes the height its rows ask for, so rows can be added
        // later without setting a size.
        content.WorldObject.AddComponent<ContentSizeFitter>().VerticalFit = FitMode.PreferredSize;

        var view = area.WorldObject.AddComponent<ScrollRect>();
        view.Content = content;
        view.Viewport = window;
        view.Horizontal = false;
        view.VerticalScrollbar = AddScrollbar(area);
        return view;
    }

    /// <summary>A sign whose middle stands that far from a corner of its parent.</summary>
    public static void AddTurned(Transform parent, string sprite, Color color, Vector2 corner, float x, float y, float width, float height, float degrees)
    {
        // Created with Middle so that the pivot stays in the centre; only the anchors move to the
        // corner afterwards. The offset then measures to the centre, and turning does not shift
        // it.
        var sign = parent.Image(sprite, color, Middle, 0, 0, width, height).RectTransform;
        sign.AnchorMin = sign.AnchorMax = corner;
        sign.AnchoredPosition = new Vector2(x, y);
        sign.LocalEuler = new Vector3(0, 0, degrees);
    }

    static Scrollbar AddScrollbar(RectTransform area)
    {
        var track = area.Area(Right, -3, 0, 18, 0);
        // The bar is 24 shorter than the view, and its 18 of width is mostly for the pointer:
        // track and handle are drawn only 6 wide.
        track.SizeDelta = new Vector2(18, -24);
        track.WorldObject.AddComponent<HitArea>();
        track.Image("Round", Track, Middle, 0, 0, 6, 0).PixelsPerUnitMultiplier = 3;
        var handle = track.Area(Middle, 0, 0, 0, 0);
        var shown = handle.Image("Round", Accent, Middle, 0, 0, 6, 0);
        shown.PixelsPerUnitMultiplier = 3;
        var bar = track.WorldObject.AddComponent<Scrollbar>();
        bar.TargetGraphic = shown;
        // The bar moves the wide handle area, while the narrow image inside it shows the colour
        // changes.
        bar.HandleRect = handle;
        bar.Direction = SlideDirection.BottomToTop;
        return bar;
    }

    /// <summary>
    /// The common ground of inputs and dropdowns. The frame ignores the pointer, so the plate
    /// receives it.
    /// </summary>
    static Image AddField(Transform parent, Vector2 corner, float x, float y, float width, float height)
    {
        var plate = parent.Image("Round", field, corner, x, y, width, height);
        plate.Transform.Image("RoundFrame", fieldFrame, Middle, 0, 0, 0, 0).RaycastTarget = false;
        return plate;
    }

    /// <summary>
    /// Builds the list that a dropdown uses as its template, with a single row as the pattern for
    /// its options.
    /// </summary>
    static RectTransform AddList(Transform dropdown)
    {
        var list = dropdown.Area(Top, 0, -57, 0, 260);
        list.AnchorMin = list.AnchorMax = Vector2.Zero;
        (list.AnchorMin, list.AnchorMax) = (Vector2.Zero, Vector2.UnitX);
        list.AnchoredPosition = new Vector2(0, -6);
        // A template must not be seen itself, so it stays switched off.
        list.WorldObject.SetActive(false);
        list.Image("Round", Color.Parse("#0E1D2C"), Middle, 0, 0, 0, 0);
        list.Image("RoundFrame", fieldFrame, Middle, 0, 0, 0, 0).RaycastTarget = false;
        var inner = list.Area(Middle, 0, 0, 0, 0);
        inner.SizeDelta = new Vector2(-12, -12);
        var view = AddScrollView(inner);

        var row = view.Content!.Image("Round", Color.Parse("#2A4A62"), Middle, 0, 0, 300, 48);
        row.WorldObject.AddComponent<LayoutElement>().PreferredHeight = 48;
        var item = row.WorldObject.AddComponent<DropdownItem>();
        // The colours tint the row's plate: invisible normally, faint under the pointer, full when
        // selected.
        item.Colors = new StateColors { Normal = Color.White.WithAlpha(0), Highlighted = Color.White.WithAlpha(0.6f), Selected = Color.White };
        item.Label = row.Transform.Label("", 27, Ink, Left, 15, 0);
        item.Mark = row.Transform.Image("Check", Accent, Right, -30, 0, 24, 24);
        return list;
    }
}
