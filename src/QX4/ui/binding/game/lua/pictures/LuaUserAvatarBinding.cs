/*
 * Stores separate images for the avatar and its box, with one bundle name and one scale for both,
 * and VistaUserAvatarBinding as the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaUserAvatarBinding"/>.</summary>
public class LuaUserAvatarBinding : LuaBindingBase
{
    [Stored] public Image? Avatar;
    [Stored] public Image? AvatarBox;
    [Stored] public string AssetBundleName = "";
    [Stored] public bool MakePixelPerfect = true;
    [Stored] public float Scale = 1;
    [Stored] public bool UseRuntimeTexturePacker;

    protected override Type TwinType => typeof(VistaUserAvatarBinding);
}
