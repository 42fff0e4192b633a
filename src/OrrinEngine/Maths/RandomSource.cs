namespace OrrinEngine;

/// <summary>Random numbers that repeat with their seed. Fractions include both ends, whole numbers exclude the upper.</summary>
public sealed class RandomSource(int seed)
{
    const int Steps = 1 << 24; // as many as a float between 0.5 and 1 can tell apart

    Random random = new(seed);

    /// <summary>From 0 to 1.</summary>
    public float Value => random.Next(Steps + 1) / (float)Steps;

    /// <summary>A point in the sphere of radius 1, evenly spread.</summary>
    public Vector3 InSphere => Direction * MathF.Cbrt(Value);

    /// <summary>A vector of length 1, evenly spread.</summary>
    public Vector3 Direction
    {
        get
        {
            var y = Range(-1f, 1f);
            var (sin, cos) = MathF.SinCos(Range(0, MathF.Tau));
            var radius = MathF.Sqrt(1 - y * y);
            return new Vector3(radius * cos, y, radius * sin);
        }
    }

    /// <summary>A point in the circle of radius 1, evenly spread.</summary>
    public Vector2 InCircle
    {
        get
        {
            var (sin, cos) = MathF.SinCos(Range(0, MathF.Tau));
            return new Vector2(cos, sin) * MathF.Sqrt(Value);
        }
    }

    /// <summary>A rotation, evenly spread over all.</summary>
    public Quaternion Rotation => Mathx.FromTo(Vector3.UnitZ, Direction) * Mathx.Euler(0, 0, Range(0f, 360f));

    /// <summary>Starts the row of numbers that belongs to a seed.</summary>
    public void Seed(int seed) => random = new Random(seed);

    public float Range(float min, float max) => min + (max - min) * Value;

    /// <summary>From min to max - 1; min when there is nothing in between.</summary>
    public int Range(int min, int max) => max <= min ? min : random.Next(min, max);

    /// <summary>True that often, from 0 never to 1 always.</summary>
    public bool Chance(float probability) => random.NextSingle() < probability;
}
