namespace UIBinding;

/// <summary>Shows a value of any one type and can write it back.</summary>
public abstract class GenericBinding<T> : ValueBinding<T>
{
    /// <summary>The model's value; empty without one.</summary>
    protected T GetValue() => Read(BoundProperty);

    /// <summary>Writes what the player has entered, without showing it again.</summary>
    protected void SetValue(T val) => WriteBack(() => (BoundProperty as Property<T>)?.SetValue(val));

    protected override Property? FindProperty() => FillProperty<Property<T>>(ref Path, ProcessedPath);

    protected override T Read(Property? property) => property is Property<T> known ? known.GetValue() : default!;
}
