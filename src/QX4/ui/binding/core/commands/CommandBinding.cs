namespace UIBinding;

/// <summary>
/// Base of bindings that let a widget call a method (command) of the context. If the method is missing or has other parameters, nothing is called.
/// </summary>
public abstract class CommandBinding : BaseBinding
{
    /// <summary>The method's name, with the same syntax as <see cref="SingleBinding.Path"/>.</summary>
    [Stored] public string Path = "";

    protected override void OnValidate()
    {
        if (Path == "") Log.Error($"Path Is Null \n{Utils.GetDisplayHierarchy(Transform)}", WorldObject);
        Path = Path.Trim();
    }
}
