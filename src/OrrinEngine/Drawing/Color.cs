using System.Globalization;
using System.Runtime.CompilerServices;

namespace OrrinEngine;

/// <summary>A colour with alpha, from 0 to 1. Values above 1 are brighter than the screen can show.</summary>
public record struct Color(float R, float G, float B, float A = 1)
{
    public static Color White => new(1, 1, 1);

    public static Color Black => new(0, 0, 0);

    public static Color Clear => default;

    public static Color Gray => new(0.5f, 0.5f, 0.5f);

    public static Color Red => new(1, 0, 0);

    public static Color Green => new(0, 1, 0);

    public static Color Blue => new(0, 0, 1);

    public static Color Yellow => new(1, 1, 0);

    public static Color Cyan => new(0, 1, 1);

    public static Color Magenta => new(1, 0, 1);

    public static Color operator *(Color a, Color b) => (Color)((Vector4)a * b);

    public static Color operator *(Color c, float factor) => (Color)((Vector4)c * factor);

    public static Color operator +(Color a, Color b) => (Color)((Vector4)a + b);

    public static implicit operator Vector4(Color c) => Unsafe.BitCast<Color, Vector4>(c);

    public static explicit operator Color(Vector4 v) => Unsafe.BitCast<Vector4, Color>(v);

    public static Color Lerp(Color a, Color b, float share) => (Color)Vector4.Lerp(a, b, Math.Clamp(share, 0, 1));

    public readonly Color WithAlpha(float alpha) => this with { A = alpha };

    /// <summary>Reads #RGB, #RGBA, #RRGGBB or #RRGGBBAA; the # may be missing.</summary>
    public static bool TryParse(string? text, out Color color) => TryParse(text.AsSpan(), out color);

    /// <inheritdoc cref="TryParse(string?, out Color)"/>
    public static bool TryParse(ReadOnlySpan<char> text, out Color color)
    {
        color = default;
        var digits = text.TrimStart('#');
        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var value)) return false;
        Color32? parsed = digits.Length switch
        {
            3 => new Color32(Wide(value >> 8), Wide(value >> 4), Wide(value)),
            4 => new Color32(Wide(value >> 12), Wide(value >> 8), Wide(value >> 4), Wide(value)),
            6 => new Color32((byte)(value >> 16), (byte)(value >> 8), (byte)value),
            8 => new Color32((byte)(value >> 24), (byte)(value >> 16), (byte)(value >> 8), (byte)value),
            _ => null,
        };
        color = parsed ?? default;
        return parsed.HasValue;

        static byte Wide(uint digit) => (byte)((digit & 15) * 17);
    }

    /// <summary>Parses hexadecimal text; throws when it is invalid.</summary>
    public static Color Parse(string text) =>
        TryParse(text, out var color) ? color : throw new FormatException($"\"{text}\" is no colour like #FF8000.");

    /// <summary>Eight hex digits, red first, without #.</summary>
    public readonly string ToHex()
    {
        Color32 c = this;
        return $"{c.R:X2}{c.G:X2}{c.B:X2}{c.A:X2}";
    }

    /// <summary>Converts hue, saturation and value, each from 0 to 1.</summary>
    public static Color FromHsv(float hue, float saturation, float value)
    {
        return new Color(Part(5), Part(3), Part(1));

        float Part(float offset)
        {
            var k = (offset + hue * 6) % 6;
            return value - value * saturation * Math.Clamp(Math.Min(k, 4 - k), 0, 1);
        }
    }

    public readonly Vector3 ToHsv()
    {
        var max = Math.Max(R, Math.Max(G, B));
        var range = max - Math.Min(R, Math.Min(G, B));
        if (range == 0) return new Vector3(0, 0, max);
        var hue = max == R ? (G - B) / range : max == G ? 2 + (B - R) / range : 4 + (R - G) / range;
        return new Vector3((hue / 6 + 1) % 1, range / max, max);
    }
}
