/*
 * Supplies only the twin's type; LuaBindingBase creates the twin and configures it.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaAdvancedDropdownClickBinding"/>.</summary>
public class LuaAdvancedDropdownClickBinding : LuaBindingBase
{
    protected override Type TwinType => typeof(VistaAdvancedDropdownClickBinding);
}
