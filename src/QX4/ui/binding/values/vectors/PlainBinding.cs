namespace UIBinding;

/// <summary>Base of bindings to a value of exactly one type. Properties of other types count as missing.</summary>
public abstract class PlainBinding<T> : ValueBinding<T>
{
    /// <summary>The value to show if there is none.</summary>
    protected virtual T Fallback => default!;

    /// <summary>Finds the property. Without a model view, <see cref="BaseBinding.IsPropertyFound"/> doesn't change.</summary>
    public override void Bind()
    {
        if (GetModelView(ref Path).Exists()) base.Bind();
    }

    /// <summary>Writes the player's input to the model without updating the widget.</summary>
    protected void SetValue(T value) => WriteBack(() => (BoundProperty as Property<T>)?.SetValue(value));

    protected override Property? FindProperty() => GetModelView(ref Path).OrNull()?.FindProperty(Path, ProcessedPath)?.As<T>();

    protected override T Read(Property? property) => property is Property<T> known ? known.GetValue() : Fallback;
}
