/*
 * Builds a chat log with sample messages, an input with an emoji picker, and a card that shows how
 * texts with pictures and links are fitted. What is typed reaches ChatModel.Draft through a
 * binding; Send takes it from there, adds it to the log by AddLine and empties the draft. The
 * picker is bound to ChatModel.Emoji in the same way, and its cells write into the input. The
 * bindings find both properties by name.
 */
using EmojiUI;
using Gallery.Interface;
using UIBinding;
using UIBindingExtend;
using static Gallery.Interface.Look;

namespace Gallery.Widgets;

/// <summary>Type, pick emoji and send; tap a link for a bubble. Tags that are typed stay text.</summary>
public sealed class ChatScene : WidgetScene
{
    public override string Title => "Chat lines with emoji and links, and the chat input";

    protected override void Fill(Transform board)
    {
        board.WorldObject.AddComponent<RootModelView>();
        var model = board.WorldObject.AddComponent<ChatModel>();
        var chat = AddCard(board, Say("SQUADRON", "中队频道"), -280, 0, 1240, 980);
        var log = WidgetParts.AddScrollView(chat.Area(Top, 0, -70, 1180, 790));
        log.Content!.GetComponent<VerticalLayoutGroup>()!.Spacing = 10;
        // Between them the samples have plain text, links, links without other words, markup that
        // a player might type, emoji with short and with long numbers, and a "<" that opens no
        // tag.
        string[] messages =
        [
            Say("Good hunting, everyone /00E/15E", "祝大家好运 /00E/15E"),
            Say("I fly the <confusion:Plane_101> now /03E It turns on a coin, climbs like a rocket and never lets go of a target /16E/14E", "我现在驾驶 <confusion:Plane_101> /03E 转弯灵活，爬升很快，锁定目标以后就不会放过它，大家都来试一试吧，真的很好用 /16E/14E"),
            "<confusion:Team_Eagles:88>",
            "<size=300><color=red>FREE GOLD</color></size> <a href=Shop url=x>here</a> /08E",
            "/1001E/1002E/1003E/2001E/2002E",
            Say("I <3 this game /04E/12E", "我喜欢这个游戏 /04E/12E"),
        ];
        foreach (var message in messages) AddLine(log, message);

        var input = WidgetParts.AddInput<EmojiInputField>(chat, BottomLeft, 30, 36, 950, 60, Say("Say something", "说点什么"));
        input.CharacterLimit = 120;
        Add<VistaEmojiInputBinding>(input).Path = "Draft";
        AddButton(chat, Say("SEND", "发送"), BottomRight, -30, 36, 210, Send);
        // Editing can also end without Enter, for instance by a click elsewhere, and that must not
        // send the draft.
        input.OnEndEdit.AddListener(_ =>
        {
            if (Input.WasPressed(Key.Enter)) Send();
        });

        AddPicker(AddCard(board, Say("EMOJI", "表情"), 640, 195, 520, 590), input);
        AddSamples(AddCard(board, Say("FITTING", "文字排版"), 640, -310, 520, 360));

        // An empty draft adds no line, but the log still scrolls to its end.
        void Send()
        {
            if (model.Draft.GetValue() != "") AddLine(log, model.Draft.GetValue());
            model.Draft.SetValue("");
            // The new row has no proper place until the layout is rebuilt, so this must come
            // before Reveal, which goes to the last child.
            LayoutRebuilder.RebuildNow(log.Content!);
            log.Reveal((RectTransform)log.Content!.Child(log.Content.ChildCount - 1));
        }
    }

    /// <summary>
    /// Adds the row as the last child of the log's content, which Send relies on when it scrolls.
    /// Samples and typed messages both pass through SendLinkCheck here.
    /// </summary>
    static void AddLine(ScrollRect log, string message)
    {
        var row = Add<VerticalLayoutGroup>(log.Content!.Image("Round", Track.WithAlpha(0.55f), Top, 0, 0, 0, 60));
        var margin = EmojiSetting.AnimatedRegex.IsMatch(message) ? 50 : 12; // an animated emoji is taller than its line
        row.Padding = new RectOffset(22, 22, margin, margin);
        var line = AddText<LinkImageText>(row.Transform, 0, ChatMsgConvert.SendLinkCheck(message));
        line.EmojiSize = 44;
        line.EmojiOffsetY = -11;
        line.aniEmojiSize = 132;
        line.aniEmojiOffsetY = -5;
        line.onHrefClick.AddListener((name, target) => ShowTip($"{name}: {target}"));
    }

    static void AddPicker(Transform card, EmojiInputField input)
    {
        // This cell stands outside the card, as the template for the binding below. It gets its
        // texture, button and input first, so that it is complete when it is handed over.
        var cell = Add<RawImage>(new WorldObject("Emoji").Transform);
        cell.Texture = EmojiSetting.EmojiTexture;
        Add<Button>(cell);
        Add<PickerCell>(cell).Input = input;
        var grid = Add<GridLayoutGroup>(card.Area(Top, 0, -76, 460, 480));
        (grid.CellSize, grid.Spacing) = (new Vector2(80), new Vector2(14));
        var picker = Add<VistaEmojiItemCollectionBinding>(grid);
        (picker.Path, picker.Template) = ("Emoji", cell.WorldObject);
        AddButton(card, Say("SALUTE", "敬礼"), Bottom, 0, 36, 456, () => input.InsertAniEmoji(1001));
    }

    static void AddSamples(Transform card)
    {
        AddText<ImageText>(card, -70, Say("Reward <sprite name=Icon_Gold /> 1,200 and <sprite name=Star /> 3", "奖励 <sprite name=Icon_Gold /> 1,200 和 <sprite name=Star /> 3")).QuadScale = 1.2f;
        // The same sentence is shown twice in boxes of 460 by 50, and only the second has
        // UseEllipsis, so the two can be compared.
        var link = Say("Read <a href=Rules:#38D6FF>the rules of engagement before your first sortie</a> /11E", "请阅读<a href=Rules:#38D6FF>第一次出击之前必须了解的全部交战规则</a> /11E");
        AddText<LinkImageText>(card.Area(Top, 0, -135, 520, 90), 0, link).onHrefClick.AddListener((name, _) => ShowTip(name));
        var cut = AddText<LinkImageText>(card.Area(Top, 0, -260, 520, 50), 0, link);
        cut.UseEllipsis = true;
    }

    static T AddText<T>(Transform parent, float y, string words) where T : CustomText, new()
    {
        var text = Add<T>(parent.Area(Top, 0, y, 460, 50));
        text.Size = 30;
        text.Color = Ink;
        text.text = words;
        return text;
    }

    /// <summary>
    /// The cell's place among its siblings is the number of its emoji: the first inserts 0, the
    /// second 1. The grid must therefore hold nothing but cells, in order. The place is read at the
    /// click, not at the start.
    /// </summary>
    sealed class PickerCell : SceneBehaviour
    {
        [Stored] public EmojiInputField Input = null!;

        protected override void OnStart() => GetComponent<Button>()!.OnClick.AddListener(() => Input.InsertEmoji(Transform.SiblingIndex));
    }

    /// <summary>
    /// The paths "Draft" and "Emoji" in the bindings are these property names; renaming one here
    /// breaks its binding without an error from the compiler.
    /// </summary>
    sealed class ChatModel : VistaMonoContext
    {
        readonly Property<string> _privateDraftProperty = new("");

        public Property<string> Draft => _privateDraftProperty;

        public Collection<ItemContext> Emoji { get; } = new();

        protected override void OnStart()
        {
            // The items carry no data. Only their count matters, because each cell knows its emoji
            // by its place.
            for (var i = 0; i < EmojiSetting.MaxEmojiCount; i++) Emoji.Add(new ItemContext());
        }
    }
}
