using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Zarn;

public static partial class Utils
{
    /// <summary>Probability of bad weather, in percent.</summary>
    public static int NewWeatherProbability;

    /// <summary>True if a position is inside the camera's picture, excluding its border, and not beyond the far plane.</summary>
    public static bool IsObjInCameraView(Transform? tag, Camera? cam)
    {
        if (!tag.Exists() || !cam.Exists()) return false;
        var point = cam.WorldToViewportPoint(tag.Position);
        return point.X is > 0 and < 1 && point.Y is > 0 and < 1 && point.Z > 0 && point.Z < cam.Far;
    }

    /// <summary>Replaces character entities such as &amp;#20013; with their characters.</summary>
    [PublicApi]
    public static string GetAsciiString(string asciiCode) => Entity().Replace(asciiCode, static match =>
        Rune.TryCreate(int.Parse(match.Groups[1].ValueSpan, CultureInfo.InvariantCulture), out var character) ? character.ToString() : match.Value);

    /// <summary>Converts "50 %" to 0.5, rounded to hundredths. A text without % gives 0.</summary>
    /// <exception cref="FormatException">What stands before the % is no number.</exception>
    [PublicApi]
    public static float PercentStrToFloat(string str)
    {
        if (!str.Contains('%')) return 0;
        var percent = float.Parse(str.Replace("%", "").Replace(" ", ""), CultureInfo.InvariantCulture);
        return (float)Math.Round((double)(percent * 0.01f), 2);
    }

    /// <summary>Draws the weather: 1 for bad weather, which only some maps have.</summary>
    [PublicApi]
    public static int CalcWeatherId(TerrainName terrainName) =>
        terrainName is TerrainName.HL or TerrainName.XS && Rng.Range(0, 101) <= NewWeatherProbability ? 1 : 0;

    public static void QuitGame() => Engine.Quit();

    [GeneratedRegex("&#([0-9]{1,7});")]
    private static partial Regex Entity();

    static Utils() => Reset();

    [ResetState]
    static void Reset() => NewWeatherProbability = 30;
}
