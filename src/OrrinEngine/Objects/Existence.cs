using System.Diagnostics.CodeAnalysis;

namespace OrrinEngine;

public static class Existence
{
    /// <summary>True unless the reference is null or its object has been destroyed.</summary>
    public static bool Exists([NotNullWhen(true)] this object? reference) =>
        reference is EngineObject engineObject ? !engineObject.IsGone : reference != null;

    /// <inheritdoc cref="Exists(object?)"/>
    public static bool Exists([NotNullWhen(true)] this EngineObject? reference) => reference is not null && !reference.IsGone;

    /// <summary>The reference itself, or null when its object has been destroyed: for <c>??</c> and the like.</summary>
    public static T? OrNull<T>(this T? reference) where T : class => reference.Exists() ? reference : null;
}
