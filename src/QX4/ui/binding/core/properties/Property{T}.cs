namespace UIBinding;

/// <summary>A value that tells those who show it when it changes.</summary>
public class Property<T>(T value) : Property
{
    protected T Value = value;

    bool _changing;

    public Property() : this(default!) { }

    public T GetValue() => Value;

    /// <summary>True for exactly this type, not for its relatives.</summary>
    public bool IsOfType(Type type) => type == typeof(T);

    /// <summary>Stores a changed value and tells everyone. An equal one never does anything.</summary>
    /// <param name="forceChange">Also from within a handler of this very property.</param>
    public virtual void SetValue(T value, bool forceChange = false)
    {
        if (_changing && !forceChange) return;
        _changing = true;
        try
        {
            if (!IsValueDifferent(value)) return;
            Value = value;
            ValueChanged(forceChange);
        }
        finally
        {
            _changing = false;
        }
    }

    protected virtual bool IsValueDifferent(T value) => !EqualityComparer<T>.Default.Equals(Value, value);
}
