using System.Globalization;

namespace Zarn;

/// <summary>Formats numbers, colours and sprite names for the interface.</summary>
public static class UIDataUtils
{
    /// <summary>Factor from colour components of 0 to 255 to 0 to 1, approximately 1/255.</summary>
    public static float CX => 0.00392f;

    /// <summary>Formats a number with at most one decimal.</summary>
    public static string FormatFloat_D1(float _val) => Format(_val, "0.#");

    /// <summary>Formats a number with at most two decimals.</summary>
    [PublicApi]
    public static string FormatFloat_D2(float _val) => Format(_val, "0.##");

    public static Color ConvertColor(float r, float g, float b, float a) => new Color(r, g, b, a) * CX;

    public static string GetAvatarSprite(string id) => $"Avatar_{id}";

    public static string GetBadgeIcon(int badgeId) => $"Badge_{badgeId}";

    /// <summary>
    /// The sprites of a season division. There are six tiers of five divisions, which count down within each tier, and a last one without a front
    /// sprite. Names are empty if there is no sprite.
    /// </summary>
    public static void GetSeasonDivisionImage(int division, out string backIconName, out string frontIconName)
    {
        var (tier, step) = ((division - 1) / 5 + 1, 5 - (division - 1) % 5);
        (backIconName, frontIconName) = division switch
        {
            < 1 => ("", ""),
            <= 30 => ($"D{tier}_D", $"D{tier}_{step}"),
            _ => ("D7_D", ""),
        };
    }

    /// <summary>A negative value that rounds to zero loses its sign.</summary>
    static string Format(float value, string format) => value.ToString(format, CultureInfo.InvariantCulture) is var text and not "-0" ? text : "0";
}
