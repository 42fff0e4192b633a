/*
 * Hands the loading methods and the text lookup to static hooks of the interface classes, once the
 * first scene is there.
 */
using UIBinding;

namespace Zarn;

public static partial class Loader
{
    /// <summary>Gives the layers below, which don't know this class, their loaders.</summary>
    [RunAfterFirstScene]
    static void Init()
    {
        TextBinding.I18NModifier = LanguageManager.GetValue;
        // Pages and collection items share one loader, so its replaced names apply to both.
        PageMgr.PageLoader = UIPrefabLoader;
        VistaItemCollectionBinding.PrefabLoader = UIPrefabLoader;
        // Both sprite hooks get the same method and with it the silence about missing badges.
        VistaImageBinding.SpriteLoader = SpriteLoader;
        VistaRuntimeImageBinding.RuntimeSpriteLoader = SpriteLoader;
        VistaRawImageBinding.TextureLoader = TextureLoader;
        VistaRawImageBinding.TextureSizeLoader = TextureSizeLoader;
    }
}
