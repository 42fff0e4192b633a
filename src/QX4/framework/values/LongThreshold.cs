namespace Zarn;

/// <summary>A range of 64-bit integers. If the limits are reversed, both become the upper one.</summary>
[PublicApi]
public struct LongThreshold
{
    public long Min;
    public long Max;

    public LongThreshold(long min, long max)
    {
        (Min, Max) = (min, max);
        Validate();
    }

    /// <summary>Parses "min,max", with any separator.</summary>
    public LongThreshold(string s, char separator = ',')
    {
        (Min, Max) = ThresholdText.Read<long>(s, separator);
        Validate();
    }

    public void Validate() => Min = Math.Min(Min, Max);

    [PublicApi]
    public readonly bool InRange(float v) => v >= Min && v <= Max;

    [PublicApi]
    public readonly float Clamp(float v) => v < Min ? Min : v > Max ? Max : v;

    /// <summary>The position of a value in the range: 0 at the lower limit, 1 at the upper one. It is not clamped.</summary>
    public readonly float Progress(float v) => (v - Min) / (Max - Min);

    [PublicApi]
    public readonly float Progress01(float v) => v >= Max ? 1 : v <= Min ? 0 : Progress(v);

    public override readonly string ToString() => ToString("({0},{1})");

    public readonly string ToString(string format) => ThresholdText.Write(format, Min, Max);
}
