/*
 * Stores one scale, 1 by default, with AvatarBoxEffectBinding as the twin type.
 */
namespace UIBinding;

/// <summary>Declares an <see cref="AvatarBoxEffectBinding"/>.</summary>
public class LuaAvatarBoxEffectBinding : LuaBindingBase
{
    [Stored] public float scale = 1;

    protected override Type TwinType => typeof(AvatarBoxEffectBinding);
}
