namespace Zarn;

/// <summary>A range of integers. If the limits are reversed, both become the upper one.</summary>
[PublicApi]
public struct IntThreshold
{
    public int Min;
    public int Max;

    public IntThreshold(int min, int max)
    {
        (Min, Max) = (min, max);
        Validate();
    }

    /// <summary>Parses "min,max", with any separator.</summary>
    public IntThreshold(string s, char separator = ',')
    {
        (Min, Max) = ThresholdText.Read<int>(s, separator);
        Validate();
    }

    public void Validate() => Min = Math.Min(Min, Max);

    /// <summary>A random number in the range. The upper limit is excluded unless both limits are equal.</summary>
    [PublicApi]
    public readonly int Random() => Rng.Range(Min, Max);

    [PublicApi]
    public readonly bool InRange(float v) => v >= Min && v <= Max;

    public readonly float Clamp(float v) => v < Min ? Min : v > Max ? Max : v;

    /// <summary>The position of a value in the range: 0 at the lower limit, 1 at the upper one. It is not clamped.</summary>
    public readonly float Progress(float v) => (v - Min) / (Max - Min);

    public readonly float Progress01(float v) => v >= Max ? 1 : v <= Min ? 0 : Progress(v);

    public override readonly string ToString() => ToString("({0},{1})");

    public readonly string ToString(string format) => ThresholdText.Write(format, Min, Max);
}
