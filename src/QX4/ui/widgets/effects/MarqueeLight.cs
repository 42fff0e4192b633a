namespace Lintel.Vista.Effects;

/// <summary>Turns a simple image into lights that run clockwise along its edges: first along top and bottom, then along the sides.</summary>
public class MarqueeLight : UIBaseEffect
{
    const float SecondsBeforeVertical = 0.5f;
    const float SecondsBeforeHorizontal = 3;

    // Seconds of a run, and of its fade at either end.
    [Stored] public float xMoveTime = 3;
    [Stored] public float yMoveTime = 1;
    [Stored] public float xAlphaTime = 0.2f;
    [Stored] public float yAlphaTime = 0.2f;

    // How a strip's length grows during its run; linear without keys.
    [Stored] public AnimationCurve xWidthCurve = new();
    [Stored] public AnimationCurve yWidthCurve = new();

    // Half a strip's full length and half its thickness.
    [Stored] public Vector2 m_x_size = new(10, 10);
    [Stored] public Vector2 m_y_size = new(10, 10);

    float clock; // seconds since the horizontal run began

    /// <summary>Size of the horizontal lights in pixels.</summary>
    public Vector2 xSize => m_x_size * ScaleFactor;

    /// <summary>Size of the vertical lights in pixels.</summary>
    public Vector2 ySize => m_y_size * ScaleFactor;

    public override Vector2 RectCenter => Vector2.Zero;

    /// <summary>Start points of the strips. Strip 0 runs up the left edge, 1 along the top, and so on.</summary>
    public override Vector2[] RectCorners
    {
        get
        {
            var corners = base.RectCorners;
            for (var k = 0; k < 4; k++) corners[k] -= CornersOffset[k] * (k % 2 == 1 ? m_x_size : new Vector2(m_y_size.Y, m_y_size.X));
            return corners;
        }
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        clock = 0;
    }

    protected override void OnUpdate()
    {
        var runsEnd = xMoveTime + SecondsBeforeVertical + yMoveTime;
        if (clock <= runsEnd) MarkMeshDirty();
        clock = (clock + Time.Delta) % (runsEnd + SecondsBeforeHorizontal);
    }

    protected override void Modify(List<UiVertex> stream)
    {
        if (stream.Count != 6 || Graphic is not Image) return;
        var corners = RectCorners;
        for (var k = 0; k < 4; k++) AddStrip(stream, k, corners[k]);
        stream.RemoveRange(0, 6);
    }

    void AddStrip(List<UiVertex> stream, int k, Vector2 start)
    {
        var isHorizontal = k % 2 == 1;
        var (size, edge, (range, growth, alpha)) = isHorizontal
            ? (m_x_size, Width, RunAt(clock, xMoveTime, xAlphaTime, xWidthCurve))
            : (m_y_size, Height, RunAt(clock - xMoveTime - SecondsBeforeVertical, yMoveTime, yAlphaTime, yWidthCurve));

        var half = size with { X = size.X * growth };
        var center = start + (CornersOffset[(k + 1) % 4] - CornersOffset[k]) / 2 * range * (edge - size.X - half.X);
        for (var i = 0; i < 6; i++)
        {
            var offset = half * ImageOffset(i);
            var place = center + (isHorizontal ? offset : new Vector2(offset.Y, offset.X));
            stream.Add(stream[i] with { Position = new Vector3(place, 0), Color = stream[i].Color with { A = (byte)(alpha * 255) } });
        }
    }

    static (float Range, float Growth, float Alpha) RunAt(float seconds, float moveTime, float alphaTime, AnimationCurve widthCurve)
    {
        var range = Share(seconds, moveTime);
        var alpha = Ease.InQuart.At(Share(seconds, alphaTime)) * (1 - Ease.InQuart.At(Share(seconds - moveTime + alphaTime, alphaTime)));
        return (range, widthCurve.Keys.Count > 0 ? widthCurve.Evaluate(range) : range, alpha);

        static float Share(float passed, float whole) => Math.Clamp(passed / Math.Max(whole, 1e-5f), 0, 1);
    }
}
