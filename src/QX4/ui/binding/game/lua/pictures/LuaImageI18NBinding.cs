/*
 * Stores a Chinese path and another path, along with the target image, bundle, scale and
 * pixel-perfect settings, with VistaImageI18NBinding as the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaImageI18NBinding"/>.</summary>
public class LuaImageI18NBinding : LuaBindingBase
{
    [Stored] public Image? Image;
    [Stored] public string? ChinesePath;
    [Stored] public string? OtherPath;
    [Stored] public bool MakePixelPerfect = true;
    [Stored] public float Scale = 1;
    [Stored] public string? AssetBundleName;

    protected override Type TwinType => typeof(VistaImageI18NBinding);
}
