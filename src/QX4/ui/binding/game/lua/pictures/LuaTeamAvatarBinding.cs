/*
 * Stores two team images, a format and the icon and scale settings that both share, with
 * VistaTeamAvatarBinding as the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaTeamAvatarBinding"/>.</summary>
public class LuaTeamAvatarBinding : LuaBindingBase
{
    [Stored] public string Format = "{0}";
    [Stored] public Image? Team_B;
    [Stored] public Image? Team_F;
    [Stored] public bool MakePixelPerfect = true;
    [Stored] public bool UseMiniIcon;
    [Stored] public float Scale = 1;

    protected override Type TwinType => typeof(VistaTeamAvatarBinding);
}
