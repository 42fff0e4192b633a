/*
 * Collects lines in one shared component, which the first Add creates, and draws them as ribbons
 * turned into sprites by AddTo. Add and AddTo both compare the frame number of the latest Add with
 * the current one to decide which lines have expired.
 */
namespace OrrinEngine;

/// <summary>Draws thin lines in the world for debugging. Release builds draw none.</summary>
public sealed class DebugLines : SoftRenderer
{
    /// <summary>
    /// A line end 100 units from the eye is 0.1 wide.
    /// </summary>
    const float WidthShare = 0.001f; // of the distance, so that they look equally thin everywhere
    const int CircleParts = 32;

    static DebugLines? instance;

    readonly List<(Vector3 From, Vector3 To, Color Color, float EndTime)> lines = [];
    int frame;

    public DebugLines() => SharedMaterial = SoftSprites.Plain;

    public override Bounds Bounds => Bounds.Everywhere;

    protected internal override Bounds LocalBounds => Bounds.Everywhere;

    /// <param name="seconds">Seconds of game time; 0 is this frame only.</param>
    public static void Add(Vector3 from, Vector3 to, Color color, float seconds = 0)
    {
        if (!Host.IsDevelopmentBuild) return;
        if (!instance.Exists())
        {
            instance = new WorldObject("Debug lines").AddComponent<DebugLines>();
            Engine.Keep(instance.WorldObject);
        }

        // Only the first Add of a frame removes old lines. A line of 0 seconds ends at the very
        // time it was added, so pruning on later calls would drop it before it was drawn.
        if (instance.frame != Time.FrameCount) instance.lines.RemoveAll(line => line.EndTime <= Time.Now);
        instance.frame = Time.FrameCount;
        instance.lines.Add((from, to, color, Time.Now + seconds));
    }

    /// <summary>Draws a sphere as three circles.</summary>
    public static void AddSphere(Vector3 center, float radius, Color color)
    {
        // Makes 32 × 3 = 96 lines; the last end point, at a full turn, closes each circle.
        for (var i = 0; i < CircleParts; i++)
        {
            var (a, b) = (PointAt(i), PointAt(i + 1));
            Add(center + new Vector3(a, 0), center + new Vector3(b, 0), color);
            Add(center + new Vector3(a.X, 0, a.Y), center + new Vector3(b.X, 0, b.Y), color);
            Add(center + new Vector3(0, a.X, a.Y), center + new Vector3(0, b.X, b.Y), color);
        }

        Vector2 PointAt(int part)
        {
            var (sin, cos) = MathF.SinCos(part * MathF.Tau / CircleParts);
            return new Vector2(cos, sin) * radius;
        }
    }

    protected override void AddTo(SpriteBatch batch)
    {
        var look = new SpriteLook(new Rect(0, 0, 1, 1), Color.White);
        foreach (var (from, to, color, endTime) in lines)
        {
            // Without an Add in this frame nothing was pruned, so expired lines are skipped here.
            // After one, the whole list is current, including lines of 0 seconds.
            if (frame != Time.FrameCount && endTime <= Time.Now) continue;
            var along = Mathx.Normalize(to - from);
            batch.AddRibbon(PointAt(from), PointAt(to), look);

            RibbonPoint PointAt(Vector3 place) => new(place, along, Vector3.Distance(place, batch.Eye) * WidthShare, color);
        }
    }
}
