namespace UIBinding;

/// <summary>A binding to one path.</summary>
public abstract class SingleBinding : BaseBinding
{
    /// <summary>Names joined by '.'; each '/' before them climbs one model view.</summary>
    [Stored] public string Path = "";

    /// <summary>Tells authors what the path leads to.</summary>
    [Stored] public BindingPropertyType Type;

    [Stored] public string ProcessedPath = "";

    protected override void OnValidate() => ValidatePath(ref Path, ref ProcessedPath);
}
