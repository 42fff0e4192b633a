using System.Globalization;

namespace WorldMap;

/// <summary>Numbers as the exported Lua tables write them: at most seven digits, with commas between.</summary>
static class LuaText
{
    public static string Of(Vector2 value, string separator = ",") => Join(separator, value.X, value.Y);

    public static string Of(Vector3 value) => Join(",", value.X, value.Y, value.Z);

    public static string Of(Rect value) => Join(",", value.Min.X, value.Min.Y, value.Width, value.Height);

    static string Join(string separator, params ReadOnlySpan<float> values) =>
        string.Join(separator, values.ToArray().Select(value => value.ToString("G7", CultureInfo.InvariantCulture)));
}
