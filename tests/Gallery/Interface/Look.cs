/*
 * Holds the palette and the building blocks with which the scenes assemble their interface in
 * code. Area is the base: it creates a rectangle tied to one point of its parent. Image and Label
 * put a graphic on such an area, and Stroke is an Image turned into a line. Most helpers return
 * what they made or were given, so calls can be chained.
 */
namespace Gallery.Interface;

/// <summary>The interface's colours and the few parts that its pages are put together from.</summary>
static class Look
{
    public static readonly Color Ink = Color.Parse("#EEF3F8");
    public static readonly Color Muted = Color.Parse("#93A7B8");
    public static readonly Color Accent = Color.Parse("#38D6FF");
    public static readonly Color Warning = Color.Parse("#FFC040");
    public static readonly Color Action = Color.Parse("#E08A10");
    public static readonly Color Plate = Color.Parse("#0B1724");
    public static readonly Color Track = Color.Parse("#26394A");
    public static readonly Color Friend = Color.Parse("#66D0FF");
    public static readonly Color Enemy = Color.Parse("#FF5A48");
    public static readonly Color Hud = Color.Parse("#7DFFA0");
    public static readonly Color Dark = Color.Parse("#06101C");

    /// <summary>The part's and its parent's point that come together.</summary>
    public static readonly Vector2 TopLeft = new(0, 1), Top = new(0.5f, 1), TopRight = new(1, 1), Left = new(0, 0.5f), Middle = new(0.5f, 0.5f),
        Right = new(1, 0.5f), BottomLeft = new(0, 0), Bottom = new(0.5f, 0), BottomRight = new(1, 0);

    public static Canvas AddCanvas(Camera camera)
    {
        var canvas = new WorldObject("Canvas").AddComponent<Canvas>();
        canvas.Camera = camera;
        canvas.WorldObject.AddComponent<CanvasScaler>();
        return canvas;
    }

    public static Sprite Sprite(string name) => Assets.Load<Sprite>("ui_sprite_" + name).Asset!;

    /// <summary>An empty part; sizes of 0 follow the parent.</summary>
    public static RectTransform Area(this Transform parent, Vector2 corner, float x, float y, float width, float height)
    {
        var rect = new WorldObject("Area", parent).AddComponent<RectTransform>();
        rect.Pivot = corner;
        // A size of 0 spreads the anchors over the parent's full extent on that axis, and a size
        // difference of 0 then means exactly as large as the parent. Any other size pins both
        // anchors to the corner, where the size counts as it is.
        rect.AnchorMin = new Vector2(width == 0 ? 0 : corner.X, height == 0 ? 0 : corner.Y);
        rect.AnchorMax = new Vector2(width == 0 ? 1 : corner.X, height == 0 ? 1 : corner.Y);
        rect.SizeDelta = new Vector2(width, height);
        rect.AnchoredPosition = new Vector2(x, y);
        return rect;
    }

    public static Image Image(this Transform parent, string? sprite, Color color, Vector2 corner, float x, float y, float width, float height)
    {
        var image = parent.Area(corner, x, y, width, height).WorldObject.AddComponent<Image>();
        image.Name = sprite ?? "Plain";
        image.Color = color;
        image.Sprite = sprite == null ? null : Sprite(sprite);
        // Sprites with a border are drawn in slices, so their corners keep their shape when the
        // plate is stretched.
        if (image.Sprite.Exists() && image.Sprite.Border != Vector4.Zero) image.Kind = ImageKind.Sliced;
        return image;
    }

    /// <summary>
    /// The corner serves three ends: anchor, pivot and text alignment. The box is 600 wide whatever
    /// the words, so code that needs the real width has to ask for the preferred one.
    /// </summary>
    public static Text Label(this Transform parent, string words, float size, Color color, Vector2 corner, float x, float y, bool title = false, float spacing = 0)
    {
        var text = parent.Area(corner, x, y, 600, size * 1.4f).WorldObject.AddComponent<Text>();
        text.Name = words;
        text.Font = title ? Fonts.Title : Fonts.Default;
        text.HorizontalOverflow = HorizontalOverflow.Overflow;
        // Counts the nine alignments row by row from the upper left: TopLeft gives 0, Middle 1 * 3
        // + 1 = 4 and BottomRight 2 * 3 + 2 = 8. This holds for corners made of 0, 0.5 and 1.
        text.Alignment = (Alignment)((int)((1 - corner.Y) * 2) * 3 + (int)(corner.X * 2));
        text.text = words;
        text.Size = size;
        text.Color = color;
        text.LetterSpacing = spacing;
        return text;
    }

    /// <summary>Adds a component that has its settings before it is created, as one from a template has.</summary>
    public static T Add<T>(this Component part, Action<T>? configure = null) where T : Component
    {
        // A component on an inactive object is not yet created, which gives configure its chance
        // to run first. The object ends up active even if it was inactive before the call.
        part.WorldObject.SetActive(false);
        var component = part.WorldObject.AddComponent<T>();
        configure?.Invoke(component);
        part.WorldObject.SetActive(true);
        return component;
    }

    /// <summary>Keeps a text or an image readable over a bright sky.</summary>
    public static T Outlined<T>(this T graphic, float width = 2.25f) where T : Graphic
    {
        var outline = graphic.WorldObject.AddComponent<Outline>();
        outline.EffectDistance = new Vector2(width);
        outline.EffectColor = Color.Parse("#040C18E0");
        return graphic;
    }

    /// <summary>A straight stroke with smooth edges between two points, seen from the parent's centre.</summary>
    public static Image Stroke(this Transform parent, Vector2 from, Vector2 to, float width, Color color)
    {
        var way = to - from;
        // The image is centred between the points and turned around its middle. Two units are
        // added to length and width to leave room for the soft edges: from (-36, 22) to (-17, 22)
        // it lies at (-26.5, 22) and is 21 long.
        var image = parent.Image("Line", color, Middle, (from.X + to.X) / 2, (from.Y + to.Y) / 2, way.Length() + 2, width + 2);
        image.Transform.LocalEuler = new Vector3(0, 0, MathF.Atan2(way.Y, way.X) * Mathx.RadToDeg);
        return image;
    }
}
