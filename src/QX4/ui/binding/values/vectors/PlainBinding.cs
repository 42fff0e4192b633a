namespace UIBinding;

/// <summary>Shows a value of exactly one type; members of other types count as missing.</summary>
public abstract class PlainBinding<T> : ValueBinding<T>
{
    /// <summary>What is shown without a value.</summary>
    protected virtual T Fallback => default!;

    /// <summary>Writes what the player has chosen, without showing it again.</summary>
    protected void SetValue(T value) => WriteBack(() => (BoundProperty as Property<T>)?.SetValue(value));

    protected override Property? FindProperty() => GetModelView(ref Path).OrNull()?.FindProperty(Path, ProcessedPath) as Property<T>;

    protected override T Read(Property? property) => property is Property<T> known ? known.GetValue() : Fallback;
}
