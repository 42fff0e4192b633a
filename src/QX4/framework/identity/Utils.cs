using System.Text.RegularExpressions;

namespace Zarn.GameFramework;

public static partial class Utils
{
    /// <summary>Compares two versions. Negative if the first one is older, positive if it is newer.</summary>
    /// <exception cref="ArgumentException">A text is not three numbers with dots between.</exception>
    public static int VersionCompare(string first, string second) => Parse(first).CompareTo(Parse(second));

    /// <inheritdoc cref="VersionCompare"/>
    [PublicApi]
    public static bool BeforeVersion(string first, string second) => VersionCompare(first, second) < 0;

    /// <inheritdoc cref="VersionCompare"/>
    [PublicApi]
    public static bool AfterVersion(string first, string second) => VersionCompare(first, second) > 0;

    static (BigInteger, BigInteger, BigInteger) Parse(string text) =>
        ThreeNumbers().IsMatch(text) && Array.ConvertAll(text.Split('.'), BigInteger.Parse) is [var major, var minor, var patch]
            ? (major, minor, patch)
            : throw new ArgumentException("version format not correct");

    [GeneratedRegex(@"\A[0-9]+\.[0-9]+\.[0-9]+\z")]
    private static partial Regex ThreeNumbers();
}
