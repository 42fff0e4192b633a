namespace UIBinding;

/// <summary>Base of bindings that show one value.</summary>
/// <typeparam name="T">What its widget is given.</typeparam>
public abstract class ValueBinding<T> : SingleBinding
{
    readonly NotifyPropertyChanged onChange;

    protected ValueBinding() => onChange = OnChange;

    /// <summary>The bound property; null if it wasn't found.</summary>
    protected Property? BoundProperty { get; private set; }

    public override void Bind()
    {
        BoundProperty = FindProperty();
        if (BoundProperty != null) BoundProperty.OnChange += onChange;
        IsPropertyFound = BoundProperty != null;
    }

    public override void Unbind()
    {
        if (BoundProperty != null) BoundProperty.OnChange -= onChange;
        BoundProperty = null;
    }

    public override void OnChange(bool forceChange)
    {
        if (IgnoreChanges && !forceChange) return;
        var value = Read(BoundProperty);
        if (NeedDispatchToMainThread) DispatchToMainThread(value);
        else ApplyNewValue(value);
    }

    /// <summary>Finds the property at the path, if the binding can show its type.</summary>
    protected abstract Property? FindProperty();

    /// <summary>The value to show for a property, or if there is none.</summary>
    protected abstract T Read(Property? property);

    /// <summary>Shows a value in the widget.</summary>
    protected abstract void ApplyNewValue(T value);

    void DispatchToMainThread(T value) => MainThreadDispatcher.DispatchToMainThread(() =>
    {
        if (this.Exists()) ApplyNewValue(value);
    });
}
