namespace UIBinding;

/// <summary>Shows a value of exactly one type; members of other types count as missing.</summary>
public abstract class PlainBinding<T> : ValueBinding<T>
{
    /// <summary>What is shown without a value.</summary>
    protected virtual T Fallback => default!;

    /// <summary>Without a model view it leaves <see cref="BaseBinding.IsPropertyFound"/> as it was.</summary>
    public override void Bind()
    {
        if (GetModelView(ref Path).Exists()) base.Bind();
    }

    /// <summary>Writes what the player has chosen, without showing it again.</summary>
    protected void SetValue(T value) => WriteBack(() => (BoundProperty as Property<T>)?.SetValue(value));

    protected override Property? FindProperty() => GetModelView(ref Path).OrNull()?.FindProperty(Path, ProcessedPath)?.As<T>();

    protected override T Read(Property? property) => property is Property<T> known ? known.GetValue() : Fallback;
}
