/*
 * Fills two components from one set of settings: the base class copies them to the twin, and
 * Configure copies them to the wrapper and then links the twin to it.
 */
namespace UIBinding;

/// <summary>
/// Declares a <see cref="VistaLoopItemExtendBinding"/> with its wrapper, which is added to the same object unless <see cref="ExtendWrapperObject"/>
/// names a descendant.
/// </summary>
public class LuaLoopItemCollectionExtendBinding : LuaItemCollectionBinding
{
    [Stored] public string ExtendWrapperObject = "";
    [Stored] public int InitialCount = 8;
    [Stored] public int Columns = 1;
    [Stored] public Vector2 ItemSize = new(20, 20);
    [Stored] public float Spacing;
    [Stored] public int MaxIndex;

    protected override Type TwinType => typeof(VistaLoopItemExtendBinding);

    protected override void Configure(SceneBehaviour twin)
    {
        // An empty name means this object itself; a name that isn't found throws, which stops the
        // setup before the twin gets its wrapper.
        var content = ExtendWrapperObject == "" ? Transform : Transform.Find(ExtendWrapperObject).OrNull() ?? throw new FormatException($"There is no object \"{ExtendWrapperObject}\".");
        var wrapper = content.WorldObject.GetOrAddComponent<VistaLoopItemWrapperExtend>();
        CopySettingsTo(wrapper);
        // A directly assigned template takes precedence; the path is loaded only without one.
        if (!Template.Exists() && TemplatePathInAssetBundle != "") wrapper.Template = Zarn.Loader.UIPrefabLoader(TemplatePathInAssetBundle);
        ((VistaLoopItemExtendBinding)twin).ItemWrapper = wrapper;
    }
}
