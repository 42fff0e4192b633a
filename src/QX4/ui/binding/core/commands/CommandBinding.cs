namespace UIBinding;

/// <summary>Lets a widget call a method of the context. One that isn't there, or has another shape, is never called.</summary>
public abstract class CommandBinding : BaseBinding
{
    /// <summary>The method's name; dots and slashes as in <see cref="SingleBinding.Path"/>.</summary>
    [Stored] public string Path = "";

    protected override void OnValidate()
    {
        if (Path == "") Log.Error($"Path Is Null \n{Utils.GetDisplayHierarchy(Transform)}", WorldObject);
        Path = Path.Trim();
    }
}
