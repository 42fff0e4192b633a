namespace Zarn;

/// <summary>A deterministic random generator: the same seed gives the same numbers on every machine.</summary>
public class RandomGen(int randomSeed)
{
    const int Range = 1000000;

    /// <summary>The last number.</summary>
    public int curValue = randomSeed % Range;

    /// <summary>How many numbers were drawn.</summary>
    public int flag;

    public int GetNext() => curValue = (9 * curValue + flag++ + 8) % Range;

    /// <summary>The next number modulo 100; negative seeds can give negative results.</summary>
    public int GetNext0_100() => GetNext() % 100;

    public float GetNext0_1() => GetNext0_100() * 0.01f;
}
