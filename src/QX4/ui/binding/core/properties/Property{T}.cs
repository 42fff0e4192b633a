namespace UIBinding;

/// <summary>An observable value.</summary>
public class Property<T>(T value) : Property
{
    protected T Value = value;

    bool changing;

    public Property() : this(default!) { }

    public T GetValue() => Value;

    /// <summary>True for exactly this type, not for base or derived types.</summary>
    public bool IsOfType(Type type) => type == typeof(T);

    /// <summary>Stores a value and notifies all observers. Does nothing if it is equal to the present one.</summary>
    /// <param name="forceChange">True also allows the call from an observer of this property.</param>
    public virtual void SetValue(T value, bool forceChange = false)
    {
        if (changing && !forceChange) return;
        changing = true;
        try
        {
            if (!IsValueDifferent(value)) return;
            Value = value;
            ValueChanged(forceChange);
        }
        finally
        {
            changing = false;
        }
    }

    protected virtual bool IsValueDifferent(T value) => !EqualityComparer<T>.Default.Equals(Value, value);
}
