namespace OrrinEngine;

/// <summary>A widget's event without a value.</summary>
public sealed class UiEvent
{
    Action? listeners;

    /// <summary>Listeners from the template. <see cref="RemoveAllListeners"/> keeps them.</summary>
    [Stored] public List<PlacedListener> Placed { get; private set; } = [];

    public void AddListener(Action listener) => listeners += listener;

    public void RemoveListener(Action listener) => listeners -= listener;

    /// <summary>Removes all listeners that were added at run time.</summary>
    public void RemoveAllListeners() => listeners = null;

    /// <summary>Calls all listeners, the template's first. An exception is logged, and the others still run.</summary>
    public void Raise()
    {
        var current = listeners;
        for (var i = 0; i < Placed.Count; i++) Placed[i].Call(null);
        foreach (var listener in Delegate.EnumerateInvocationList(current)) Callback.Run(listener);
    }
}
