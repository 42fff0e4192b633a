using Zarn;

/// <summary>Measures and cuts texts for pages that have no label yet. Sizes are in units.</summary>
public class TextInterceptionMgr : MonoSingleton<TextInterceptionMgr>
{
    public static readonly string ELLIPSIS = CustomText.Ellipsis;

    const int LinkLabel = 2;

    static readonly (string Name, string Font)[] labels = [("Normal", "Zarn-Regular"), ("Medium", "Zarn-Bold"), ("LinkText", "Zarn-Regular")];

    Text[] measures = [];

    /// <summary>The index of the label that was used last.</summary>
    int font;

    /// <summary>Creates the invisible labels that are used for measuring.</summary>
    public static void Init(bool dontDestroy)
    {
        if (Exist) return;
        var root = GenerateFontTexts();
        if (dontDestroy) Engine.Keep(root);
    }

    /// <summary>Cuts a text to the width of a number of Chinese characters.</summary>
    public string InterceptionText(string str, int fontSize, int chineseCharNum, int font) => InterceptionText(str, (float)fontSize * chineseCharNum, fontSize, font);

    /// <summary>Cuts a text that is too wide, and adds dots.</summary>
    public string InterceptionText(string str, float rectWidth, int fontSize, int font)
    {
        this.font = font;
        var label = measures[font];
        (label.Size, label.RectTransform.SizeDelta) = (fontSize, label.RectTransform.SizeDelta with { X = rectWidth });
        return DoInterception(str);
    }

    public string InterceptionRichText(string str, float rectWidth, int fontSize, int font) => InterceptionText(str, rectWidth, fontSize, font);

    /// <summary>Cuts a label's text to the label's preferred width.</summary>
    public void InterceptionText(Text label) => label.text = InterceptionText(label.text, label.PreferredWidth, (int)label.Size, 0);

    /// <summary>The size that a text needs when it is wrapped to a width.</summary>
    public Vector2 GetTextPreferredRectSize(string str, float rectWidth, int fontSize, int textType, float lineSpace)
    {
        var label = measures[textType];
        label.LineSpacing = lineSpace;
        label.Size = fontSize;
        label.text = str;
        label.RectTransform.SizeDelta = new Vector2(rectWidth, GetPreferredHeight(str, rectWidth, textType));
        return label.RectTransform.Rect.Size + new Vector2(2);
    }

    /// <summary>The size that a text needs if its width is limited.</summary>
    public Vector2 GetTextPreferredRectSize2(string str, float maxWidth, int fontSize, int textType, float lineSpace)
    {
        (measures[textType].LineSpacing, measures[textType].Size) = (lineSpace, fontSize);
        return GetTextPreferredRectSize(str, Math.Min(maxWidth, GetPreferredWidth(str, textType)), fontSize, textType, lineSpace);
    }

    /// <summary>The size of a chat message with links and emoji, with the chat's emoji sizes.</summary>
    public Vector2 GetLinkTextPreferredRectSize(string str, float rectWidth, int fontSize, float lineSpace) =>
        MeasureLinkText(str, rectWidth, fontSize, lineSpace, emojiSize: 50, aniEmojiSize: 150);

    /// <summary>The size that a text would need in a label.</summary>
    public Vector2 GetLinkTextPreferredRectSize(LinkImageText targetText, string str, float limitWidth) =>
        MeasureLinkText(str, limitWidth, (int)targetText.Size, targetText.LineSpacing, targetText.EmojiSize, targetText.aniEmojiSize);

    /// <param name="curFont">-1 for the label that was used last.</param>
    public float GetPreferredWidth(string str, int curFont)
    {
        var label = measures[curFont < 0 ? font : curFont];
        var settings = SettingsOf(label, 0);
        return label.LayoutGenerator.GetPreferredWidth(OutputOf(label, str), settings) / settings.ScaleFactor;
    }

    /// <inheritdoc cref="GetPreferredWidth"/>
    public float GetPreferredHeight(string str, float width, int curFont)
    {
        var label = measures[curFont < 0 ? font : curFont];
        var settings = SettingsOf(label, width);
        return label.LayoutGenerator.GetPreferredHeight(OutputOf(label, str), settings) / settings.ScaleFactor;
    }

    public bool NeedsEllipsis(Text text) => IsOverSize(text.RectTransform.Rect.Width, text.PreferredWidth);

    public bool IsOverSize(float textBoxWidth, float preferredWidth) => preferredWidth > textBoxWidth;

    public string DoInterception(string str)
    {
        measures[font].text = str;
        if (!NeedsEllipsis(measures[font])) return str;
        return TextComponentUtils.FindFittingStart(str, start => !IsTooWide(start)) is { } kept ? DoEllipsis(kept) : str;
    }

    /// <summary>Cuts a text and adds dots.</summary>
    public string DoEllipsis(string str)
    {
        while (str != "" && IsTooWide(str + ELLIPSIS)) str = TextComponentUtils.StartOf(str, str.Length - 1);
        return str + ELLIPSIS;
    }

    protected override void Construct()
    {
        WorldObject.Name = nameof(TextInterceptionMgr);
        measures = [.. labels.Select(label => Transform.Find(label.Name)!.GetComponent<Text>()!)];
    }

    protected override void Release() { }

    static WorldObject GenerateFontTexts()
    {
        var root = new WorldObject(nameof(TextInterceptionMgr));
        foreach (var (name, font) in labels)
        {
            var holder = new WorldObject(name, root.Transform);
            var text = name == labels[LinkLabel].Name ? holder.AddComponent<LinkImageText>() : holder.AddComponent<Text>();
            (text.Font, text.RaycastTarget) = (Loader.FontLoader(font), false);
        }

        root.AddComponent<TextInterceptionMgr>();
        return root;
    }

    /// <summary>The settings for measuring a text as on the root canvas, although the label lies on none.</summary>
    static TextSettings SettingsOf(Text label, float width)
    {
        var canvas = ScreenHelper.Exist ? ScreenHelper.Inst.RootCanvas.OrNull() : null;
        var scale = canvas.Exists() ? canvas.ScaleFactor : label.PixelsPerUnit;
        return label.GetGenerationSettings(Vector2.Zero) with { ScaleFactor = scale, Extents = new Vector2(width * scale, 0) };
    }

    static string OutputOf(Text label, string str) => label is LinkImageText link ? new LinkMarkup(str, link.EmojiSize, link.AniEmojiSize).Output : str;

    Vector2 MeasureLinkText(string str, float limitWidth, int fontSize, float lineSpace, float emojiSize, float aniEmojiSize)
    {
        var label = (LinkImageText)measures[LinkLabel];
        label.Size = fontSize;
        label.EmojiSize = emojiSize;
        label.aniEmojiSize = aniEmojiSize;
        return GetTextPreferredRectSize2(str, limitWidth, fontSize, LinkLabel, lineSpace);
    }

    bool IsTooWide(string str) => IsOverSize(measures[font].RectTransform.Rect.Width, GetPreferredWidth(str, -1));
}
