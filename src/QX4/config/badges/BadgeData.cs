using System.Globalization;

namespace Zarn;

/// <summary>A badge on a plane. Its text form "12@51_2_90_1" holds badge, effect, scale, rotation and whether it is mirrored.</summary>
public struct BadgeData
{
    const int LargestScale = 3;

    /// <summary>The badge's id; 0 for none.</summary>
    public int badgeId;

    /// <summary>The <see cref="ParameterType"/> that the badge changes, as a number.</summary>
    public int effectId;

    /// <summary>The size of the effect, which is looked up when the text is parsed.</summary>
    public float effectValue;

    int scale;

    /// <summary>Rotation in degrees.</summary>
    public int euler;
    public bool flip;

    /// <summary>Scale, limited to 1 to 3.</summary>
    public int Scale { readonly get => Math.Clamp(scale, 1, LargestScale); set => scale = value; }

    /// <summary>Parses the text form. Invalid numbers count as 0.</summary>
    public static BadgeData FromString(string? text)
    {
        var badge = new BadgeData();
        if (string.IsNullOrEmpty(text)) return badge;

        var parts = text.Split('@');
        badge.badgeId = Number(parts, 0);
        if (parts.Length < 2) return badge;

        var details = parts[1].Split('_');
        badge.effectId = Number(details, 0);
        if (badge.effectId != 0)
            badge.effectValue = CfgDataCollection.GetBadgeAttrCfgData()
                .GetAttrValue(badge.badgeId, (ParameterType)badge.effectId, CfgDataCollection.GetBadgeCfgData());

        badge.scale = Number(details, 1);
        badge.euler = Number(details, 2);
        badge.flip = Number(details, 3) > 0;
        return badge;
    }

    public override readonly string ToString() => $"{badgeId}@{effectId}_{scale}_{euler}_{(flip ? 1 : 0)}";

    static int Number(string[] parts, int place) =>
        place < parts.Length && int.TryParse(parts[place], CultureInfo.InvariantCulture, out var number) ? number : 0;
}
