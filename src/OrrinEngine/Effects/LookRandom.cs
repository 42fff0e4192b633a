namespace OrrinEngine;

/// <summary>Quick random numbers for mere looks. They leave the game's own row alone, on which replays depend.</summary>
public struct LookRandom(int seed)
{
    static int lastSeed;

    uint state = (uint)seed * 2654435761u | 1;

    /// <summary>From 0 to just below 1.</summary>
    public float Value
    {
        get
        {
            state ^= state << 13;
            state ^= state >> 17;
            state ^= state << 5;
            return (state >> 8) / 16777216f;
        }
    }

    public Vector3 Direction
    {
        get
        {
            var y = Value * 2 - 1;
            var (sin, cos) = MathF.SinCos(Value * MathF.Tau);
            var radius = MathF.Sqrt(1 - y * y);
            return new Vector3(radius * cos, y, radius * sin);
        }
    }

    public float Range(float min, float max) => min + (max - min) * Value;

    /// <summary>The value, give or take a share of it.</summary>
    public float Around(float value, float variation) => value * (1 + variation * (Value * 2 - 1));

    /// <summary>With a seed of its own, so that no two effects look alike.</summary>
    public static LookRandom New() => new(++lastSeed);

    /// <summary>The next effects look like the first ones did: for pictures that are compared.</summary>
    [ResetState]
    public static void Reset() => lastSeed = 0;
}
