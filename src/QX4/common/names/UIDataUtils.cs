using System.Globalization;

namespace Zarn;

/// <summary>Numbers, colours and sprite names as the interface wants them.</summary>
public static class UIDataUtils
{
    /// <summary>From components up to 255 to shares of 1, nearly.</summary>
    public static float CX => 0.00392f;

    /// <summary>At most one decimal.</summary>
    public static string FormatFloat_D1(float _val) => Format(_val, "0.#");

    /// <summary>At most two decimals.</summary>
    public static string FormatFloat_D2(float _val) => Format(_val, "0.##");

    public static Color ConvertColor(float r, float g, float b, float a) => new Color(r, g, b, a) * CX;

    public static string GetAvatarSprite(string id) => $"Avatar_{id}";

    public static string GetBadgeIcon(int badgeId) => $"Badge_{badgeId}";

    /// <summary>Six tiers of five divisions, counted down within each tier; then one without a front. Empty names for none.</summary>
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
