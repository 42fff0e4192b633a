namespace OrrinEngine;

/// <summary>Changes a value from its present state, or from a given start.</summary>
public sealed class ValueTween<T> : Tween
{
    readonly Func<T> read;
    readonly Action<T> write;
    readonly Func<T, T, float, T> blend;
    T start = default!;
    T end;
    bool hasStart;

    internal ValueTween(Func<T> read, Action<T> write, T end, float duration, object? target, Func<T, T, float, T> blend) : base(duration, target)
    {
        this.read = read;
        this.write = write;
        this.end = end;
        this.blend = blend;
    }

    /// <summary>Starts from the given value, which is applied immediately. <see cref="Tween.Restart"/> uses it too.</summary>
    public ValueTween<T> From(T value)
    {
        (start, hasStart) = (value, true);
        write(value);
        return this;
    }

    /// <summary>Reverses the tween: it applies the given value immediately and runs back to the present one.</summary>
    public ValueTween<T> AsFrom()
    {
        var given = end;
        end = read();
        return From(given);
    }

    private protected override void Begin()
    {
        if (hasStart) return;
        (start, hasStart) = (read(), true);
    }

    private protected override void Show(float progress) => write(blend(start, end, progress));
}
