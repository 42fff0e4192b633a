/*
 * Stores a picture path and a scale for each state, while the target image, bundle name and
 * pixel-perfect setting are shared by both states.
 */
namespace UIBinding;

/// <summary>Declares a <see cref="VistaActiveImageBinding"/>.</summary>
public class LuaActiveImageBinding : LuaBoolBinding
{
    [Stored] public string ActivePath = "";
    [Stored] public Vector2 ActiveScale = Vector2.One;
    [Stored] public string DeactivePath = "";
    [Stored] public Vector2 DeactiveScale = Vector2.One;
    [Stored] public Image? Image;
    [Stored] public string? AssetBundleName;
    [Stored] public bool MakePixelPerfect = true;

    protected override Type TwinType => typeof(VistaActiveImageBinding);
}
