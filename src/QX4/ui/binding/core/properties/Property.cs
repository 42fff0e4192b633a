namespace UIBinding;

public delegate void NotifyPropertyChanged(bool forceChange);

/// <summary>A value that bindings can watch, whatever its type.</summary>
public abstract class Property
{
    /// <summary>The value has changed. "True" asks bindings to show it even while they write it themselves.</summary>
    public event NotifyPropertyChanged? OnChange;

    protected void ValueChanged(bool forceChange) => OnChange?.Invoke(forceChange);
}
