namespace Zarn;

/// <summary>A range of whole numbers. A reversed pair shrinks to its upper end.</summary>
public struct IntThreshold
{
    public int Min;
    public int Max;

    public IntThreshold(int min, int max)
    {
        (Min, Max) = (min, max);
        Validate();
    }

    /// <summary>Reads "min,max" or with another separator, which must be there.</summary>
    public IntThreshold(string s, char separator = ',')
    {
        (Min, Max) = ThresholdText.Read<int>(s, separator);
        Validate();
    }

    public void Validate() => Min = Math.Min(Min, Max);

    /// <summary>Never the upper end, unless both are the same.</summary>
    public readonly int Random() => Rng.Range(Min, Max);

    public readonly bool InRange(float v) => v >= Min && v <= Max;

    public readonly float Clamp(float v) => v < Min ? Min : v > Max ? Max : v;

    /// <summary>0 at the lower end, 1 at the upper; goes on outside.</summary>
    public readonly float Progress(float v) => (v - Min) / (Max - Min);

    public readonly float Progress01(float v) => v >= Max ? 1 : v <= Min ? 0 : Progress(v);

    public override readonly string ToString() => ToString("({0},{1})");

    public readonly string ToString(string format) => ThresholdText.Write(format, Min, Max);
}
