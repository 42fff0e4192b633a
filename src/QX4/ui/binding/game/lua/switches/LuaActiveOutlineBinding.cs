/*
 * Adds no settings of its own; the twin type is VistaActiveOutlineBinding.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaActiveOutlineBinding"/>.</summary>
public class LuaActiveOutlineBinding : LuaBoolBinding
{
    protected override Type TwinType => typeof(VistaActiveOutlineBinding);
}
