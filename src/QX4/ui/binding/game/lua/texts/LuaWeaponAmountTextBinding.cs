/*
 * Stores an upper limit and the symbol for infinity, with VistaWeaponAmountTextBinding as the twin
 * type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaWeaponAmountTextBinding"/>.</summary>
public class LuaWeaponAmountTextBinding : LuaBindingBase
{
    [Stored] public int Max = 99999999;
    [Stored] public string InfinitySymbol = "∞";

    protected override Type TwinType => typeof(VistaWeaponAmountTextBinding);
}
