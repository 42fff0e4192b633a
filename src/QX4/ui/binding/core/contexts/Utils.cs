using System.Globalization;

namespace UIBinding;

public static class Utils
{
    /// <summary>Parses "(1,2)" or "1,2". A wrong count gives zero; an invalid number counts as 0.</summary>
    public static Vector2 StrToVector2(string? str) => Parse(str, 2) is [var x, var y] ? new Vector2(x, y) : default;

    /// <inheritdoc cref="StrToVector2"/>
    public static Vector3 StrToVector3(string? str) => Parse(str, 3) is [var x, var y, var z] ? new Vector3(x, y, z) : default;

    /// <inheritdoc cref="StrToVector2"/>
    public static Vector4 StrToVector4(string? str) => Parse(str, 4) is [var x, var y, var z, var w] ? new Vector4(x, y, z, w) : default;

    /// <summary>The nearest component on the object's ancestors, excluding the object itself.</summary>
    public static T? GetParentComponent<T>(Transform transform) where T : class =>
        transform.Parent.Exists() ? transform.Parent.GetComponentInParent<T>(includeInactive: true) : null;

    /// <summary>The object's path in the tree, for messages.</summary>
    public static string GetDisplayHierarchy(Transform? transform)
    {
        if (!transform.Exists()) return "null";
        return transform.Parent.Exists() ? $"{GetDisplayHierarchy(transform.Parent)}\\{transform.Name}" : transform.Name;
    }

    static float[]? Parse(string? text, int count)
    {
        if (string.IsNullOrEmpty(text)) return null;
        if (text[0] == '(' && text[^1] == ')') text = text.Trim('(', ')');
        var parts = text.Split(',');
        return parts.Length != count ? null : Array.ConvertAll(parts, part => float.TryParse(part, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0);
    }
}
