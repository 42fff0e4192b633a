namespace OrrinEngine;

/// <summary>A living particle. Position and velocity are in the system's local space, or in world space if it says so.</summary>
public record struct Particle
{
    public Vector3 Position { get; set; }

    /// <summary>Metres per second.</summary>
    public Vector3 Velocity { get; set; }

    /// <summary>Angle on the screen, in degrees.</summary>
    public float Rotation { get; set; }

    /// <summary>Degrees per second.</summary>
    public float Spin { get; set; }

    /// <summary>The current width.</summary>
    public float Size { get; set; }

    public float StartSize { get; set; }

    public Color StartColor { get; set; }

    /// <summary>Remaining lifetime in seconds.</summary>
    public float LifeLeft { get; set; }

    /// <summary>Total lifetime in seconds.</summary>
    public float StartLife { get; set; }

    /// <summary>A random number that selects the look, for example the texture frame.</summary>
    public int Kind { get; set; }

    public readonly float Age => StartLife - LifeLeft;

    /// <summary>Age as a share of the lifetime, from 0 to 1.</summary>
    public readonly float Progress => StartLife > 0 ? Math.Clamp(Age / StartLife, 0, 1) : 1;
}
