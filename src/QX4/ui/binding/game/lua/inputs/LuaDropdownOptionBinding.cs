/*
 * The bundle name reaches the twin through the base class, matched by member name.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaDropdownOptionBinding"/>.</summary>
public class LuaDropdownOptionBinding : LuaBindingBase
{
    [Stored] public string? AssetBundleName;

    protected override Type TwinType => typeof(VistaDropdownOptionBinding);
}
