namespace OrrinEngine;

/// <summary>A text field. Positions are counted in UTF-16 code units.</summary>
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

    /// <summary>The label that shows the text.</summary>
    [Stored] public virtual Text? TextComponent { get; set; }

    /// <summary>Shown while the field is empty.</summary>
    [Stored] public Graphic? Placeholder { get; set; }

    [Stored] public bool ReadOnly { get; set; }

    [Stored] public CharacterValidation CharacterValidation { get; set; }

    [Stored] public char AsteriskChar { get; set; } = '*';

    [Stored] public Color CaretColor { get; set; } = new(50 / 255f, 50 / 255f, 50 / 255f);

    [Stored] public Color SelectionColor { get; set; } = new(168 / 255f, 206 / 255f, 1, 192 / 255f);

    /// <summary>Blinks per second; 0 keeps the caret visible.</summary>
    [Stored] public float CaretBlinkRate { get; set; } = 0.85f;

    [Stored] public float CaretWidth { get; set; } = 1;

    /// <summary>Raised when the text changes, through the player or through code.</summary>
    [Stored] public UiEvent<string> OnValueChanged { get; set; } = new();

    /// <summary>Raised when the field loses the focus or the player confirms the input.</summary>
    [Stored] public UiEvent<string> OnEndEdit { get; set; } = new();

    /// <summary>
    /// Checks each character instead of <see cref="CharacterValidation"/>. It gets text, position and character, and returns the character to insert
    /// or '\0'.
    /// </summary>
    public Func<string, int, char, char>? OnValidateInput { get; set; }

    /// <summary>The text. Setting it applies the same checks as typing and moves the caret to the end.</summary>
    public virtual string Text
    {
        get => text;
        set => SetText(value, notify: true);
    }

    /// <summary>The longest text allowed; 0 for no limit.</summary>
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

    /// <summary>True while the field has the focus.</summary>
    public bool IsFocused { get; private set; }

    /// <summary>The caret's position. Setting it clears the selection.</summary>
    public int CaretPosition
    {
        get => focus;
        set => SelectionAnchorPosition = SelectionFocusPosition = value;
    }

    /// <summary>The fixed end of the selection.</summary>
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

    /// <summary>Gives the field the focus.</summary>
    public virtual void ActivateInputField()
    {
        if (IsFocused || !IsOn || !IsInteractable()) return;
        IsFocused = true;
        textBefore = text;
        if (!IsSelected) Select();
        SelectAll();
    }

    /// <summary>Takes the focus from the field: caret and selection are reset, then <see cref="OnEndEdit"/> is raised.</summary>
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

    /// <summary>Replaces the selection with characters, as far as validation and limit allow.</summary>
    public virtual void Append(ReadOnlySpan<char> input)
    {
        if (ReadOnly) return;
        var rest = text.Remove(SelectionStart, SelectionEnd - SelectionStart);
        var (result, caret) = Insert(rest, SelectionStart, input);
        if (caret > SelectionStart) Change(result, caret);
    }

    public void Append(char input) => Append([input]);

    /// <summary>Deletes the selection, or the character before the caret.</summary>
    public virtual void DeleteBackward()
    {
        if (HasSelection)
            DeleteSelection();
        else if (focus > 0 && !ReadOnly)
            Remove(CaretSteps.Before(text, focus), focus);
    }

    /// <summary>Deletes the selection, or the character after the caret.</summary>
    public virtual void DeleteForward()
    {
        if (HasSelection)
            DeleteSelection();
        else if (focus < text.Length && !ReadOnly)
            Remove(focus, CaretSteps.After(text, focus));
    }

    /// <summary>Updates the label and the placeholder from the text.</summary>
    public void ForceLabelUpdate()
    {
        if (Placeholder.Exists()) Placeholder.Enabled = text == "";
        if (!TextComponent.Exists()) return;
        TextComponent.RichText = false; // typed tags are text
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

    /// <summary>The character to insert at a position, or '\0' to reject the input.</summary>
    protected virtual char Validate(string text, int position, char input)
    {
        if (input == '\r') input = '\n';
        if (input == '\n' ? !IsMultiLine : char.IsControl(input) && input != '\t') return '\0';
        return OnValidateInput is { } check ? check(text, position, input) : CharacterRules.Apply(CharacterValidation, text, position, input);
    }

    protected virtual void DeleteSelection()
    {
        if (HasSelection && !ReadOnly) Remove(SelectionStart, SelectionEnd);
    }

    void Remove(int start, int end) => Change(text.Remove(start, end - start), start);

    void SetText(string? value, bool notify)
    {
        var (result, caret) = Insert("", 0, value);
        if (result != text) Change(result, caret, notify);
    }

    void Change(string next, int caret, bool notify = true)
    {
        text = next;
        anchor = focus = caret;
        ForceLabelUpdate();
        if (notify) OnValueChanged.Raise(next);
    }

    /// <summary>Inserts what the rules accept, character by character, and gives the place behind it.</summary>
    (string Text, int End) Insert(string target, int position, ReadOnlySpan<char> input)
    {
        foreach (var character in TextGenerator.Compose(input[..Math.Min(input.Length, MaxInsertedLength)].ToString()))
        {
            if (characterLimit > 0 && target.Length >= characterLimit) break;
            var accepted = Validate(target, position, character);
            if (accepted != '\0') target = target.Insert(position++, accepted.ToString());
        }

        return (target, position);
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
