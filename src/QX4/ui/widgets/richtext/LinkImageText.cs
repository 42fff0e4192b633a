using EmojiUI;
using Zarn;

/// <summary>A text with tappable links and emoji; <see cref="LinkMarkup"/> describes how they are written.</summary>
/// <remarks>
/// What other players wrote must pass <see cref="ChatMsgConvert.SendLinkCheck(string)"/> first. Each new text sets the anchored y
/// to one of the two anchor offsets, so place this inside a parent or a layout group.
/// </remarks>
public class LinkImageText : CustomText, IPointerClickHandler
{
    const string ItemName = "TextEmojiItem";
    const float UnderlineWidth = 2;

    /// <summary>How far a link's box reaches below the baseline, in font sizes.</summary>
    const float LinkDescent = 0.14f;

    /// <summary>Where spare emoji items wait.</summary>
    static readonly Vector2 InvisiblePosition = new(-5000, -5000);

    static WorldObject? itemTemplate;

    [Stored] public float aniEmojiSize = 150;
    [Stored] public float aniEmojiOffsetY;
    [Stored] float m_EmojiSize;

    readonly List<TextEmojiItem> _emojiItemList = [];
    LinkMarkup markup = new("", 1, 1);
    LinkMarkup? itemsMarkup; // what the items were last set up for
    RectTransform? m_emojiRoot;
    WorldObject? _bubbleRectObj;

    /// <summary>Raised with the link's name and its URL, or its text when it has none.</summary>
    public HrefClickEvent onHrefClick { get; set; } = new();

    /// <summary>At least the font size.</summary>
    public float EmojiSize { get => Math.Max(m_EmojiSize, Size); set => m_EmojiSize = Math.Max(value, Size); }

    public float AniEmojiSize => Math.Max(aniEmojiSize, EmojiSize);

    [Stored] public float EmojiOffsetY { get; set; }

    [Stored] public float AnchorOffsetYWhenEmoji { get; set; }

    [Stored] public float AnchorOffsetYWhenNoEmoji { get; set; }

    /// <summary>The text that is laid out: links as colour tags, emoji as placeholders.</summary>
    public string m_OutputText => Markup.Output;

    /// <summary>Their boxes are known once the text has been drawn.</summary>
    public IReadOnlyList<HrefInfo> Links => Markup.Links;

    /// <summary>The parent of the emoji items. It covers the text.</summary>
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

    protected override string ShownText => m_OutputText;

    LinkMarkup Markup => markup.IsFor(text, EmojiSize, AniEmojiSize) ? markup : markup = new LinkMarkup(text, EmojiSize, AniEmojiSize);

    /// <summary>True when it holds nothing but static emoji and white space.</summary>
    public static bool IsPureEmojiText(string s) => string.IsNullOrWhiteSpace(EmojiSetting.SpecialRegex.Replace(s, ""));

    /// <summary>True for a chat message that is shown with a link.</summary>
    public static bool IsLinkText(string s) => LinkMarkup.HasLink(ChatMsgConvert.SendLinkCheck(s));

    public static bool CanTranslate(string? s) => !string.IsNullOrEmpty(s) && !IsLinkText(s) && !IsPureEmojiText(s);

    /// <summary>The output with a space for each emoji.</summary>
    public string GetTranslationSourceText() => Markup.TranslationSource;

    public float GetPreferredHeightOnWidth(float targetWidth) => GetPreferredHeightOnWidthWithoutCanvas(targetWidth, PixelsPerUnit);

    public float GetPreferredWidthWithoutCanvas(float scaleFactor) => LayoutGenerator.GetPreferredWidth(m_OutputText, SettingsAt(scaleFactor, 0)) / scaleFactor;

    public float GetPreferredHeightWithoutCanvas(float scaleFactor) => GetPreferredHeightOnWidthWithoutCanvas(GetPixelAdjustedRect().Width, scaleFactor);

    public float GetPreferredHeightOnWidthWithoutCanvas(float targetWidth, float scaleFactor) =>
        LayoutGenerator.GetPreferredHeight(m_OutputText, SettingsAt(scaleFactor, targetWidth)) / scaleFactor;

    public override void MarkVerticesDirty()
    {
        base.MarkVerticesDirty();
        if (IsOn && Canvas.Exists()) SetUpItems();
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!RectTransform.TryGetLocalPoint(pointer.Position, pointer.PressCamera, out var point)) return;
        foreach (var link in Links)
        {
            var hit = link.boxes.FindIndex(box => box.Contains(point));
            if (hit < 0) continue;
            SelectBox(link.boxes[hit]);
            onHrefClick.Raise((link.name, link.url == "" ? link.text : link.url));
            return;
        }
    }

    protected override TextSettings GetMeshSettings()
    {
        var settings = base.GetMeshSettings();
        var showsAllLines = settings is { BestFit: false, HorizontalOverflow: HorizontalOverflow.Wrap };
        return showsAllLines ? settings with { VerticalOverflow = VerticalOverflow.Overflow } : settings;
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        SetUpItems();
        base.BuildMesh(mesh);
        for (var i = 0; i < _emojiItemList.Count; i++)
            if (_emojiItemList[i].OrNull() is { } item)
                item.SetAnchorPos(i < markup.Emoji.Count ? PlaceOf(markup.Emoji[i]) : InvisiblePosition);

        foreach (var link in markup.Links)
        {
            FindBoxes(link);
            TextColors.TryParse(link.color, out var color);
            foreach (var box in link.boxes)
                AddRule(mesh, new Rect(box.Min.X, box.Min.Y - UnderlineWidth, box.Width, UnderlineWidth), color * new Color(1, 1, 1, Color.A));
        }
    }

    TextSettings SettingsAt(float scale, float width) =>
        GetGenerationSettings(Vector2.Zero) with { ScaleFactor = scale, Extents = new Vector2(width * scale, 0) };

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

    /// <summary>One box for each line that shows a part of the link.</summary>
    void FindBoxes(HrefInfo link)
    {
        link.boxes.Clear();
        var (lines, characters, scale) = (Generator.Lines, Generator.Characters, PixelsPerUnit);
        for (var i = 0; i < lines.Count; i++)
        {
            var first = Math.Max(link.startIndex, lines[i].Start);
            var end = Math.Min(Math.Min(link.endIndex, ShownLength), i + 1 < lines.Count ? lines[i + 1].Start : int.MaxValue);
            while (end > first && (char.IsWhiteSpace(markup.Output[end - 1]) || characters[end - 1].Width == 0)) end--;
            if (end <= first) continue;
            var min = new Vector2(characters[first].X, MathF.Round(lines[i].Baseline - LinkDescent * Generator.UsedSize * scale));
            var max = new Vector2(characters[end - 1].X + characters[end - 1].Width, lines[i].Top);
            link.boxes.Add(new Rect(min / scale, (max - min) / scale));
        }
    }

    /// <summary>Selects a marker over the box, so that a bubble opens beside the link.</summary>
    void SelectBox(Rect box)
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
