/*
 * Adds no settings and uses the same twin type as LuaActiveGliderAnimationBinding.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaGlideAnimationBinding"/>.</summary>
public class LuaGlideAnimationBinding : LuaBoolBinding
{
    protected override Type TwinType => typeof(VistaGlideAnimationBinding);
}
