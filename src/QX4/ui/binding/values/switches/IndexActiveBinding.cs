namespace UIBinding;

/// <summary>Chooses one of several states by a whole number, 0 for smaller ones.</summary>
public abstract class IndexActiveBinding : ValueBinding<int>
{
    /// <summary>The model's number; -1 without one.</summary>
    public int GetValue() => BoundProperty is Property<int> property ? property.GetValue() : -1;

    protected override Property? FindProperty() => FillIntProperty(ref Path, ProcessedPath);

    /// <summary>Members of other kinds count as missing.</summary>
    protected Property<int>? FillIntProperty(ref string path, string? processedPath) =>
        GetModelView(ref path).OrNull()?.FindProperty(path, processedPath)?.As<int>();

    protected override int Read(Property? property) => Math.Max(0, GetValue());

    /// <summary>The state of a list; its last one for larger numbers.</summary>
    protected static T Choose<T>(IReadOnlyList<T> states, int index) => states[Math.Min(index, states.Count - 1)];
}
