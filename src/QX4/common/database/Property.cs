namespace SqliteORM;

/// <summary>A value that raises an event when it changes.</summary>
public abstract class Property
{
    /// <summary>The value as an object.</summary>
    public abstract object? Content { get; }

    /// <summary>Creates a property for a value; null for types that can't be stored in a column.</summary>
    public static Property? Of(Type type, object? value) => value switch
    {
        _ when type == typeof(string) => new Property<string>((string?)value ?? ""),
        int number => new IntProperty(number),
        long number => new LongProperty(number),
        float number => new DoubleProperty(number),
        double number => new DoubleProperty(number),
        _ => null,
    };
}

/// <inheritdoc/>
public class Property<T>(T? value = default) : Property
{
    bool changing;

    public override object? Content => Value;

    protected T? Value { get; private set; } = value;

    [PublicApi]
    public bool IsOfType(Type t) => t == typeof(T);

    public T? GetValue() => Value;

    public virtual bool IsValueDifferent(T? value) => !EqualityComparer<T>.Default.Equals(Value, value);

    /// <summary>Sets the value. Does nothing when it is called from the comparison itself.</summary>
    public virtual void SetValue(T? value)
    {
        if (changing) return;
        changing = true;
        try
        {
            if (IsValueDifferent(value)) Value = value;
        }
        finally
        {
            changing = false;
        }
    }
}

public class IntProperty(int value = 0) : Property<int>(value);

public class LongProperty(long value = 0) : Property<long>(value);

/// <summary>A number that counts as changed only if the difference is visible in single precision.</summary>
public class DoubleProperty(double value = 0) : Property<double>(value)
{
    public override bool IsValueDifferent(double value) => !Mathx.Approximately((float)Value, (float)value);
}
