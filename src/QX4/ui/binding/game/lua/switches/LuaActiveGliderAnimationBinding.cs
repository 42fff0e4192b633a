/*
 * Adds no settings and uses the same twin type as LuaGlideAnimationBinding.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaGlideAnimationBinding"/>.</summary>
public class LuaActiveGliderAnimationBinding : LuaBoolBinding
{
    protected override Type TwinType => typeof(VistaGlideAnimationBinding);
}
