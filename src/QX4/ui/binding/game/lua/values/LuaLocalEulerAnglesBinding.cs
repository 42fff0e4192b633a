/*
 * Adds no settings of its own; the twin type is VistaLocalEulerAnglesBinding.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaLocalEulerAnglesBinding"/>.</summary>
public class LuaLocalEulerAnglesBinding : LuaBindingBase
{
    protected override Type TwinType => typeof(VistaLocalEulerAnglesBinding);
}
