namespace UIBinding;

/// <summary>A binding that shows one value: what all kinds of them share.</summary>
/// <typeparam name="T">What its widget is given.</typeparam>
public abstract class ValueBinding<T> : SingleBinding
{
    readonly NotifyPropertyChanged onChange;

    protected ValueBinding() => onChange = OnChange;

    /// <summary>The member it is bound to; null while that isn't found.</summary>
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

    /// <summary>The member at its path, if it is of a kind that it can show.</summary>
    protected abstract Property? FindProperty();

    /// <summary>What to show for a member, or without one.</summary>
    protected abstract T Read(Property? property);

    /// <summary>Shows a value on the widget.</summary>
    protected abstract void ApplyNewValue(T value);

    void DispatchToMainThread(T value) => MainThreadDispatcher.DispatchToMainThread(() =>
    {
        if (this.Exists()) ApplyNewValue(value);
    });
}
