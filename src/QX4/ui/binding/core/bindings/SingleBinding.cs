namespace UIBinding;

/// <summary>Base of bindings to one path.</summary>
public abstract class SingleBinding : BaseBinding
{
    /// <summary>The path to the value: names separated by '.'. Each leading '/' goes up one model view.</summary>
    [Stored] public string Path = "";

    /// <summary>The type of the value. It is only information for authors.</summary>
    [Stored] public BindingPropertyType Type;

    [Stored] public string ProcessedPath = "";

    protected override void OnValidate() => ValidatePath(ref Path, ref ProcessedPath);
}
