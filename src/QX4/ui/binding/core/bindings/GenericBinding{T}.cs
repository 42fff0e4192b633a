namespace UIBinding;

/// <summary>Base of bindings that show a value of one type and can write it back.</summary>
public abstract class GenericBinding<T> : ValueBinding<T>
{
    /// <summary>The model's value; the type's default if there is none.</summary>
    protected T GetValue() => Read(BoundProperty);

    /// <summary>Writes the player's input to the model without updating the widget.</summary>
    protected void SetValue(T val) => WriteBack(() => (BoundProperty as Property<T>)?.SetValue(val));

    protected override Property? FindProperty() => FillProperty<Property<T>>(ref Path, ProcessedPath);

    protected override T Read(Property? property) => property is Property<T> known ? known.GetValue() : default!;
}
