/// <summary>A text with links; <see cref="LinkMarkup"/> describes the syntax.</summary>
public class LinkText : CustomText, IPointerClickHandler
{
    const float UnderlineWidth = 2;

    /// <summary>How far a link's box reaches below the baseline, in font sizes.</summary>
    const float LinkDescent = 0.14f;

    LinkMarkup markup = new("", 0, 0);

    /// <summary>Raised when a link is tapped, with its name and its URL, or its text if it has none.</summary>
    public HrefClickEvent onHrefClick { get; set; } = new();

    /// <summary>The displayed text, with links as colour tags and emoji as placeholders.</summary>
    public string m_OutputText => Markup.Output;

    /// <summary>The text's links. Their areas are known once the text has been drawn.</summary>
    public IReadOnlyList<HrefInfo> Links => Markup.Links;

    protected override string ShownText => m_OutputText;

    protected LinkMarkup Markup => markup.IsFor(text, EmojiSizes.Static, EmojiSizes.Animated) ? markup : markup = new LinkMarkup(text, EmojiSizes.Static, EmojiSizes.Animated);

    /// <summary>The sizes of emoji; 0 shows their codes as text.</summary>
    protected virtual (float Static, float Animated) EmojiSizes => default;

    /// <summary>The displayed text with a space in place of each emoji.</summary>
    public string GetTranslationSourceText() => Markup.TranslationSource;

    public float GetPreferredHeightOnWidth(float targetWidth) => GetPreferredHeightOnWidthWithoutCanvas(targetWidth, PixelsPerUnit);

    public float GetPreferredWidthWithoutCanvas(float scaleFactor) => LayoutGenerator.GetPreferredWidth(m_OutputText, SettingsAt(scaleFactor, 0)) / scaleFactor;

    public float GetPreferredHeightWithoutCanvas(float scaleFactor) => GetPreferredHeightOnWidthWithoutCanvas(GetPixelAdjustedRect().Width, scaleFactor);

    public float GetPreferredHeightOnWidthWithoutCanvas(float targetWidth, float scaleFactor) =>
        LayoutGenerator.GetPreferredHeight(m_OutputText, SettingsAt(scaleFactor, targetWidth)) / scaleFactor;

    /// <summary>True if a pointer hits a link. Elsewhere, pointers pass through the text.</summary>
    public override bool Raycast(Vector2 screenPoint, Camera? camera) => Links.Count > 0 && FindLink(screenPoint, camera) != null && base.Raycast(screenPoint, camera);

    public void OnPointerClick(PointerEvent pointer)
    {
        if (FindLink(pointer.Position, pointer.PressCamera) is not var (link, box)) return;
        Select(box);
        onHrefClick.Raise((link.name, link.url == "" ? link.text : link.url));
    }

    /// <summary>Selects the text's object when a link is tapped.</summary>
    protected virtual void Select(Rect box) => EventSystem.Selected = WorldObject;

    protected override TextSettings GetMeshSettings()
    {
        var settings = base.GetMeshSettings();
        var showsAllLines = settings is { BestFit: false, HorizontalOverflow: HorizontalOverflow.Wrap };
        return showsAllLines ? settings with { VerticalOverflow = VerticalOverflow.Overflow } : settings;
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        base.BuildMesh(mesh);
        foreach (var link in markup.Links)
        {
            FindBoxes(link);
            TextColors.TryParse(link.color, out var color);
            foreach (var box in link.boxes)
                AddRule(mesh, new Rect(box.Min.X, box.Min.Y - UnderlineWidth, box.Width, UnderlineWidth), color * new Color(1, 1, 1, Color.A));
        }
    }

    (HrefInfo Link, Rect Box)? FindLink(Vector2 screenPoint, Camera? camera)
    {
        if (!RectTransform.TryGetLocalPoint(screenPoint, camera, out var point)) return null;
        foreach (var link in Links)
            foreach (var box in link.boxes)
                if (box.Contains(point))
                    return (link, box);

        return null;
    }

    TextSettings SettingsAt(float scale, float width) =>
        GetGenerationSettings(Vector2.Zero) with { ScaleFactor = scale, Extents = new Vector2(width * scale, 0) };

    /// <summary>One box for each line that shows a part of the link.</summary>
    void FindBoxes(HrefInfo link)
    {
        link.boxes.Clear();
        var lines = Generator.Lines;
        var characters = Generator.Characters;
        var scale = PixelsPerUnit;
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
}
