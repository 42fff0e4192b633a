namespace UIBinding;

public delegate void NotifyPropertyChanged(bool forceChange);

/// <summary>A value that bindings can watch, whatever its type.</summary>
public abstract class Property
{
    /// <summary>The value has changed. "True" asks bindings to show it even while they write it themselves.</summary>
    public event NotifyPropertyChanged? OnChange;

    /// <summary>This property as one of a type; null when it holds another.</summary>
    public virtual Property<T>? As<T>() => this as Property<T>;

    protected void ValueChanged(bool forceChange) => OnChange?.Invoke(forceChange);
}
