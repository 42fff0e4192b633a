using System.Globalization;

namespace OrrinEngine;

/// <summary>The interface's named colours, from the asset "ui_palette". A template can use a name in place of hex text.</summary>
public sealed class Palette : DataAsset
{
    const string Key = "ui_palette";

    [Stored] public Dictionary<string, Color> Colors = [];

    /// <summary>The colour with the given name. Two hexadecimal digits after a slash replace its opacity: "accent/70".</summary>
    /// <exception cref="FormatException">The palette has no such colour.</exception>
    public static Color Get(string name) =>
        TryGet(name, out var color) ? color : throw new FormatException($"\"{name}\" is neither a colour like #FF8000 nor a name in {Key}.");

    static bool TryGet(string name, out Color color)
    {
        color = default;
        var parts = name.Split('/', 2);
        if (!Assets.Has(Key) || Assets.Load<Palette>(Key).Asset.OrNull()?.Colors.TryGetValue(parts[0], out color) != true) return false;
        if (parts.Length == 1) return true;
        if (parts[1].Length != 2 || !byte.TryParse(parts[1], NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var alpha)) return false;
        color.A = alpha / 255f;
        return true;
    }
}
