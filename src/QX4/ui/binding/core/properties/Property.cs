namespace UIBinding;

public delegate void NotifyPropertyChanged(bool forceChange);

/// <summary>The non-generic base of observable values.</summary>
public abstract class Property
{
    /// <summary>Raised when the value has changed. If the argument is true, bindings show it even while they are writing it themselves.</summary>
    public event NotifyPropertyChanged? OnChange;

    /// <summary>This property with its type; null if it holds another type.</summary>
    public virtual Property<T>? As<T>() => this as Property<T>;

    protected void ValueChanged(bool forceChange) => OnChange?.Invoke(forceChange);
}
