/// <summary>Reports mistakes that lenient readers have passed over. In the game nobody listens; the content check does.</summary>
static class Lenient
{
    [KeptState("Whoever listens also stops listening.")]
    public static event Action<string>? Forgave;

    public static void Forgive(string mistake) => Forgave?.Invoke(mistake);

    /// <summary>Returns a fallback for a value of the wrong kind and reports the mistake. Missing and empty values aren't reported.</summary>
    public static T Instead<T>(object? value, string wanted, T fallback)
    {
        if (Forgave != null && value is not (null or "")) Forgave($"{Json.Write(value)} is no {wanted}.");
        return fallback;
    }

    /// <inheritdoc cref="Instead"/>
    public static T InsteadOfNumber<T>(object? value, T fallback) => Instead(value, fallback is float or double ? "number" : "whole number", fallback);

    /// <summary>The value as a JSON object; null if it is none.</summary>
    public static Dictionary<string, object?>? Object(object? value) =>
        value as Dictionary<string, object?> ?? Instead<Dictionary<string, object?>?>(value, "JSON object", null);

    /// <summary>The value as a JSON array; null if it is none.</summary>
    public static List<object?>? List(object? value) => value as List<object?> ?? Instead<List<object?>?>(value, "list", null);
}
