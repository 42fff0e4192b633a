/*
 * Finds two typed properties in Bind and observes both, so a change of either one passes both
 * current values to ApplyNewValue. Derived classes implement only that method to show them. Unbind
 * has to run before the next Bind, or the old handlers would stay attached.
 */
namespace UIBinding;

/// <summary>Base of bindings that show two values together.</summary>
public abstract class GenericBinding<T, V> : BaseBinding
{
    [Stored] public string Path1 = "";
    [Stored] public string ProcessedPath1 = "";
    [Stored] public string Path2 = "";
    [Stored] public string ProcessedPath2 = "";

    Property<T>? property1;
    Property<V>? property2;

    public override void Bind()
    {
        property1 = FillProperty<Property<T>>(ref Path1, ProcessedPath1);
        // Once Path1 has found a model view, Path2 starts there too, because GetModelView keeps
        // it.
        property2 = FillProperty<Property<V>>(ref Path2, ProcessedPath2);
        if (property1 != null) property1.OnChange += OnChange;
        if (property2 != null) property2.OnChange += OnChange;
        // Both are required, though one found alone is still observed until Unbind.
        IsPropertyFound = property1 != null && property2 != null;
    }

    public override void Unbind()
    {
        if (property1 != null) property1.OnChange -= OnChange;
        if (property2 != null) property2.OnChange -= OnChange;
        (property1, property2) = (null, null);
    }

    public override void OnChange(bool forceChange)
    {
        if (IgnoreChanges && !forceChange) return;
        // Read now, on the calling thread, so a delayed call shows the values of this change.
        var (value1, value2) = (GetValue1(), GetValue2());
        MainThreadDispatcher.DispatchToMainThread(() =>
        {
            // The binding may have been destroyed before a posted call runs.
            if (this.Exists()) ApplyNewValue(value1, value2);
        });
    }

    protected T GetValue1() => property1 == null ? default! : property1.GetValue();

    protected V GetValue2() => property2 == null ? default! : property2.GetValue();

    protected abstract void ApplyNewValue(T val1, V val2);

    protected override void OnValidate()
    {
        ValidatePath(ref Path1, ref ProcessedPath1, "Path1");
        ValidatePath(ref Path2, ref ProcessedPath2, "Path2");
    }
}
