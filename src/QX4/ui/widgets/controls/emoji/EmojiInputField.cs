namespace EmojiUI;

/// <summary>The chat's input field: one line of plain text. The emoji picker inserts codes at the last caret position.</summary>
public class EmojiInputField : InputField
{
    // The selection when the field lost the focus to the picker; 0 is none.
    int caretPositionBeforeDeactivation;
    int caretSelectionPositionBeforeDeactivation;

    public override string Text
    {
        get => base.Text;
        set
        {
            if (string.IsNullOrEmpty(value)) caretPositionBeforeDeactivation = caretSelectionPositionBeforeDeactivation = 0;
            base.Text = value;
        }
    }

    [Stored]
    public override Text? TextComponent
    {
        get => base.TextComponent;
        set
        {
            base.TextComponent = value;
            if (IsOn) ForceSingleLine();
        }
    }

    public override ContentType ContentType { get => base.ContentType; set => ForceSingleLine(); }

    public override LineType LineType { get => base.LineType; set => ForceSingleLine(); }

    /// <summary>Rejects surrogates, and with them the keyboard's own emoji.</summary>
    public static char MyOnValidateInput(string text, int charIndex, char addedChar) => char.IsSurrogate(addedChar) ? '\0' : addedChar;

    /// <summary>Inserts an emoji code, if there is room for all of it.</summary>
    public void InsertEmoji(int emojiIndex)
    {
        var code = EmojiSetting.GetEmojiText(emojiIndex);
        if (ReadOnly || CharacterLimit > 0 && Text.Length + code.Length > CharacterLimit) return;
        if (caretPositionBeforeDeactivation > 0) SelectionAnchorPosition = caretPositionBeforeDeactivation;
        if (caretSelectionPositionBeforeDeactivation > 0) SelectionFocusPosition = caretSelectionPositionBeforeDeactivation;
        caretPositionBeforeDeactivation = caretSelectionPositionBeforeDeactivation = 0;
        Append(code);
    }

    public void InsertAniEmoji(int emojiId) => InsertEmoji(emojiId);

    public bool CheckHavAnyAniEmoji() => EmojiSetting.AnimatedRegex.IsMatch(Text);

    /// <summary>Checks the animated emoji: -2 for more than one, -1 for one that the player doesn't own, otherwise 0.</summary>
    public int CheckEmojiOwned(Func<int, bool> checkFunc) => EmojiSetting.AnimatedRegex.Matches(Text) switch
    {
        { Count: > 1 } => -2,
        [var code] when !checkFunc(EmojiSetting.NumberOf(code.Value)) => -1,
        _ => 0,
    };

    /// <summary>Handles keys. Escape keeps the text and is passed on to the page.</summary>
    public override bool OnKeys()
    {
        if (!IsFocused || !Input.WasPressed(Key.Escape)) return base.OnKeys();
        DeactivateInputField();
        return false;
    }

    public override void DeactivateInputField()
    {
        if (IsFocused) (caretPositionBeforeDeactivation, caretSelectionPositionBeforeDeactivation) = (SelectionAnchorPosition, SelectionFocusPosition);
        base.DeactivateInputField();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        OnValidateInput = MyOnValidateInput;
        ForceSingleLine();
    }

    void ForceSingleLine()
    {
        if (TextComponent.OrNull() is { } label)
        {
            label.Alignment = Alignment.MiddleLeft;
            label.HorizontalOverflow = HorizontalOverflow.Overflow;
            label.RichText = false;
        }

        base.LineType = LineType.SingleLine;
        base.ContentType = ContentType.Standard;
    }
}
