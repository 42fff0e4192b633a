using EmojiUI;
using Zarn;

/// <summary>A text with links and emoji; <see cref="LinkMarkup"/> describes the syntax.</summary>
/// <remarks>
/// What other players wrote must pass <see cref="ChatMsgConvert.SendLinkCheck(string)"/> first. Each new text sets the anchored y
/// to one of the two anchor offsets, so place this inside a parent or a layout group.
/// </remarks>
public class LinkImageText : LinkText
{
    const string ItemName = "TextEmojiItem";

    /// <summary>Where spare emoji items wait.</summary>
    static readonly Vector2 invisiblePosition = new(-5000, -5000);

    static WorldObject? itemTemplate;

    [Stored] public float aniEmojiSize = 150;
    [Stored] public float aniEmojiOffsetY;
    [Stored] float m_EmojiSize;

    readonly List<TextEmojiItem> emojiItemList = [];
    LinkMarkup? itemsMarkup; // what the items were last set up for
    RectTransform? emojiRoot;
    WorldObject? bubbleRectObj;

    /// <summary>The emoji's size, which is at least the font size.</summary>
    public float EmojiSize { get => Math.Max(m_EmojiSize, Size); set => m_EmojiSize = Math.Max(value, Size); }

    public float AniEmojiSize => Math.Max(aniEmojiSize, EmojiSize);

    [Stored] public float EmojiOffsetY { get; set; }

    [Stored] public float AnchorOffsetYWhenEmoji { get; set; }

    [Stored] public float AnchorOffsetYWhenNoEmoji { get; set; }

    /// <summary>The parent of the emoji objects. It covers the text.</summary>
    public RectTransform EmojiRoot
    {
        get
        {
            if (!emojiRoot.Exists())
                emojiRoot = RectTransform.Of(Transform.Find("EmojiRoot").OrNull() ?? new WorldObject("EmojiRoot", Transform) { Layer = WorldObject.Layer }.Transform);

            emojiRoot.AnchorMin = Vector2.Zero;
            emojiRoot.AnchorMax = Vector2.One;
            emojiRoot.SizeDelta = Vector2.Zero;
            emojiRoot.AnchoredPosition3 = Vector3.Zero;
            emojiRoot.LocalRotation = Quaternion.Identity;
            emojiRoot.LocalScale = Vector3.One;
            return emojiRoot;
        }
    }

    protected override (float Static, float Animated) EmojiSizes => (EmojiSize, AniEmojiSize);

    /// <summary>True if the text consists only of static emoji and white space.</summary>
    public static bool IsPureEmojiText(string s) => string.IsNullOrWhiteSpace(EmojiSetting.SpecialRegex.Replace(s, ""));

    /// <summary>True if the chat message is displayed with a link.</summary>
    public static bool IsLinkText(string s) => LinkMarkup.HasLink(ChatMsgConvert.SendLinkCheck(s));

    public static bool CanTranslate(string? s) => !string.IsNullOrEmpty(s) && !IsLinkText(s) && !IsPureEmojiText(s);

    public override void MarkVerticesDirty()
    {
        base.MarkVerticesDirty();
        if (IsOn && Canvas.Exists()) SetUpItems();
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        SetUpItems();
        base.BuildMesh(mesh);
        for (var i = 0; i < emojiItemList.Count; i++)
            if (emojiItemList[i].OrNull() is { } item)
                item.SetAnchorPos(i < Markup.Emoji.Count ? PlaceOf(Markup.Emoji[i]) : invisiblePosition);
    }

    /// <summary>Gives each emoji an item, reusing those of earlier texts.</summary>
    void SetUpItems()
    {
        if (emojiItemList.RemoveAll(static item => !item.Exists()) == 0 && itemsMarkup == Markup) return;
        itemsMarkup = Markup;
        var emoji = itemsMarkup.Emoji;
        if (emojiItemList.Count == 0 && (emoji.Count > 0 || Transform.ChildCount > 0))
            emojiItemList.AddRange(EmojiRoot.WorldObject.GetComponentsInChildren<TextEmojiItem>());

        while (emojiItemList.Count < emoji.Count && CreateItem().OrNull() is { } added) emojiItemList.Add(added);
        for (var i = 0; i < emojiItemList.Count; i++)
        {
            if (i >= emoji.Count) emojiItemList[i].aniEmoji.KillAni();
            else if (emoji[i].IsAnimated) emojiItemList[i].ShowAnimated(emoji[i].Id, AniEmojiSize);
            else emojiItemList[i].ShowStatic(emoji[i].Id, EmojiSize);
        }

        RectTransform.AnchoredPosition = RectTransform.AnchoredPosition with { Y = emoji.Count > 0 ? AnchorOffsetYWhenEmoji : AnchorOffsetYWhenNoEmoji };
    }

    TextEmojiItem? CreateItem()
    {
        if (!itemTemplate.Exists()) itemTemplate = Loader.UIPrefabLoader(ItemName);
        if (!itemTemplate.Exists()) return null;
        var root = EmojiRoot;
        var item = Engine.Instantiate(itemTemplate, root);
        (item.Layer, item.Name) = (WorldObject.Layer, $"{ItemName}_{root.ChildCount}");
        return item.GetComponent<TextEmojiItem>();
    }

    /// <summary>The middle of an emoji's placeholders, from the middle of the text's rectangle.</summary>
    Vector2 PlaceOf(in InlineEmoji emoji)
    {
        if (FindPlaceholder(emoji.Index) is not var (corner, side)) return invisiblePosition;
        var offset = emoji.IsAnimated ? aniEmojiOffsetY : EmojiOffsetY;
        return corner + new Vector2(side * emoji.Placeholders / 2, side / 2 + offset) - RectTransform.Rect.Center;
    }

    /// <summary>Selects an invisible object at the tapped link, so that a bubble opens beside it.</summary>
    protected override void Select(Rect box)
    {
        Engine.Destroy(bubbleRectObj);
        bubbleRectObj = new WorldObject("bubbleRect", Transform) { Layer = WorldObject.Layer };
        var marker = bubbleRectObj.AddComponent<RectTransform>();
        marker.AnchorMin = Vector2.UnitY;
        marker.AnchorMax = Vector2.UnitY;
        marker.SizeDelta = box.Size;
        marker.LocalPosition = new Vector3(box.Center, 0);
        EventSystem.Selected = bubbleRectObj;
    }

    [ResetState]
    static void Reset() => itemTemplate = null;
}
