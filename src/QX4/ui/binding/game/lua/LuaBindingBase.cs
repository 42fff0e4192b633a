namespace UIBinding;

/// <summary>Tells a page's script which member of it a widget shows. The script does the binding.</summary>
public abstract class LuaBindingBase : SceneBehaviour
{
    [Stored] public string? Path;

    /// <summary>The member of the page's script that gets the widget.</summary>
    [Stored] public string luaMemberName = "";

    /// <summary>The script that declares the member.</summary>
    [Stored] public string luaScriptPath = "";
}
