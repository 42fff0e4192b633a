/*
 * Adds no settings of its own; the twin type is VistaInteractableBinding.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaInteractableBinding"/>.</summary>
public class LuaInteractableBinding : LuaBoolBinding
{
    protected override Type TwinType => typeof(VistaInteractableBinding);
}
