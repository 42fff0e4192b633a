/*
 * Lays out one cell for each Ease value and a last one for a keyframe curve. AddCell gives each a
 * graph that draws the function directly, and a dot and a bar that run the same function through a
 * tween. If tween and function disagree, the dot leaves its line.
 */
namespace Gallery.Motion;

/// <summary>Every ease with its curve, a dot that follows it, and a bar that shows how the movement feels.</summary>
public sealed class TweensScene : GalleryScene
{
    const int Columns = 8;
    /// <summary>
    /// All tweens of a cell share this duration, which keeps the dot's two axes and the bar in
    /// step.
    /// </summary>
    const float Seconds = 2;

    static readonly Vector2 cell = new(232, 252);

    public override string Title => "Tweens and curves side by side";

    /// <summary>
    /// At 1.3 of 2 seconds, the linear X tween is 65 % through its first run, at 18 between -60 and
    /// 60.
    /// </summary>
    public override float SecondsToPicture => 1.3f;

    public override void Build()
    {
        AddCamera(new Vector3(0, 3, -9), new Vector3(0, 0.6f, 0));
        var canvas = new WorldObject("Canvas").AddComponent<Canvas>();
        canvas.WorldObject.AddComponent<CanvasScaler>();
        var ground = Add<Image>("Ground", canvas.Transform, Vector2.Zero, new Vector2(4000, 2200));
        ground.Color = new Color(0.05f, 0.07f, 0.1f);

        var eases = Enum.GetValues<Ease>();
        for (var i = 0; i < eases.Length; i++)
        {
            var ease = eases[i];
            // The ease goes in twice: as a plain function for the graph and as a setting for the
            // tweens. Its local variable is new in each pass, so each closure keeps its own ease.
            AddCell(canvas.Transform, i, ease.ToString(), x => ease.At(x), tween => tween.SetEase(ease));
        }

        // The keys with infinite tangents make the steps, which shows whether tweens follow a
        // curve that does not run smoothly.
        var steps = new AnimationCurve(new Keyframe(0, 0), new Keyframe(0.3f, 0.6f, float.PositiveInfinity), new Keyframe(0.6f, 0.3f, float.PositiveInfinity, 2), new Keyframe(1, 1));
        AddCell(canvas.Transform, eases.Length, "A curve with steps", steps.Evaluate, tween => tween.SetEase(steps));
    }

    static void AddCell(Transform canvas, int index, string title, Func<float, float> course, Action<Tween> setEase)
    {
        // Centres eight columns and four rows on the canvas. Index 0 lands at (-3.5, 1.5) cells,
        // which is (-812, 378); index 8 starts the second row at (-812, 126). More than 32 cells
        // would run on below the fourth row.
        var place = new Vector2(index % Columns - (Columns - 1) / 2f, 1.5f - index / Columns) * cell;
        var label = Add<Text>(title, canvas, place + new Vector2(0, 114), new Vector2(220, 30));
        label.text = title;
        label.Size = 20;
        label.Alignment = Alignment.MiddleCenter;
        label.Color = new Color(0.75f, 0.82f, 0.9f);

        var graph = Add<CurveGraph>("Graph", canvas, place + new Vector2(0, 16), new Vector2(120, 120));
        graph.Course = course;
        graph.Color = new Color(0.35f, 0.65f, 1);

        // A child of the graph, which is 120 wide and high, so -60 to 60 spans exactly the area
        // the curve is drawn in.
        var dot = Add<Image>("Dot", graph.Transform, new Vector2(-60, -60), new Vector2(12, 12));
        dot.Color = new Color(1, 0.75f, 0.2f);
        // X runs evenly, as the function's input does, while Y follows the ease. Together they
        // lead the dot along the drawn line, and the yoyo takes it back the same way.
        dot.RectTransform.TweenAnchoredPosition(Axis.X, 60, Seconds).SetEase(Ease.Linear).SetLoops(-1, yoyo: true);
        setEase(dot.RectTransform.TweenAnchoredPosition(Axis.Y, 60, Seconds).SetLoops(-1, yoyo: true));

        var bar = Add<Image>("Bar", canvas, place + new Vector2(-60, -90), new Vector2(24, 10));
        bar.Color = dot.Color;
        // The bar hangs on the canvas, not on the graph, so its target must include the cell's own
        // X.
        setEase(bar.RectTransform.TweenAnchoredPosition(Axis.X, place.X + 60, Seconds).SetLoops(-1, yoyo: true));
    }

    /// <summary>
    /// Creates a named object under the parent with a graphic of the wanted type. Place is the
    /// anchored position, relative to that parent.
    /// </summary>
    static T Add<T>(string name, Transform parent, Vector2 place, Vector2 size) where T : Graphic
    {
        var graphic = new WorldObject(name, parent).AddComponent<T>();
        graphic.RectTransform.SizeDelta = size;
        graphic.RectTransform.AnchoredPosition = place;
        return graphic;
    }
}
