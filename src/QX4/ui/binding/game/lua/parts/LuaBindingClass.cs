namespace UIBinding;

/// <summary>Gives its object a script of its own.</summary>
public class LuaBindingClass : LuaPartBinding
{
    [Stored] public string ClassName = "";

    /// <summary>Only marks a section of the template; its bindings stay with the page.</summary>
    [Stored] public bool OnlySplite;

    internal override string? ScriptName => OnlySplite ? null : ClassName;
}
