namespace Zarn;

/// <summary>A range of numbers with both limits included. If the limits are reversed, both become the upper one.</summary>
public struct Threshold
{
    public float Min;
    public float Max;

    public Threshold(float min, float max)
    {
        (Min, Max) = (min, max);
        Validate();
    }

    /// <summary>Parses "(min,max)". Anything but two numbers gives the range 0 to 0.</summary>
    public Threshold(string str) : this(ValueText.ToVector2(NotEmpty(str))) { }

    /// <summary>Parses "min,max", with any separator.</summary>
    public Threshold(string s, char separator)
    {
        (Min, Max) = ThresholdText.Read<float>(s, separator);
        Validate();
    }

    Threshold(Vector2 pair) : this(pair.X, pair.Y) { }

    public static implicit operator Threshold(Vector2 pair) => new(pair);

    public void Validate() => Min = Min > Max ? Max : Min;

    [PublicApi]
    public readonly float Random() => Rng.Range(Min, Max);

    [PublicApi]
    public readonly bool InRange(float v) => v >= Min && v <= Max;

    public readonly float Clamp(float v) => v < Min ? Min : v > Max ? Max : v;

    /// <summary>The position of a value in the range: 0 at the lower limit, 1 at the upper one. It is not clamped.</summary>
    public readonly float Progress(float v) => (v - Min) / (Max - Min);

    [PublicApi]
    public readonly float Progress01(float v) => v >= Max ? 1 : v <= Min ? 0 : Progress(v);

    public override readonly string ToString() => ToString("({0:F4},{1:F4})");

    public readonly string ToString(string format) => ThresholdText.Write(format, Min, Max);

    static string NotEmpty(string str)
    {
        ArgumentException.ThrowIfNullOrEmpty(str);
        return str;
    }
}
