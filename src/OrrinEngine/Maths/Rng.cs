namespace OrrinEngine;

/// <summary>The random source of all game logic. A battle with the same seed runs exactly alike.</summary>
public static class Rng
{
    public static RandomSource Shared { get; } = new(0);

    /// <inheritdoc cref="RandomSource.Value"/>
    public static float Value => Shared.Value;

    /// <inheritdoc cref="RandomSource.InSphere"/>
    public static Vector3 InSphere => Shared.InSphere;

    /// <inheritdoc cref="RandomSource.InCircle"/>
    public static Vector2 InCircle => Shared.InCircle;

    /// <inheritdoc cref="RandomSource.Direction"/>
    public static Vector3 Direction => Shared.Direction;

    /// <inheritdoc cref="RandomSource.Rotation"/>
    public static Quaternion Rotation => Shared.Rotation;

    public static void Seed(int seed) => Shared.Seed(seed);

    /// <summary>A random number between min and max, both included.</summary>
    public static float Range(float min, float max) => Shared.Range(min, max);

    /// <inheritdoc cref="RandomSource.Range(int, int)"/>
    public static int Range(int min, int max) => Shared.Range(min, max);

    /// <inheritdoc cref="RandomSource.Chance"/>
    public static bool Chance(float probability) => Shared.Chance(probability);

    /// <summary>Tests and replays, whose clock is stepped by hand, start with the same numbers each time.</summary>
    [ResetState]
    static void Reset() => Seed(Time.IsManual ? 0 : Environment.TickCount);
}
