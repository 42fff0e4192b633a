namespace UIBinding;

/// <summary>Gives its object its own script.</summary>
public class LuaBindingClass : LuaPartBinding
{
    [Stored] public string ClassName = "";

    /// <summary>Only marks a section of the template. Its bindings still belong to the page.</summary>
    [Stored] public bool OnlySplite;

    internal override string? ScriptName => OnlySplite ? null : ClassName;
}
