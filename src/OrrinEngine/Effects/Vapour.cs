namespace OrrinEngine;

/// <summary>Condensation that tears off a wing in a tight turn and streams back along the object.</summary>
public sealed class Vapour : SoftRenderer
{
    const int Puffs = 26;

    float flow;

    /// <summary>Density from 0 (none) to 1.</summary>
    [Stored] public float Strength { get; set; }

    /// <summary>Length in metres.</summary>
    [Stored] public float Length { get; set; } = 7;

    /// <summary>Distance that the vapour reaches to each side of the object, in metres.</summary>
    [Stored] public float Width { get; set; } = 1.6f;

    /// <summary>Flow speed, in vapour lengths per second.</summary>
    [Stored] public float Speed { get; set; } = 5;

    protected internal override Bounds LocalBounds => Strength > 0.01f ? Bounds.At(new Vector3(0, 0, -Length / 2), new Vector3(2 * Width, 1, Length)).Grown(Width) : Bounds.Empty;

    protected internal override void OnUpdate() => flow = (flow + Time.Delta * Speed) % Puffs;

    protected override void AddTo(SpriteBatch batch)
    {
        for (var i = 0; i < Puffs; i++)
        {
            var passed = i + flow; // a puff starts anew when it has reached the end
            var random = new LookRandom(i + 1 + (int)(passed / Puffs) * 31 + InstanceId);
            var share = passed / Puffs % 1;
            var place = new Vector3(random.Range(-Width, Width), random.Range(0, 0.35f), -Length * share * random.Range(0.7f, 1));
            var thickness = Strength * 0.9f * MathF.Min(share * 8, 1) * (1 - share) * (1 - share);
            var look = new SpriteLook(SoftSprites.Glow, new Color(0.95f, 0.97f, 1, thickness));
            batch.Add(Transform.TransformPoint(place), Width * (0.38f + 0.6f * share), random.Range(0, MathF.Tau), look);
        }
    }
}
