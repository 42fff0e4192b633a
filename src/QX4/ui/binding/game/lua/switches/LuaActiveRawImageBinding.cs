/*
 * Stores a path, a scale and a bundle name for each state, unlike LuaActiveImageBinding, where
 * both states share one bundle name. The target image and pixel-perfect setting are shared.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaActiveRawImageBinding"/>.</summary>
public class LuaActiveRawImageBinding : LuaBoolBinding
{
    [Stored] public string ActivePath = "";
    [Stored] public string? AssetBundleName;
    [Stored] public Vector2 ActiveScale = Vector2.One;
    [Stored] public string DeactivePath = "";
    [Stored] public string? DeactiveAssetBundleName;
    [Stored] public Vector2 DeactiveScale = Vector2.One;
    [Stored] public RawImage? RawImage;
    [Stored] public bool MakePixelPerfect = true;

    protected override Type TwinType => typeof(VistaActiveRawImageBinding);
}
