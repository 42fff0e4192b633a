namespace UIBinding;

/// <summary>Base of bindings that select one of several states by an integer. Negative numbers select the first.</summary>
public abstract class IndexActiveBinding : ValueBinding<int>
{
    /// <summary>The model's value; -1 if there is none.</summary>
    public int GetValue() => BoundProperty is Property<int> property ? property.GetValue() : -1;

    protected override Property? FindProperty() => FillIntProperty(ref Path, ProcessedPath);

    /// <summary>Finds an integer property. Properties of other types count as missing.</summary>
    protected Property<int>? FillIntProperty(ref string path, string? processedPath) =>
        GetModelView(ref path).OrNull()?.FindProperty(path, processedPath)?.As<int>();

    protected override int Read(Property? property) => Math.Max(0, GetValue());

    /// <summary>The state at an index. Larger numbers give the last one.</summary>
    protected static T Choose<T>(IReadOnlyList<T> states, int index) => states[Math.Min(index, states.Count - 1)];
}
