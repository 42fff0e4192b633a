namespace OrrinEngine;

/// <summary>Draws a line through points as a ribbon that faces the camera. With the material of <see cref="SoftSprites"/> it looks like vapour.</summary>
public sealed class LineRenderer : SoftRenderer
{
    Vector3[] points = [];
    Bounds box = Bounds.Empty;

    public LineRenderer() => SharedMaterial = SoftSprites.Plain;

    /// <summary>The points are in world space. Otherwise they are relative to the object.</summary>
    [Stored] public bool InWorld { get; set; } = true;

    [Stored] public float StartWidth { get; set; } = 1;

    [Stored] public float EndWidth { get; set; } = 1;

    /// <summary>Width factor from the line's start to its end.</summary>
    [Stored] public AnimationCurve? WidthOverLength { get; set; }

    [Stored] public Color StartColor { get; set; } = Color.White;

    [Stored] public Color EndColor { get; set; } = Color.White;

    /// <summary>Length after which the texture repeats, in metres; 0 stretches it over the whole line.</summary>
    [Stored] public float TileLength { get; set; }

    [Stored]
    public Vector3[] Points
    {
        get => points;
        set
        {
            points = value;
            FitBox();
        }
    }

    public override Bounds Bounds => InWorld ? box : box.Transformed(Transform.LocalToWorld);

    protected internal override Bounds LocalBounds => box;

    bool IsSoft => SharedMaterial == SoftSprites.Material;

    /// <summary>Copies the given points into the line.</summary>
    public void SetPoints(ReadOnlySpan<Vector3> values)
    {
        if (points.Length != values.Length) points = new Vector3[values.Length];
        values.CopyTo(points);
        FitBox();
    }

    /// <summary>Moves one point.</summary>
    public void SetPoint(int index, Vector3 point)
    {
        points[index] = point;
        FitBox();
    }

    protected override void AddTo(SpriteBatch batch)
    {
        if (points.Length < 2) return;
        var length = 0f;
        for (var i = 1; i < points.Length; i++) length += Vector3.Distance(points[i - 1], points[i]);

        var look = new SpriteLook(IsSoft ? SoftSprites.Glow : new Rect(0, 0, 1, 1), Color.White);
        var (run, last) = (0f, PointAt(0, 0, length));
        for (var i = 1; i < points.Length; i++)
        {
            run += Vector3.Distance(points[i - 1], points[i]);
            var next = PointAt(i, run, length);
            batch.AddRibbon(last, next, look);
            last = next;
        }
    }

    RibbonPoint PointAt(int index, float run, float length)
    {
        var share = length > 0 ? run / length : 0;
        var along = points[Math.Min(index + 1, points.Length - 1)] - points[Math.Max(index - 1, 0)];
        var (place, scale) = (points[index], 1f);
        if (!InWorld)
        {
            (place, along) = (Transform.TransformPoint(place), Transform.TransformDirection(along));
            scale = Transform.LossyScale.X;
        }

        var width = (StartWidth + (EndWidth - StartWidth) * share) * (WidthOverLength?.Evaluate(share) ?? 1) * scale;
        var color = Color.Lerp(StartColor, EndColor, share);
        return new RibbonPoint(place, Mathx.Normalize(along), width / 2, color, IsSoft ? 0.5f : TileLength > 0 ? run / TileLength : share);
    }

    void FitBox()
    {
        box = Bounds.Empty;
        foreach (var point in points) box.Add(point);
        if (points.Length > 0) box = box.Grown(MathF.Max(StartWidth, EndWidth));
    }
}
