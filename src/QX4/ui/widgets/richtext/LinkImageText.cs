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
    static readonly Vector2 InvisiblePosition = new(-5000, -5000);

    static WorldObject? itemTemplate;

    [Stored] public float aniEmojiSize = 150;
    [Stored] public float aniEmojiOffsetY;
    [Stored] float m_EmojiSize;

    readonly List<TextEmojiItem> _emojiItemList = [];
    LinkMarkup? itemsMarkup; // what the items were last set up for
    RectTransform? m_emojiRoot;
    WorldObject? _bubbleRectObj;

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
            if (!m_emojiRoot.Exists())
                m_emojiRoot = RectTransform.Of(Transform.Find("EmojiRoot").OrNull() ?? new WorldObject("EmojiRoot", Transform) { Layer = WorldObject.Layer }.Transform);

            (m_emojiRoot.AnchorMin, m_emojiRoot.AnchorMax, m_emojiRoot.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero);
            (m_emojiRoot.AnchoredPosition3, m_emojiRoot.LocalRotation, m_emojiRoot.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
            return m_emojiRoot;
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
        for (var i = 0; i < _emojiItemList.Count; i++)
            if (_emojiItemList[i].OrNull() is { } item)
                item.SetAnchorPos(i < Markup.Emoji.Count ? PlaceOf(Markup.Emoji[i]) : InvisiblePosition);
    }

    /// <summary>Gives each emoji an item, reusing those of earlier texts.</summary>
    void SetUpItems()
    {
        if (_emojiItemList.RemoveAll(static item => !item.Exists()) == 0 && itemsMarkup == Markup) return;
        itemsMarkup = Markup;
        var emoji = itemsMarkup.Emoji;
        if (_emojiItemList.Count == 0 && (emoji.Count > 0 || Transform.ChildCount > 0))
            _emojiItemList.AddRange(EmojiRoot.WorldObject.GetComponentsInChildren<TextEmojiItem>());

        while (_emojiItemList.Count < emoji.Count && CreateItem().OrNull() is { } added) _emojiItemList.Add(added);
        for (var i = 0; i < _emojiItemList.Count; i++)
        {
            if (i >= emoji.Count) _emojiItemList[i].aniEmoji.KillAni();
            else if (emoji[i].IsAnimated) _emojiItemList[i].ShowAnimated(emoji[i].Id, AniEmojiSize);
            else _emojiItemList[i].ShowStatic(emoji[i].Id, EmojiSize);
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
        if (FindPlaceholder(emoji.Index) is not var (corner, side)) return InvisiblePosition;
        var offset = emoji.IsAnimated ? aniEmojiOffsetY : EmojiOffsetY;
        return corner + new Vector2(side * emoji.Placeholders / 2, side / 2 + offset) - RectTransform.Rect.Center;
    }

    /// <summary>Selects an invisible object at the tapped link, so that a bubble opens beside it.</summary>
    protected override void Select(Rect box)
    {
        Engine.Destroy(_bubbleRectObj);
        _bubbleRectObj = new WorldObject("bubbleRect", Transform) { Layer = WorldObject.Layer };
        var marker = _bubbleRectObj.AddComponent<RectTransform>();
        (marker.AnchorMin, marker.AnchorMax, marker.SizeDelta) = (Vector2.UnitY, Vector2.UnitY, box.Size);
        marker.LocalPosition = new Vector3(box.Center, 0);
        EventSystem.Selected = _bubbleRectObj;
    }

    [ResetState]
    static void Reset() => itemTemplate = null;
}
