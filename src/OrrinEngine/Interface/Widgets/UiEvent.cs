namespace OrrinEngine;

/// <summary>An event of a widget without a value.</summary>
public sealed class UiEvent
{
    Action? listeners;

    /// <summary>Listeners from the template. Code that clears the run-time listeners leaves them alone.</summary>
    [Stored] public List<PlacedListener> Placed { get; private set; } = [];

    public void AddListener(Action listener) => listeners += listener;

    public void RemoveListener(Action listener) => listeners -= listener;

    /// <summary>Removes those added at run time.</summary>
    public void RemoveAllListeners() => listeners = null;

    /// <summary>Calls all, those of the template first. A failing one is logged and the others go on.</summary>
    public void Raise()
    {
        var current = listeners;
        for (var i = 0; i < Placed.Count; i++) Placed[i].Call(null);
        foreach (var listener in Delegate.EnumerateInvocationList(current)) Callback.Run(listener);
    }
}
