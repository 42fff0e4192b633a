namespace OrrinEngine;

/// <summary>Fast random numbers for visual effects. They don't use up the game's own random numbers, on which replays depend.</summary>
public struct LookRandom(int seed)
{
    static int lastSeed;

    uint state = (uint)seed * 2654435761u | 1;

    /// <summary>A random number from 0 to just below 1.</summary>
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

    /// <summary>The given value, varied at random by up to the given share.</summary>
    public float Around(float value, float variation) => value * (1 + variation * (Value * 2 - 1));

    /// <summary>Creates a generator with its own seed, so that no two effects look alike.</summary>
    public static LookRandom New() => new(++lastSeed);

    /// <summary>Restarts the seeds, so that the next effects look like the first ones. Used for pictures that are compared.</summary>
    [ResetState]
    public static void Reset() => lastSeed = 0;
}
