namespace Phones;

/// <summary>A Java object, or the static side of a class: its methods and fields by name. A constructor is called "new".</summary>
sealed class JavaObject(string className) : Dictionary<string, Func<object?[], object?>>
{
    public string ClassName => className;

    /// <summary>A field, or a method whose answer is always the same.</summary>
    public static Func<object?[], object?> Always(object? value) => _ => value;
}
