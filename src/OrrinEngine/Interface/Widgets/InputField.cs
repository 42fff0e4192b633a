namespace OrrinEngine;

/// <summary>Lets the player type a text. Positions count UTF-16 units.</summary>
/// <remarks>The label should lie in a part with a <see cref="RectMask"/>: it moves inside that part so that the caret stays in view.</remarks>
public partial class InputField : Selectable, IPointerClickHandler, IBeginDragHandler, IDragHandler, IEndDragHandler, ISubmitHandler, IKeyHandler
{
    /// <summary>Longer texts are cut when they are inserted.</summary>
    const int MaxInsertedLength = 16382;

    readonly CaretLayout layout = new();
    [Stored] string text = "";
    [Stored] int characterLimit;
    [Stored] ContentType contentType;
    [Stored] LineType lineType;
    [Stored] InputType inputType;
    string textBefore = "";
    int anchor;
    int focus;

    /// <summary>Shows what is typed.</summary>
    [Stored] public Text? TextComponent { get; set; }

    /// <summary>Is seen while the field is empty.</summary>
    [Stored] public Graphic? Placeholder { get; set; }

    [Stored] public bool ReadOnly { get; set; }

    [Stored] public CharacterValidation CharacterValidation { get; set; }

    [Stored] public char AsteriskChar { get; set; } = '*';

    [Stored] public Color CaretColor { get; set; } = new(50 / 255f, 50 / 255f, 50 / 255f);

    [Stored] public Color SelectionColor { get; set; } = new(168 / 255f, 206 / 255f, 1, 192 / 255f);

    /// <summary>Blinks a second; 0 keeps the caret visible.</summary>
    [Stored] public float CaretBlinkRate { get; set; } = 0.85f;

    [Stored] public float CaretWidth { get; set; } = 1;

    /// <summary>Comes with each change of the text, by the player or by code.</summary>
    [Stored] public UiEvent<string> OnValueChanged { get; set; } = new();

    /// <summary>Comes when the field is left or the input is confirmed.</summary>
    [Stored] public UiEvent<string> OnEndEdit { get; set; } = new();

    /// <summary>Decides on each character in place of <see cref="CharacterValidation"/>: gets text, position and character, gives what to insert or '\0'.</summary>
    public Func<string, int, char, char>? OnValidateInput { get; set; }

    /// <summary>Assigned texts go through the same checks as typed ones; the caret goes to their end.</summary>
    public virtual string Text
    {
        get => text;
        set => SetText(value, notify: true);
    }

    /// <summary>0 is without limit.</summary>
    public int CharacterLimit
    {
        get => characterLimit;
        set
        {
            characterLimit = Math.Max(0, value);
            if (characterLimit > 0 && text.Length > characterLimit) Text = text;
        }
    }

    public virtual ContentType ContentType
    {
        get => contentType;
        set
        {
            contentType = value;
            ApplyContentType();
            ForceLabelUpdate();
        }
    }

    public virtual LineType LineType
    {
        get => lineType;
        set
        {
            lineType = value;
            ForceLabelUpdate();
        }
    }

    public virtual InputType InputType
    {
        get => inputType;
        set
        {
            inputType = value;
            ForceLabelUpdate();
        }
    }

    public bool IsMultiLine => lineType != LineType.SingleLine;

    /// <summary>True while it takes what is typed.</summary>
    public bool IsFocused { get; private set; }

    /// <summary>Where the next character goes. Setting it ends the selection.</summary>
    public int CaretPosition
    {
        get => focus;
        set => SelectionAnchorPosition = SelectionFocusPosition = value;
    }

    /// <summary>The end of the selection that stays.</summary>
    public int SelectionAnchorPosition { get => anchor; set => anchor = Math.Clamp(value, 0, text.Length); }

    /// <summary>The end of the selection that moves with the caret.</summary>
    public int SelectionFocusPosition
    {
        get => focus;
        set
        {
            focus = Math.Clamp(value, 0, text.Length);
            ShowCaret();
        }
    }

    public bool HasSelection => anchor != focus;

    int SelectionStart => Math.Min(anchor, focus);

    int SelectionEnd => Math.Max(anchor, focus);

    public void SetWithoutNotify(string? value) => SetText(value, notify: false);

    /// <summary>Begins to take what is typed.</summary>
    public virtual void ActivateInputField()
    {
        if (IsFocused || !IsOn || !IsInteractable()) return;
        IsFocused = true;
        textBefore = text;
        if (!IsSelected) Select();
        SelectAll();
    }

    /// <summary>Ends the input: caret and selection go to 0, then the end-edit event comes.</summary>
    public virtual void DeactivateInputField()
    {
        if (!IsFocused) return;
        IsFocused = false;
        anchor = focus = 0;
        ShowCaret();
        OnEndEdit.Raise(text);
    }

    public void SelectAll()
    {
        anchor = 0;
        SelectionFocusPosition = text.Length;
    }

    /// <summary>Inserts characters at the caret, one by one.</summary>
    public virtual void Append(ReadOnlySpan<char> input)
    {
        if (ReadOnly) return;
        foreach (var character in input[..Math.Min(input.Length, MaxInsertedLength)]) Append(character);
    }

    /// <summary>Inserts a character in place of the selection, if the rules and the limit allow it.</summary>
    public virtual void Append(char input)
    {
        if (ReadOnly) return;
        var rest = HasSelection ? text.Remove(SelectionStart, SelectionEnd - SelectionStart) : text;
        var accepted = Validate(rest, SelectionStart, input);
        if (accepted == '\0' || (characterLimit > 0 && rest.Length >= characterLimit)) return;
        Replace(SelectionStart, SelectionEnd, accepted);
    }

    /// <summary>Removes the selection, or what is before the caret.</summary>
    public virtual void DeleteBackward()
    {
        if (HasSelection)
            DeleteSelection();
        else if (focus > 0 && !ReadOnly)
            Replace(CaretSteps.Before(text, focus), focus);
    }

    /// <summary>Removes the selection, or what is after the caret.</summary>
    public virtual void DeleteForward()
    {
        if (HasSelection)
            DeleteSelection();
        else if (focus < text.Length && !ReadOnly)
            Replace(focus, CaretSteps.After(text, focus));
    }

    /// <summary>Brings label and placeholder in line with the text.</summary>
    public void ForceLabelUpdate()
    {
        if (Placeholder.Exists()) Placeholder.Enabled = text == "";
        if (!TextComponent.Exists()) return;
        TextComponent.text = inputType == InputType.Password ? new string(AsteriskChar, text.Length) : text;
        ShowCaret();
    }

    protected internal override void OnCreated()
    {
        base.OnCreated();
        ApplyContentType();
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        ForceLabelUpdate();
    }

    protected internal override void OnDisabled()
    {
        DeactivateInputField();
        base.OnDisabled();
    }

    /// <summary>The character to insert at a position, or '\0' for none.</summary>
    protected virtual char Validate(string text, int position, char input)
    {
        if (input == '\r') input = '\n';
        if (input == '\n' ? !IsMultiLine : char.IsControl(input) && input != '\t') return '\0';
        return OnValidateInput is { } check ? check(text, position, input) : CharacterRules.Apply(CharacterValidation, text, position, input);
    }

    protected virtual void DeleteSelection()
    {
        if (HasSelection && !ReadOnly) Replace(SelectionStart, SelectionEnd);
    }

    void Replace(int start, int end, char inserted = '\0')
    {
        var before = text.AsSpan(0, start);
        var after = text.AsSpan(end);
        text = inserted == '\0' ? string.Concat(before, after) : string.Concat(before, [inserted], after);
        anchor = focus = start + (inserted == '\0' ? 0 : 1);
        ForceLabelUpdate();
        OnValueChanged.Raise(text);
    }

    void SetText(string? value, bool notify)
    {
        var accepted = Filter(value ?? "");
        if (accepted == text) return;
        text = accepted;
        anchor = focus = text.Length;
        ForceLabelUpdate();
        if (notify) OnValueChanged.Raise(text);
    }

    string Filter(string value)
    {
        var accepted = new System.Text.StringBuilder(value.Length);
        foreach (var character in value)
        {
            if (characterLimit > 0 && accepted.Length >= characterLimit) break;
            var result = Validate(accepted.ToString(), accepted.Length, character);
            if (result != '\0') accepted.Append(result);
        }

        return accepted.ToString();
    }

    void ApplyContentType()
    {
        if (contentType == ContentType.Custom) return;
        if (contentType != ContentType.Standard) lineType = LineType.SingleLine;
        inputType = contentType is ContentType.Password or ContentType.Pin ? InputType.Password : InputType.Standard;
        CharacterValidation = contentType switch
        {
            ContentType.IntegerNumber or ContentType.Pin => CharacterValidation.Integer,
            ContentType.DecimalNumber => CharacterValidation.Decimal,
            ContentType.Alphanumeric => CharacterValidation.Alphanumeric,
            ContentType.Name => CharacterValidation.Name,
            ContentType.EmailAddress => CharacterValidation.EmailAddress,
            _ => CharacterValidation.None,
        };
    }
}
