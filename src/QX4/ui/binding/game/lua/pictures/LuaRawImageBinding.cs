/*
 * Stores the target image, bundle and size settings for a VistaRawImageBinding twin;
 * LuaPlaneDisplayTextureBinding inherits them and replaces only the twin type.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaRawImageBinding"/>.</summary>
public class LuaRawImageBinding : LuaBindingBase
{
    [Stored] public Vector2 CustomSize = new(100, 100);
    [Stored] public bool MakePixelPerfect = true;
    [Stored] public RawImage? RawImage;
    [Stored] public string? AssetBundleName;
    [Stored] public Vector2 Scale = Vector2.One;
    [Stored] public bool UseCustomSize;

    protected override Type TwinType => typeof(VistaRawImageBinding);
}
