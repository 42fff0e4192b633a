/*
 * Draws a pitch ladder that rolls and slides behind a rounded mask. OnCreated adds all rungs to
 * one area, so OnUpdate needs to move only that area.
 */
using static Gallery.Interface.Look;

namespace Gallery.Interface;

/// <summary>Lines at fixed angles to the horizon; they turn and slide with the plane.</summary>
sealed class SamplePitchLadder : SceneBehaviour
{
    const float Height = 21; // of a degree

    RectTransform lines = null!;

    protected override void OnCreated()
    {
        WorldObject.AddComponent<RectMask>().Radius = 90;
        lines = Transform.Area(Middle, 0, 0, 100, 100);
        for (var angle = -20; angle <= 20; angle += 5) AddRung(angle, angle * Height);
    }

    protected override void OnUpdate()
    {
        // The roll swings between 8.6 and 16.6 degrees.
        var roll = 12.6f + MathF.Sin(Time.Now * 0.5f) * 4;
        lines.LocalEuler = new Vector3(0, 0, -roll);
        lines.AnchoredPosition = new Vector2(0, MathF.Sin(Time.Now * 0.3f) * 30);
    }

    void AddRung(int angle, float y)
    {
        var length = angle == 0 ? 210 : angle % 10 == 0 ? 105 : 69;
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Each half starts 90 from the centre, which keeps the sight clear. The right half at
            // 10 degrees runs from (90, 210) to (195, 210).
            var (inner, outer) = (new Vector2(90 * side, y), new Vector2((90 + length) * side, y));
            Add(inner, outer);
            if (angle == 0) continue;
            // The end ticks point towards the horizon: down above it, up below it.
            Add(outer, outer + new Vector2(0, angle > 0 ? -12 : 12));
            lines.Label($"{Math.Abs(angle)}", 22, Hud, Middle, outer.X + 22 * side, y, title: true).Outlined();
        }
    }

    void Add(Vector2 from, Vector2 to)
    {
        // The wider dark stroke goes first, so that it shows as a rim.
        lines.Stroke(from, to, 5.4f, Color.Parse("#04101A80"));
        lines.Stroke(from, to, 2.7f, Hud.WithAlpha(0.95f));
    }
}
