namespace OrrinEngine;

/// <summary>One living particle. Place and speed are in the space of its system, or in the world where that says so.</summary>
public record struct Particle
{
    public Vector3 Position { get; set; }

    /// <summary>Metres a second.</summary>
    public Vector3 Velocity { get; set; }

    /// <summary>In the picture, in degrees.</summary>
    public float Rotation { get; set; }

    /// <summary>Degrees a second.</summary>
    public float Spin { get; set; }

    /// <summary>Its width now.</summary>
    public float Size { get; set; }

    public float StartSize { get; set; }

    /// <summary>Its colour now.</summary>
    public Color Color { get; set; }

    public Color StartColor { get; set; }

    /// <summary>Seconds it has left.</summary>
    public float LifeLeft { get; set; }

    /// <summary>Seconds it had at its start.</summary>
    public float StartLife { get; set; }

    /// <summary>Tells it apart in looks: which picture it shows, for example.</summary>
    public int Kind { get; set; }

    public readonly float Age => StartLife - LifeLeft;

    /// <summary>From 0 at its start to 1 at its end.</summary>
    public readonly float Progress => StartLife > 0 ? Math.Clamp(Age / StartLife, 0, 1) : 1;
}
