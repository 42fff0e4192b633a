/*
 * Replaces each sprite tag with a quad tag that reserves room in the generated text, and lays a
 * child image over that room. Parsing fills the output text and the tag list, and entry i of that
 * list belongs to image i. Marking the vertices dirty assigns sprites to the images; building the
 * mesh then positions them, since the placeholders' places are known only after the text is
 * generated.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Zarn;

/// <summary>A text with inline pictures, written as <c>&lt;sprite name=Icon_Gold /&gt;</c>.</summary>
public class ImageText : CustomText
{
    static readonly Regex spriteRegex = new(@"<sprite\sname=(.+?)\s/>", RegexOptions.Singleline | RegexOptions.NonBacktracking);

    readonly List<Image> targetImages = [];
    readonly Dictionary<string, Sprite> spritesPools = [];
    readonly List<(int Index, string Name)> tags = []; // the index is that of the placeholder in the output
    (string Source, float QuadScale, string Output) parsed = ("", 0, "");
    bool areImagesStale;

    /// <summary>Vertical offset of the pictures in pixels.</summary>
    [Stored] public float OffsetY { get; set; } = -5;

    /// <summary>Space for a picture, as a factor of the font size.</summary>
    [Stored] public float QuadScale { get; set; } = 1.5f;

    /// <summary>Part of that space that stays empty, in pixels.</summary>
    [Stored] public float SpacingX { get; set; }

    /// <summary>The displayed text with a placeholder for each picture.</summary>
    public string m_OutputText
    {
        get
        {
            Parse();
            return parsed.Output;
        }
    }

    protected override string ShownText => m_OutputText;

    /// <summary>
    /// The invariant culture keeps the decimal point; another culture could write 1,5 into the
    /// markup.
    /// </summary>
    string QuadTag => string.Create(CultureInfo.InvariantCulture, $"<quad width={QuadScale} />");

    /// <summary>
    /// Cuts the name at the first white space, so "Icon_Gold size=20" gives "Icon_Gold". A tag that
    /// doesn't match gives an empty string.
    /// </summary>
    public static string ParseSpriteName(string tag) => string.Concat(spriteRegex.Match(tag).Groups[1].Value.TakeWhile(letter => !char.IsWhiteSpace(letter)));

    public string GetRenderText(string sourceText) => spriteRegex.Replace(sourceText, QuadTag);

    public Sprite? GetSprite(string spName)
    {
        if (spritesPools.GetValueOrDefault(spName).OrNull() is { } known) return known;
        // A failed load is not stored, so the next request for the name tries again.
        return Loader.SpriteLoader(spName).OrNull() is { } loaded ? spritesPools[spName] = loaded : null;
    }

    public Image GetImage(int index)
    {
        while (targetImages.Count <= index) targetImages.Add(CreateImage());
        // A destroyed image is replaced in its own slot, which keeps the indices in step with the
        // tags.
        return targetImages[index].OrNull() ?? (targetImages[index] = CreateImage());
    }

    public Image CreateImage()
    {
        var icon = new WorldObject($"Icon_{Transform.ChildCount}", Transform) { Layer = WorldObject.Layer };
        icon.AddComponent<RectTransform>();
        return icon.AddComponent<CustomImage>();
    }

    /// <summary>Creates all pictures again.</summary>
    public void ReloadImageText()
    {
        foreach (var image in targetImages) Engine.DestroyNow(image.OrNull()?.WorldObject);
        targetImages.Clear();
        // The text is unchanged, so parsing would not set this flag, and without it no image would
        // be created or assigned.
        areImagesStale = true;
        MarkVerticesDirty();
    }

    public override void MarkVerticesDirty()
    {
        if (IsOn) CollectImageInfo();
        base.MarkVerticesDirty();
    }

    protected override void BuildMesh(MeshBuilder mesh)
    {
        // Catches up on a text that changed while the component was off.
        CollectImageInfo();
        base.BuildMesh(mesh);
        for (var i = 0; i < tags.Count; i++)
        {
            var image = GetImage(i);
            // Stays hidden if the sprite is missing or its placeholder was cut off.
            image.IsCulled = true;
            if (image.Sprite.OrNull() is not { } sprite || FindPlaceholder(tags[i].Index) is not var (corner, room)) continue;
            var width = room - SpacingX / PixelsPerUnit;
            image.IsCulled = false;
            image.RectTransform.SizeDelta = new Vector2(width, width * sprite.Size.Y / sprite.Size.X);
            // The room is QuadScale times the font size, so dividing by QuadScale gives the line's
            // height. A room of 30 at scale 1.5 puts the centre 15 to the right and 10 up, before
            // the offset.
            image.RectTransform.AnchoredPosition = corner + new Vector2(room / 2, room / QuadScale / 2 + OffsetY / PixelsPerUnit);
        }
    }

    void Parse()
    {
        if (parsed.Source == text && parsed.QuadScale == QuadScale) return;
        var source = TextGenerator.Compose(text); // as the generator will, so that both count the same characters
        (parsed, areImagesStale) = ((text, QuadScale, GetRenderText(source)), true);
        tags.Clear();
        var removed = 0;
        foreach (Match tag in spriteRegex.Matches(source))
        {
            tags.Add((tag.Index - removed, ParseSpriteName(tag.Value)));
            // Later tags move by the difference in length. Two adjacent tags of 25 characters
            // start at 0 and 25; with quad tags of 18 characters the second placeholder starts at
            // 18.
            removed += tag.Length - QuadTag.Length;
        }
    }

    /// <summary>Gives each sprite tag an image and disables the spare ones.</summary>
    void CollectImageInfo()
    {
        Parse();
        if (!areImagesStale) return;
        areImagesStale = false;
        for (var i = 0; i < tags.Count; i++)
        {
            var image = GetImage(i);
            image.Sprite = GetSprite(tags[i].Name);
            image.Enabled = true;
            image.RaycastTarget = false;
            // With both anchors on the text's pivot, anchored positions count from the origin of
            // the text's local space, as the placeholder corners do.
            image.RectTransform.AnchorMin = image.RectTransform.AnchorMax = RectTransform.Pivot;
        }

        foreach (var spare in targetImages.Skip(tags.Count))
            if (spare.Exists())
                spare.Enabled = false;
    }
}
