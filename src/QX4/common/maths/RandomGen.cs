namespace Zarn;

/// <summary>Numbers that follow from a seed alone, the same for everybody who knows it.</summary>
public class RandomGen(int randomSeed)
{
    const int Range = 1000000;

    /// <summary>The last value.</summary>
    public int curValue = randomSeed % Range;

    /// <summary>How many were drawn.</summary>
    public int flag;

    public int GetNext() => curValue = (9 * curValue + flag++ + 8) % Range;

    /// <summary>Below 100; a negative seed can give negative ones.</summary>
    public int GetNext0_100() => GetNext() % 100;

    public float GetNext0_1() => GetNext0_100() * 0.01f;
}
