namespace OrrinEngine;

/// <summary>The disc of condensation around a plane that passes the speed of sound. It restarts whenever it is enabled.</summary>
public sealed class ShockCone : SoftRenderer
{
    const int Rings = 5;
    const int PuffsOfRing = 16;

    float age;

    /// <summary>The cone's largest radius, in metres.</summary>
    [Stored] public float Radius { get; set; } = 7;

    /// <summary>How far the rim lies behind the centre, in metres.</summary>
    [Stored] public float Length { get; set; } = 4.5f;

    [Stored] public float Duration { get; set; } = 0.9f;

    /// <summary>Factor on the mist's density.</summary>
    [Stored] public float Strength { get; set; } = 1;

    protected internal override Bounds LocalBounds =>
        age < Duration ? Bounds.At(new Vector3(0, 0, -Length / 2), new Vector3(2 * Radius, 2 * Radius, Length)).Grown(Radius / 2) : Bounds.Empty;

    protected internal override void OnEnabled() => age = 0;

    protected internal override void OnUpdate() => age += Time.Delta;

    protected override void AddTo(SpriteBatch batch)
    {
        var progress = age / Duration;
        var thickness = 0.6f * Strength * MathF.Sin(MathF.PI * MathF.Sqrt(progress));
        var random = new LookRandom(InstanceId);
        for (var ring = 0; ring < Rings; ring++)
        {
            var reach = (ring + 1f) / Rings * (0.75f + 0.25f * progress);
            for (var i = 0; i < PuffsOfRing; i++)
            {
                var (sin, cos) = MathF.SinCos((i + random.Value + ring * 0.5f) * MathF.Tau / PuffsOfRing);
                var place = new Vector3(cos * Radius * reach, sin * Radius * reach, -Length * reach * reach - 0.5f * random.Value);
                var look = new SpriteLook(SoftSprites.Glow, new Color(0.96f, 0.98f, 1, thickness * random.Range(0.4f, 1)));
                batch.Add(Transform.TransformPoint(place), Radius * (0.18f + 0.14f * reach), random.Range(0, MathF.Tau) + age, look);
            }
        }
    }
}
