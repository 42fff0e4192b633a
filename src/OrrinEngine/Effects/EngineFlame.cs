namespace OrrinEngine;

/// <summary>The flame behind a jet engine's nozzle. It points backwards and grows with its object's scale.</summary>
/// <remarks>Stretched along z it also burns harder and wider.</remarks>
public sealed class EngineFlame : SoftRenderer
{
    const int Diamonds = 4; // bright spots where the air stream bounces

    static readonly Color inner = new(1, 0.7f, 0.36f);
    static readonly Color bright = new(1, 0.74f, 0.4f);
    static readonly Color halo = new(1, 0.48f, 0.16f);

    float flicker = 1;

    /// <summary>Engine power: 0 off, up to 0.7 dry, 1 full afterburner.</summary>
    [Stored] public float Power { get; set; } = 1;

    /// <summary>Scale factor; 1 fits a nozzle about a metre wide.</summary>
    [Stored] public float Size { get; set; } = 1;

    [Stored] public Color Color { get; set; } = new(1, 0.42f, 0.12f);

    /// <summary>A transform whose z scale stretches the bright core, so that the flame flickers.</summary>
    [Stored] public Transform? Core { get; set; }

    /// <summary>The renderer of the glow inside the nozzle, whose brightness follows the power.</summary>
    [Stored] public Renderer? Nozzle { get; set; }

    protected internal override Bounds LocalBounds => Power > 0.02f ? Bounds.At(new Vector3(0, 0, -5.5f * Size), new Vector3(5, 5, 15) * Size) : Bounds.Empty;

    /// <summary>How much longer than wide the flame was scaled; 1 for one that was not.</summary>
    float Swell => MathF.Pow(Transform.LocalScale.Z / Transform.LocalScale.X, 0.3f);

    float BurningPower => MathF.Min(Power * Swell, 1);

    protected internal override void OnUpdate()
    {
        flicker = 0.94f + 0.06f * MathF.Sin(Time.Now * 71 + InstanceId) * MathF.Sin(Time.Now * 47);
        if (Nozzle.Exists()) ModelShader.SetPower(Nozzle, 0.04f + 0.2f * BurningPower * BurningPower * flicker);
    }

    protected internal override void OnDisabled()
    {
        if (Nozzle.Exists()) ModelShader.SetPower(Nozzle, 0);
    }

    protected override void AddTo(SpriteBatch batch)
    {
        var scale = Transform.LossyScale;
        var size = Size * scale.X * MathF.Max(Swell, 1);
        // dry power shows little more than a glow; the long flame is the afterburner's
        var burn = Math.Clamp((BurningPower - 0.6f) / 0.4f, 0, 1);
        var strength = (0.35f * BurningPower + 0.65f * burn) * flicker;
        var (mouth, back) = (Transform.Position, -Transform.Forward);
        var length = (2 + 10.5f * burn * flicker) * Size * scale.Z;
        var coreLength = length * (Core.Exists() ? Core.LossyScale.Z / scale.Z : 1);

        // From outside to inside: light on the air around it, the flame, and its white-hot core.
        AddTongue(batch, mouth - back * 0.9f * size, back, length * 0.8f, 1.6f * size, halo.WithAlpha(0.3f * strength), light: 1);
        AddTongue(batch, mouth - back * 0.5f * size, back, length, 0.68f * size, Color.WithAlpha(0.95f * strength), light: 0.6f);
        AddTongue(batch, mouth - back * 0.4f * size, back, coreLength * 0.55f, 0.36f * size, inner.WithAlpha(strength), light: 1);
        for (var i = 0; i < Diamonds; i++)
        {
            var look = new SpriteLook(SoftSprites.Glow, bright.WithAlpha(0.8f * burn * flicker * (1 - i * 0.2f)), Light: 1);
            batch.Add(mouth + back * (coreLength * (0.06f + i * 0.1f)), (0.32f - 0.045f * i) * size, 0, look);
        }

        // This glow covers the mouth from every side, so that the nozzle and the flame read as one fire.
        batch.Add(mouth + back * 0.15f * size, 0.78f * size, 0, new SpriteLook(SoftSprites.Glow, bright.WithAlpha(strength), Light: 1));
        batch.Add(mouth + back * 0.4f * size, 2.1f * size, 0, new SpriteLook(SoftSprites.Glow, halo.WithAlpha(0.5f * strength), Light: 1));
    }

    /// <summary>It fades in and out, or the flat ends of the ribbon would show.</summary>
    static void AddTongue(SpriteBatch batch, Vector3 from, Vector3 way, float length, float width, Color color, float light)
    {
        var look = new SpriteLook(SoftSprites.Glow, color, Light: light);
        var full = new RibbonPoint(from + way * MathF.Min(width, length * 0.4f), way, width, Color.White);
        batch.AddRibbon(full with { Position = from, Color = Color.White.WithAlpha(0) }, full, look);
        batch.AddRibbon(full, new RibbonPoint(from + way * length, way, width * 0.24f, Color.White.WithAlpha(0)), look);
    }
}
