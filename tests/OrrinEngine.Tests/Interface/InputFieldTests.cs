/*
 * Checks InputField through the input a player gives: keys, text and clicks go in through a
 * TestPage, and the text, caret, focus and events that come out are compared. The constructor
 * builds a field of 300 × 100 pixels and records its events in heard, value changes as the bare
 * text and ends of editing with "end " in front. Methods of page run frames themselves, whereas
 * page.Hands only queues input until the next step, which is how several inputs get into one
 * frame. Activating a field selects its old text, so tests that want to edit that text place the
 * caret afterwards.
 */
namespace OrrinEngine.Tests;

public class InputFieldTests
{
    readonly TestPage page = new();
    readonly InputField field;
    readonly List<string> heard = [];

    public InputFieldTests()
    {
        field = page.AddWidget<InputField>(100, 100, 300, 100);
        field.TextComponent = page.Add<Text>(0, 0, 300, 100, field);
        field.Placeholder = page.Add<Text>(0, 0, 300, 100, field);
        field.OnValueChanged.AddListener(text => heard.Add(text));
        field.OnEndEdit.AddListener(text => heard.Add($"end {text}"));
        Engine.Step();
    }

    [Fact]
    public void TypedTextArrivesUntilTheFieldIsLeft()
    {
        Assert.True(field.Placeholder!.Enabled);
        page.Click(200, 150);
        Assert.True(field.IsFocused);
        page.Type("é漢");
        page.Type("Ω");
        Assert.True(EventSystem.IsTyping);
        Assert.False(field.Placeholder.Enabled);
        page.Hands.Type("!");
        page.Click(700, 500); // in the same frame as the text
        page.Type("x");

        // The changes carry the whole text so far, not the new characters, and the "x" typed after
        // the click outside adds nothing.
        Assert.Equal(["é漢", "é漢Ω", "é漢Ω!", "end é漢Ω!"], heard);
        Assert.Equal(0, field.CaretPosition);
        Assert.False(EventSystem.IsTyping);
    }

    [Fact]
    public void EnterConfirmsAndEscapeBringsTheOldTextBack()
    {
        field.Text = "old";
        field.ActivateInputField();
        page.Hands.Type("new");
        page.Tap(Key.Enter); // in the same frame as the text
        // "new" and not "oldnew": activation selected "old", so the typed text replaced it before
        // Enter confirmed.
        Assert.Equal("end new", heard[^1]);
        // The field is still selected after confirming, so this Enter opens it again for editing.
        page.Tap(Key.Enter);
        page.Type("other");
        // Enter with Alt held must not confirm. If it did, "other" would become the accepted text
        // and Escape could not bring "new" back.
        page.Tap(Key.Enter, Key.LeftAlt);
        page.Tap(Key.Escape);
        Assert.Equal("new", field.Text);
        Assert.False(field.IsFocused);

        // An Alt that still counted as held would make the coming Enter keys do nothing, as above,
        // so its hold has to lapse during the wait.
        page.Hands.Press(Key.LeftAlt); // and the window never hears of its release
        Engine.StepFor(3);
        page.Tap(Key.Enter);
        page.Type("last");
        page.Tap(Key.Enter);
        Assert.Equal("end last", heard[^1]);
    }

    /// <summary>
    /// In keys, ^ stands for Control and + for Shift; in result, | marks the caret. With "+Home
    /// Right Backspace" the selection runs from 7 back to 0, Right drops it at its right end, and
    /// Backspace then takes only the last "o". The emoji fills two chars of the string, and one
    /// Backspace or Delete has to remove both, or half a character would stay behind.
    /// </summary>
    [Theory]
    [InlineData("one two", "Left", "one tw|o")]
    [InlineData("one two", "^Left", "one |two")]
    [InlineData("one two", "^Left ^Left ^Right", "one |two")]
    [InlineData("one two", "Home Delete", "|ne two")]
    [InlineData("one two", "^Backspace", "one |")]
    [InlineData("one two", "Home ^Delete", "|two")]
    [InlineData("one two", "+^Left Backspace", "one |")]
    [InlineData("one two", "+Home Right Backspace", "one tw|")]
    [InlineData("one two", "^A ^C End ^V", "one twoone two|")]
    [InlineData("one two", "^A ^X ^V ^V", "one twoone two|")]
    [InlineData("a😀", "Backspace", "a|")]
    [InlineData("a😀b", "Home Right Delete", "a|b")]
    public void EditingKeysWorkAsEverywhere(string text, string keys, string result)
    {
        field.Text = text;
        field.ActivateInputField();
        // Replaces the selection made by activation with a caret at the end. Otherwise Left would
        // start from a selection instead of going from 7 to 6.
        field.CaretPosition = text.Length;
        foreach (var key in keys.Split(' '))
        {
            var held = new List<Key>();
            if (key.Contains('^')) held.Add(Key.LeftControl);
            if (key.Contains('+')) held.Add(Key.LeftShift);
            page.Tap(Enum.Parse<Key>(key.Trim('^', '+')), [.. held]);
        }

        // Putting the bar into the text at the caret checks text and caret in one comparison.
        Assert.Equal(result, field.Text.Insert(field.CaretPosition, "|"));
        Assert.False(field.HasSelection);
    }

    /// <summary>
    /// Typed characters have to be matched with the keys that made them. For "X Backspace Y" with
    /// "xy", x goes in, is deleted, and y follows, giving "one twoy"; applying the text first and
    /// the keys later would leave "one twox". A Control tapped before A still selects everything,
    /// but a Shift tapped before X must not reach End, or Backspace would delete the selection and
    /// leave just "X".
    /// </summary>
    [Theory]
    [InlineData("Backspace Backspace", "", "one t|")]
    [InlineData("LeftControl A X", "x", "x|")]
    [InlineData("X LeftControl A Backspace", "x", "|")]
    [InlineData("X Backspace Y", "xy", "one twoy|")]
    [InlineData("Home X", "x", "x|one two")]
    [InlineData("Home LeftShift X End Backspace", "X", "Xone tw|")]
    [InlineData("X Enter Y", "xy", "one twox|")]
    public void KeysOfOneFrameCountInTheirOrder(string keys, string typed, string result)
    {
        field.Text = "one two";
        field.ActivateInputField();
        field.CaretPosition = field.Text.Length;
        page.Hands.Type(typed);
        foreach (var key in keys.Split(' ').Select(Enum.Parse<Key>))
        {
            // Press and release both fall before the single step below, so the state at the end of
            // the frame shows no key held and only the order of events can give the result.
            page.Hands.Press(key);
            page.Hands.Release(key);
        }

        Engine.Step();
        Assert.Equal(result.Replace("|", ""), field.Text);
        // In the case with Enter the field is left before y arrives, so there is no caret to
        // compare.
        if (field.IsFocused) Assert.Equal(result.IndexOf('|'), field.CaretPosition);
    }

    /// <summary>
    /// The four characters belong to A, B, Space and C, while Tab brings none. Tab moves the focus
    /// in the middle of the frame, so the text has to be split there: "a" stays and "b c" goes on
    /// to the field below.
    /// </summary>
    [Fact]
    public void TextAfterTabInTheSameFrameGoesToTheNextField()
    {
        var next = page.AddWidget<InputField>(100, 20, 300, 60);
        next.TextComponent = page.Add<Text>(0, 0, 300, 60, next);
        field.ActivateInputField();
        page.Hands.Type("ab c");
        foreach (var key in (Key[])[Key.A, Key.Tab, Key.B, Key.Space, Key.C]) page.Hands.Press(key);
        Engine.Step();
        Assert.Equal(("a", "b c"), (field.Text, next.Text));
        Assert.True(next.IsFocused);
    }

    [Fact]
    public void ALongTextIsPastedAtOnce()
    {
        Input.Clipboard = new string('x', 20_000) + "e\u0301";
        field.ActivateInputField();
        page.Tap(Key.V, Key.LeftControl);
        // One change event for the whole paste, not one per character.
        Assert.Single(heard);
        Assert.Equal(16382, field.Text.Length);

        field.Text = "e\u0301"; // letter and accent become one
        Assert.Equal("é", field.Text);
    }

    /// <summary>
    /// Typing and assigning must filter alike. Refused characters are dropped while the rest goes
    /// in: "-1-2.5x" loses the second minus, the point and the x and becomes "-125". Name also
    /// changes case, raising the first letter and those after a space or an apostrophe, and it
    /// drops the leading and the doubled space.
    /// </summary>
    [Theory]
    [InlineData(ContentType.IntegerNumber, "-1-2.5x", "-125")]
    [InlineData(ContentType.DecimalNumber, "-1.5.2", "-1.52")]
    [InlineData(ContentType.Alphanumeric, "a b_1é", "ab1")]
    [InlineData(ContentType.Name, " john  o'neil2", "John O'Neil")]
    [InlineData(ContentType.EmailAddress, "a@b@c..d e", "a@bc.de")]
    [InlineData(ContentType.Pin, "12a3", "123")]
    [InlineData(ContentType.Standard, "a\nb\u0007", "ab")]
    public void AFieldTakesWhatItIsFor(ContentType type, string typed, string accepted)
    {
        field.ContentType = type;
        field.ActivateInputField();
        page.Type(typed);
        Assert.Equal(accepted, field.Text);
        // Emptied first, so that the next assignment has to filter from nothing and can't pass on
        // the text left by typing.
        field.Text = "";
        field.Text = typed;
        Assert.Equal(accepted, field.Text);
    }

    [Fact]
    public void AnOwnCheckTakesThePlaceOfTheContentType()
    {
        field.ContentType = ContentType.IntegerNumber;
        // Returning '\0' refuses the character, and another return value is what goes into the
        // text. IntegerNumber alone would refuse these letters.
        field.OnValidateInput = (text, position, typed) => typed == 'x' ? '\0' : char.ToUpperInvariant(typed);
        field.CharacterLimit = 4;
        field.Text = "axbcdef";
        // The refused x doesn't use up the limit of 4, so A, B, C and D fit and e and f are cut
        // off.
        Assert.Equal("ABCD", field.Text);
        field.ActivateInputField();
        page.Type("g");
        // The field is full, but its text is selected, so "g" replaces it instead of being stopped
        // by the limit.
        Assert.Equal("G", field.Text);
    }

    [Fact]
    public void APasswordIsNeitherShownNorCopied()
    {
        field.ContentType = ContentType.Password;
        field.ActivateInputField();
        page.Type("secret");
        page.Tap(Key.A, Key.LeftControl);
        page.Tap(Key.C, Key.LeftControl);
        // Only the shown text is masked; field.Text keeps the real one, which is why it can
        // reappear below as soon as the type changes, without a frame in between.
        Assert.Equal("******", field.TextComponent!.text);
        Assert.Equal("", Input.Clipboard);
        field.ContentType = ContentType.Standard;
        Assert.Equal("secret", field.TextComponent.text);
    }

    /// <summary>
    /// In "first\nsecond" the line break is at index 5 and the second line starts at 6. Home and
    /// End therefore stop at the edges of the caret's line, and End on the first line gives 5,
    /// before the break.
    /// </summary>
    [Fact]
    public void TheKeyboardMovesBetweenLines()
    {
        field.LineType = LineType.MultiLineNewline;
        field.ActivateInputField();
        page.Type("first");
        page.Tap(Key.Enter);
        page.Type("second");
        Assert.Equal("first\nsecond", field.Text);
        page.Tap(Key.Home);
        Assert.Equal(6, field.CaretPosition);
        page.Tap(Key.Up);
        Assert.Equal(0, field.CaretPosition);
        page.Tap(Key.End);
        Assert.Equal(5, field.CaretPosition);
        page.Tap(Key.Down);
        // Down looks for the place under the old caret, which depends on the widths of the
        // letters, so a range is accepted.
        Assert.InRange(field.CaretPosition, 8, 12);
    }

    [Fact]
    public void AClickPlacesTheCaretAndADragSelects()
    {
        field.Text = "wwwwwwwwww";
        page.Click(101, 190);
        Assert.Equal(0, field.CaretPosition);
        // Both ends lie one pixel inside the field, which spans 100 to 400, so the drag covers the
        // ten letters from the left.
        page.Drag(new Vector2(101, 190), new Vector2(399, 190));
        Assert.Equal((0, 10), (field.SelectionAnchorPosition, field.SelectionFocusPosition));
        page.Type("x");
        Assert.Equal("x", field.Text);
    }

    [Fact]
    public void ReadOnlyTextCanBeCopiedOnly()
    {
        field.Text = "fixed";
        field.ReadOnly = true;
        field.ActivateInputField();
        page.Type("x");
        // Cut on read-only text still copies the selection but removes nothing, which is where the
        // clipboard's "fixed" comes from.
        page.Tap(Key.X, Key.LeftControl);
        page.Tap(Key.Backspace);
        Assert.Equal("fixed", field.Text);
        Assert.Equal("fixed", Input.Clipboard);
    }
}
