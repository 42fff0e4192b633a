using System.Globalization;

namespace Zarn;

/// <summary>A badge as a plane carries it. Its text is "12@51_2_90_1": badge, effect, scale, rotation and whether it is mirrored.</summary>
public struct BadgeData
{
    const int LargestScale = 3;

    /// <summary>0 for none.</summary>
    public int badgeId;

    /// <summary>The number of a <see cref="ParameterType"/>.</summary>
    public int effectId;

    /// <summary>Looked up when the text is read.</summary>
    public float effectValue;

    int scale;

    /// <summary>Degrees.</summary>
    public int euler;
    public bool flip;

    /// <summary>From 1 to 3, whatever was set.</summary>
    public int Scale { readonly get => Math.Clamp(scale, 1, LargestScale); set => scale = value; }

    /// <summary>A value that can't be read counts as 0.</summary>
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
