/*
 * Draws a round radar with fixed contacts and a turning beam. OnCreated builds everything inside a
 * masked window and keeps only the beam's parent, which OnUpdate turns.
 */
using static Gallery.Interface.Look;

namespace Gallery.Interface;

/// <summary>What is around the plane, in a round window.</summary>
sealed class SampleRadar : SceneBehaviour
{
    Transform sweep = null!;

    protected override void OnCreated()
    {
        Transform.Image("Disc", Color.Parse("#06140F9E"), Middle, 0, 0, 246, 246);
        var window = Transform.Area(Middle, 0, 0, 246, 246);
        // Half of 246, which makes the square window a circle.
        window.WorldObject.AddComponent<RectMask>().Radius = 123;
        foreach (var size in (ReadOnlySpan<float>)[82, 164, 246]) window.Image("Ring", Hud.WithAlpha(0.45f), Middle, 0, 0, size, size);
        window.Image(null, Hud.WithAlpha(0.3f), Middle, 0, 0, 246, 1.5f);
        window.Image(null, Hud.WithAlpha(0.3f), Middle, 0, 0, 1.5f, 246);
        sweep = window.Area(Middle, 0, 0, 10, 10);
        // The beam starts at its parent's centre, so turning the parent sweeps it around the
        // radar.
        sweep.Stroke(Vector2.Zero, new Vector2(0, 123), 3, Hud);
        foreach (var (x, y, color, turn) in new[] { (30, 66, Enemy, -149), (-45, 87, Enemy, -126), (78, 30, Friend, -23), (-90, -51, Friend, -57), (15, -105, Warning, -17) })
            window.Image("Triangle", color, Middle, x, y, 18, 18).Transform.LocalEuler = new Vector3(0, 0, turn);

        window.Image("Jet", Hud, Middle, 0, 0, 27, 27);
    }

    /// <summary>
    /// Forty degrees a second make a full turn every nine seconds.
    /// </summary>
    protected override void OnUpdate() => sweep.LocalEuler = new Vector3(0, 0, -120 - Time.Now * 40);
}
