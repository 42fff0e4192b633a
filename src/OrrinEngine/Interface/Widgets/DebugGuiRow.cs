/*
 * Builds one row with a background and a label, plus a button or a text field depending on its
 * kind. DebugGui keeps rows between frames and sets their labels on each request. Clicks arrive
 * through an event and wait in wasClicked until TakeClick fetches them, while Edit passes text in
 * both directions.
 */
namespace OrrinEngine;

/// <summary>One line of <see cref="DebugGui"/>.</summary>
sealed class DebugGuiRow : SceneBehaviour
{
    const float TextSize = 18;
    const float LabelShare = 0.35f; // of the width, beside a text field

    static readonly Color plate = new(0.1f, 0.12f, 0.15f, 0.85f);
    static readonly Color control = new(0.25f, 0.3f, 0.38f, 0.95f);

    /// <summary>
    /// Set only for rows of kind TextField; Edit must not be called on others.
    /// </summary>
    InputField? input;
    string given = "";
    bool wasClicked;

    public DebugGuiKind Kind { get; private set; }

    public Text Label { get; private set; } = null!;

    public static DebugGuiRow Make(DebugGuiKind kind, Transform column, int place)
    {
        var row = new WorldObject(kind.ToString(), column).AddComponent<DebugGuiRow>();
        row.Kind = kind;
        // The layout group stacks by sibling order, which has to match the row's index in
        // DebugGui's list.
        row.Transform.SiblingIndex = place;
        row.WorldObject.AddComponent<Image>().Color = kind == DebugGuiKind.Button ? control : plate;
        row.WorldObject.AddComponent<HorizontalLayoutGroup>().Padding = new RectOffset(6, 6, 3, 3);
        row.Label = MakeText(row.Transform);
        if (kind == DebugGuiKind.Button) row.WorldObject.AddComponent<Button>().OnClick.AddListener(() => row.wasClicked = true);
        if (kind == DebugGuiKind.TextField) row.input = MakeInput(row.Transform);
        return row;
    }

    public bool TakeClick()
    {
        // Reading resets the flag, so a click is reported once.
        var clicked = wasClicked;
        wasClicked = false;
        return clicked;
    }

    /// <summary>A text other than the one given last was changed by code, and replaces what was typed.</summary>
    public string Edit(string text)
    {
        // If "a" was given and the user typed "ab", passing "a" returns "ab", and passing "ab"
        // next keeps it. Passing "x" differs from the given text and overwrites the field.
        if (text != given) input!.SetWithoutNotify(text);
        return given = input!.Text;
    }

    static Text MakeText(Transform parent)
    {
        var text = new WorldObject("Text", parent).AddComponent<Text>();
        text.Font = Fonts.Default;
        text.Size = TextSize;
        text.RaycastTarget = false;
        return text;
    }

    static InputField MakeInput(Transform row)
    {
        var field = new WorldObject("Field", row).AddComponent<Image>();
        field.Color = control;
        field.WorldObject.AddComponent<RectMask>();
        // Otherwise the row's layout group would place the field and override the anchors set
        // next.
        field.WorldObject.AddComponent<LayoutElement>().IgnoreLayout = true;
        (field.RectTransform.AnchorMin, field.RectTransform.AnchorMax) = (new Vector2(LabelShare, 0), Vector2.One);
        (field.RectTransform.SizeDelta, field.RectTransform.AnchoredPosition) = (Vector2.Zero, Vector2.Zero);

        var text = MakeText(field.Transform);
        text.RichText = false;
        text.RectTransform.AnchorMin = Vector2.Zero;
        text.RectTransform.AnchorMax = Vector2.One;
        // With stretched anchors this is relative to the field: 12 units narrower and 6 lower.
        text.RectTransform.SizeDelta = new Vector2(-12, -6);
        var input = field.WorldObject.AddComponent<InputField>();
        (input.TextComponent, input.CaretColor) = (text, Color.White);
        return input;
    }
}
