/*
 * Inherits the minimum and maximum settings and adds only the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaFillAmountBinding"/>.</summary>
public class LuaFillAmountBinding : LuaCustomBoundsNumericBinding
{
    protected override Type TwinType => typeof(VistaFillAmountBinding);
}
