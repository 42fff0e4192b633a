/*
 * Fills a canvas with 400 graphics when created and touches them on each update as its two
 * switches say; FrameBenchmark sets these to compare a page at rest with one that moves or is
 * rebuilt.
 */
namespace Benchmarks;

/// <summary>A full page: 300 images and 100 outlined texts of a dozen letters, of which each frame none, the places or all meshes change.</summary>
sealed class InterfaceBenchmark : SceneBehaviour
{
    readonly List<Graphic> graphics = [];
    int frame;

    public bool Moves { get; set; }

    public bool Rebuilds { get; set; }

    protected internal override void OnCreated()
    {
        var canvas = new WorldObject("Canvas").AddComponent<Canvas>();
        canvas.Camera = new WorldObject("Camera").AddComponent<Camera>();
        canvas.Camera.HasEffects = false;
        canvas.WorldObject.AddComponent<CanvasScaler>();
        // Each fourth is a text: 100 of 400.
        for (var i = 0; i < 400; i++) graphics.Add(i % 4 == 0 ? AddText(canvas.Transform, i) : Add<Image>(canvas.Transform, i));
    }

    protected internal override void OnUpdate()
    {
        frame++;
        foreach (var graphic in graphics)
        {
            if (Rebuilds) graphic.MarkVerticesDirty();
            if (Rebuilds && graphic is Text text) text.LetterSpacing = frame % 2 * 0.01f; // or the same text would not be laid out again
            // Adds 1 in odd frames and takes 1 away in even ones, so the graphics swing and do not
            // drift off.
            if (Moves) graphic.RectTransform.AnchoredPosition += new Vector2(frame % 2 * 2 - 1, 0);
        }
    }

    static Text AddText(Transform parent, int place)
    {
        var text = Add<Text>(parent, place);
        text.text = $"Pilot {place} ready";
        text.HorizontalOverflow = HorizontalOverflow.Overflow;
        text.WorldObject.AddComponent<Outline>();
        return text;
    }

    static T Add<T>(Transform parent, int place) where T : Graphic
    {
        var graphic = new WorldObject("Part", parent).AddComponent<T>();
        graphic.RectTransform.SizeDelta = new Vector2(60, 20);
        // Twenty to a row: place 45 is column 5 of row 2, counted from 0, at (-410, -380).
        graphic.RectTransform.AnchoredPosition = new Vector2(place % 20 * 90 - 860, place / 20 * 50 - 480);
        return graphic;
    }
}
