namespace OrrinEngine;

/// <summary>A widget's event with its new value.</summary>
public class UiEvent<T>
{
    Action<T>? listeners;

    /// <summary>Listeners from the template. <see cref="RemoveAllListeners"/> keeps them.</summary>
    [Stored] public List<PlacedListener> Placed { get; private set; } = [];

    public void AddListener(Action<T> listener) => listeners += listener;

    public void RemoveListener(Action<T> listener) => listeners -= listener;

    /// <summary>Removes all listeners that were added at run time.</summary>
    public void RemoveAllListeners() => listeners = null;

    /// <summary>Calls all listeners, the template's first. An exception is logged, and the others still run.</summary>
    public void Raise(T value)
    {
        var current = listeners;
        for (var i = 0; i < Placed.Count; i++) Placed[i].Call(value);
        foreach (var listener in Delegate.EnumerateInvocationList(current))
        {
            try
            {
                listener(value);
            }
            catch (Exception error)
            {
                Log.Exception(error);
            }
        }
    }
}
