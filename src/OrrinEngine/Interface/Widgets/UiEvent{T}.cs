namespace OrrinEngine;

/// <summary>An event of a widget that brings its new value.</summary>
public class UiEvent<T>
{
    Action<T>? listeners;

    /// <summary>Listeners from the template. Code that clears the run-time listeners leaves them alone.</summary>
    [Stored] public List<PlacedListener> Placed { get; private set; } = [];

    public void AddListener(Action<T> listener) => listeners += listener;

    public void RemoveListener(Action<T> listener) => listeners -= listener;

    /// <summary>Removes those added at run time.</summary>
    public void RemoveAllListeners() => listeners = null;

    /// <summary>Calls all, those of the template first. A failing one is logged and the others go on.</summary>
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
