/*
 * Two settings have a short name, which the base class uses instead of the member name to find the
 * twin's counterpart. Changing it breaks that match.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaItemCollectionBinding"/>.</summary>
public class LuaItemCollectionBinding : LuaBindingBase
{
    [Stored] public Vector3 LocalScale = Vector3.One;
    [Stored] public WorldObject? Template;
    [Stored("TemplatePath")] public string TemplatePathInAssetBundle = "";
    [Stored("ClassName")] public string? LuaScriptName;

    protected override Type TwinType => typeof(VistaItemCollectionBinding);
}
