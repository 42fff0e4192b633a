/*
 * Tests chat from typed text to display: message tokens turned into links, tags made harmless,
 * emoji inserted at the caret, and the picker that shows the emoji atlas. Link tests call
 * ChatMsgConvert directly and compare whole strings. Field tests build an input with AddField,
 * type or click through the scripted input, and step the engine before reading the result.
 * ChatModel is the data that the input and the picker are bound to.
 */
using EmojiUI;
using UIBinding;
using UIBindingExtend;
using Zarn;

namespace QX4.Tests.UI;

public class ChatTests : WidgetFixture
{
    const string Invitation = "<color=#ECCA42FF>【{0}】</color><color=#FFFFFFFF>{1}</color>     <a href=Team_88:#C3F238FF>Join</a>";

    /// <summary>
    /// Only the first valid token becomes a link; the next stays as typed. A null for shown means
    /// that the message must come back unchanged, as with an unknown plane or a refit without a
    /// number. Other opening brackets become look-alikes that start no tag.
    /// </summary>
    [Theory]
    [InlineData("I <3 you /01E", "I <3 you /01E", null)]
    [InlineData("see <confusion:Plane_101_Refit_2>!", "see PLANE!", HrefType.Plane)]
    [InlineData("<confusion:Plane_101><confusion:Team_88>", "PLANE<confusion:Team_88>", HrefType.Plane)]
    [InlineData("<confusion:Plane_7><confusion:Plane_x><confusion:Plane_101_Refit>", null, null)]
    [InlineData("<confusion:Team_A:8 url=evil>", null, null)]
    [InlineData("<b>x</b> < size=90><a href=y>z</a>", "‹b>x‹/b> ‹ size=90>‹a href=y>z‹/a>", null)]
    public void TokensBecomeLinksAndTagsBecomeText(string message, string? shown, HrefType? type)
    {
        LoadScripts();
        var plane = $"<a href=Plane_101:{LocalizeUtils.GetPlaneCatTextColor(CfgdataProxy.GetPlaneCategory(101))}>Cinder</a>";
        // Tuple items are evaluated from left to right, so the call has filled href before its
        // type is read.
        Assert.Equal((shown?.Replace("PLANE", plane) ?? message, type), (ChatMsgConvert.SendLinkCheck(message, out var href), href?.HrefType));
    }

    /// <summary>
    /// One part gives only the id, which then serves as the name too. Three parts are name, id and
    /// words. A fourth part makes the words fall back to the standard sentence.
    /// </summary>
    [Theory]
    [InlineData("88", "88", "We are looking for pilots!")]
    [InlineData("Eagles:88:Fly <quad with us", "Eagles", "Fly ‹quad with us")]
    [InlineData("Eagles:88:a:b", "Eagles", "We are looking for pilots!")]
    public void AnInvitationNamesItsTeam(string token, string alias, string content)
    {
        new WorldObject("Language").AddComponent<LanguageManager>().LoadLanguage();
        Assert.Equal(string.Format(Invitation, alias, content), ChatMsgConvert.SendLinkCheck($"<confusion:Team_{token}>"));
    }

    [Theory]
    [InlineData("", false)]
    [InlineData(" /01E /02E", false)]
    [InlineData("<confusion:Team_88>", false)]
    [InlineData("/1001E", true)]
    public void OnlyWordsCanBeTranslated(string message, bool can) => Assert.Equal(can, LinkImageText.CanTranslate(message));

    [Fact]
    public void NoTagThatAPlayerTypedTakesEffect()
    {
        var chat = new HostileChat();
        // Assert.All checks each message and reports the failures together; a null fault means
        // that none was found.
        Assert.All(HostileChat.Messages(1000), message => Assert.Null(chat.FindFault(message)));
    }

    /// <summary>
    /// The typed emoji is dropped, and each insertion adds a token of at least two digits. With a
    /// limit of 10, six letters leave room for one "/03E" but not for a second, and "/1001E" does
    /// not fit at all, so it is left out whole.
    /// </summary>
    [Theory]
    [InlineData("a😀b", 0, 0, 5, "ab/05E/05E")]
    [InlineData("abc", 2, 0, 0, "a/00E/00Ebc")]
    [InlineData("abcdef", 0, 10, 3, "abcdef/03E")]
    [InlineData("abcdef", 0, 10, 1001, "abcdef")]
    public void EmojiGoWhereTheCaretWasAndReachTheModel(string typed, int stepsLeft, int limit, int emoji, string expected)
    {
        var model = Add<ChatModel>(model => model.WorldObject.AddComponent<RootModelView>());
        var field = AddField(model.Transform);
        field.CharacterLimit = limit;
        field.WorldObject.AddComponent<VistaEmojiInputBinding>().Path = "Draft";
        Click(field);
        Hands.Type(typed);
        Engine.Step();
        for (var i = 0; i < stepsLeft; i++) Tap(Key.Left);
        // Clicking elsewhere takes the focus away, as opening a picker would. The insertions must
        // still land where the caret was: two steps left in "abc" is after the a.
        Click(Root, new Vector2(500));

        field.InsertEmoji(emoji);
        field.InsertEmoji(emoji);
        Assert.Equal((expected, expected), (field.TextComponent!.text, model.DraftProperty.GetValue()));
    }

    /// <summary>
    /// Two animated emoji give -2 even when owned, and one that is not owned gives -1. The
    /// two-digit emoji are not restricted in number or ownership.
    /// </summary>
    [Theory]
    [InlineData("/1001E/1001E", -2)]
    [InlineData("hello/1002E", -1)]
    [InlineData("/1001E", 0)]
    [InlineData("/05E/12E", 0)]
    public void OnlyOneOwnedAnimatedEmojiMayBeSent(string text, int verdict)
    {
        var field = AddField(Root);
        field.Text = text;
        Assert.Equal(verdict, field.CheckEmojiOwned(id => id == 1001));
    }

    [Fact]
    public void TheInputStaysOneLineOfPlainText()
    {
        var field = AddField(Root);
        field.ContentType = ContentType.IntegerNumber;
        field.LineType = LineType.MultiLineNewline;
        // Both settings above ask for something else, yet the newline must vanish, the tag must
        // stay as plain characters and the content type must return to Standard.
        field.Text = "<b>\nx";
        Assert.Equal(("<b>x", false, ContentType.Standard), (field.Text, field.TextComponent!.RichText, field.ContentType));
    }

    [Fact]
    public void TypingPressesNoneOfThePilotsKeys()
    {
        var actions = Enum.GetValues<PilotAction>();
        var field = AddField(Root);
        Click(field);
        // The keys left out could submit, cancel or leave the field and so end the typing. All
        // others are held down together and stay down.
        foreach (var key in Enum.GetValues<Key>().Except([Key.Enter, Key.PadEnter, Key.Escape, Key.Tab])) Hands.Press(key);
        Engine.Step();
        Assert.DoesNotContain(actions, action => PilotKeys.IsDown(action) || PilotKeys.WasPressed(action));

        // No key is pressed anew here: the same held keys must reach the pilot's actions as soon
        // as the field lets go.
        field.DeactivateInputField();
        Engine.Step();
        Assert.Contains(actions, PilotKeys.IsDown);

        Hands.Press(Key.Enter);
        Engine.Step();
        Assert.False(PilotKeys.WasSkipPressed); // Alt is held too
    }

    [Fact]
    public void ThePickerShowsTheAtlasRowByRow()
    {
        var model = Add<ChatModel>(model => model.WorldObject.AddComponent<RootModelView>());
        var picker = Add<VistaEmojiItemCollectionBinding>(picker => (picker.Path, picker.Template) = ("Emoji", Add<RawImage>().WorldObject), parent: model.Transform);
        // Items are added after the picker is bound, so its cells must come from the collection's
        // changes.
        for (var i = 0; i < EmojiSetting.MaxEmojiCount; i++) model.Emoji.Add(new ItemContext());
        var cells = picker.WorldObject.GetComponentsInChildren<RawImage>();
        // The atlas has 4 columns and 5 rows, counted from the top while UV starts at the bottom.
        // Cell 5 is column 1 of row 1: u is 0.25 and v is 1 - 2 * 0.2 = 0.6. Cell 16 opens the
        // bottom row.
        AssertNear(new Vector2(0.25f, 0.6f), cells[5].UvRect.Min);
        Assert.Equal(new Rect(0, 0, 0.25f, 0.2f), cells[16].UvRect);
    }

    static void LoadScripts()
    {
        new WorldObject("Language").AddComponent<LanguageManager>().LoadLanguage();
        LunoEnvManager.Inst.Init();
    }

    /// <summary>
    /// The text is made as a child of the field and assigned while the field is still being
    /// configured.
    /// </summary>
    EmojiInputField AddField(Transform parent) =>
        Add<EmojiInputField>(field => field.TextComponent = Add<Text>(parent: field.Transform), parent: parent);

    /// <summary>
    /// A binding path leaves out the suffix: "Draft" finds DraftProperty. The collection is reached
    /// by its full name, "Emoji".
    /// </summary>
    sealed class ChatModel : VistaMonoContext
    {
        public Property<string> DraftProperty { get; } = new("");

        public Collection<ItemContext> Emoji { get; } = new();
    }
}
