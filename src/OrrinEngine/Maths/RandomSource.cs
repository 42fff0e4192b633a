namespace OrrinEngine;

/// <summary>A seeded random number generator. Fractions include both ends of a range, integers exclude the upper end.</summary>
public sealed class RandomSource(int seed)
{
    const int Steps = 1 << 24; // as many as a float between 0.5 and 1 can tell apart

    Random random = new(seed);

    /// <summary>A random number from 0 to 1, both included.</summary>
    public float Value => random.Next(Steps + 1) / (float)Steps;

    /// <summary>A random point inside the unit sphere, uniformly distributed.</summary>
    public Vector3 InSphere => Direction * MathF.Cbrt(Value);

    /// <summary>A random unit vector, uniformly distributed.</summary>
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

    /// <summary>A random point inside the unit circle, uniformly distributed.</summary>
    public Vector2 InCircle
    {
        get
        {
            var (sin, cos) = MathF.SinCos(Range(0, MathF.Tau));
            return new Vector2(cos, sin) * MathF.Sqrt(Value);
        }
    }

    /// <summary>A random rotation, uniformly distributed.</summary>
    public Quaternion Rotation => Mathx.FromTo(Vector3.UnitZ, Direction) * Mathx.Euler(0, 0, Range(0f, 360f));

    /// <summary>Restarts the generator with a seed.</summary>
    public void Seed(int seed) => random = new Random(seed);

    public float Range(float min, float max) => min + (max - min) * Value;

    /// <summary>A random integer from min to max - 1; min if the range is empty.</summary>
    public int Range(int min, int max) => max <= min ? min : random.Next(min, max);

    /// <summary>True with the given probability, from 0 (never) to 1 (always).</summary>
    public bool Chance(float probability) => random.NextSingle() < probability;
}
