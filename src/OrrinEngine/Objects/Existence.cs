using System.Diagnostics.CodeAnalysis;

namespace OrrinEngine;

public static class Existence
{
    /// <summary>True unless the reference is null or its object was destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this object? reference) =>
        reference is EngineObject engineObject ? !engineObject.IsGone : reference != null;

    /// <inheritdoc cref="Exists(object?)"/>
    public static bool Exists([NotNullWhen(true)] this EngineObject? reference) => reference is not null && !reference.IsGone;

    /// <summary>The reference itself, or null if its object was destroyed. Use it with <c>?.</c> and <c>??</c>.</summary>
    public static T? OrNull<T>(this T? reference) where T : class => reference.Exists() ? reference : null;
}
