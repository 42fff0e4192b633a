/*
 * Computes its pose afresh from the time in each update, so nothing accumulates and collisions
 * cannot push it off its course. The trigger and contact callbacks only change bubbles and
 * glowsUntil, from which the next update picks the material.
 */
namespace Gallery.Motion;

/// <summary>Flies a round of its own and shows by its colour whom it touches.</summary>
sealed class Dart : SceneBehaviour
{
    const float GlowSeconds = 0.25f;

    readonly float radius = Rng.Range(10f, 44f);
    readonly float height = Rng.Range(-6f, 6f);
    readonly float speed = Rng.Range(9f, 16f) * (Rng.Chance(0.5f) ? 1 : -1);
    readonly float start = Rng.Range(0, MathF.Tau);
    int bubbles;
    float glowsUntil;

    public DartLooks Looks { get; set; } = null!;

    protected override void OnUpdate()
    {
        // Speed divided by radius is the angle per second, so speed is the distance along the
        // circle whatever its radius.
        var angle = start + Time.Now * speed / radius;
        // Three whole waves fit into one round, so the path closes on itself.
        var wave = angle * 3 + start;
        var place = new Vector3(MathF.Sin(angle) * radius, height + 3 * MathF.Sin(wave), MathF.Cos(angle) * radius);
        // This is the derivative of place by the angle; the 9 is the height of 3 times the 3
        // waves. The sign of speed turns the nose round for darts that fly backwards through the
        // angle.
        var ahead = new Vector3(MathF.Cos(angle) * radius, 9 * MathF.Cos(wave), -MathF.Sin(angle) * radius) * MathF.Sign(speed);
        // Taking place / 60 from the up vector banks the dart into its turn, by about 36 degrees
        // at radius 44.
        Transform.SetPose(place, Mathx.LookRotation(ahead, Vector3.UnitY - place / 60));

        GetComponent<MeshRenderer>()!.SharedMaterial = bubbles > 0 ? Looks.Inside : Time.Now < glowsUntil ? Looks.Touching : Looks.Alone;
    }

    /// <summary>
    /// Counted rather than flagged, so leaving one trigger does not end the white while the dart is
    /// still in another.
    /// </summary>
    protected override void OnTriggerEnter(Collider other) => bubbles++;

    protected override void OnTriggerExit(Collider other) => bubbles--;

    protected override void OnContact(Collider other) => glowsUntil = Time.Now + GlowSeconds;
}
