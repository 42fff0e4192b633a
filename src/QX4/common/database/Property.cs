namespace SqliteORM;

/// <summary>A value that notices changes.</summary>
public abstract class Property
{
    /// <summary>The value whatever its type.</summary>
    public abstract object? Content { get; }

    /// <summary>Null for types that no column can hold.</summary>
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
    bool _changing;

    public override object? Content => Value;

    protected T? Value { get; private set; } = value;

    public bool IsOfType(Type t) => t == typeof(T);

    public T? GetValue() => Value;

    public virtual bool IsValueDifferent(T? value) => !EqualityComparer<T>.Default.Equals(Value, value);

    /// <summary>Does nothing when called by the comparison itself.</summary>
    public virtual void SetValue(T? value)
    {
        if (_changing) return;
        _changing = true;
        try
        {
            if (IsValueDifferent(value)) Value = value;
        }
        finally
        {
            _changing = false;
        }
    }
}

public class IntProperty(int value = 0) : Property<int>(value);

public class LongProperty(long value = 0) : Property<long>(value);

/// <summary>Differences that single precision can't show are none.</summary>
public class DoubleProperty(double value = 0) : Property<double>(value)
{
    public override bool IsValueDifferent(double value) => !Mathx.Approximately((float)Value, (float)value);
}
