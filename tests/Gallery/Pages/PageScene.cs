using Zarn;

namespace Gallery.Pages;

/// <summary>A page of the game with its script, shown without the way that leads to it.</summary>
public abstract class PageScene(string page, string title) : GalleryScene
{
    public override string Title => title;

    public override float SecondsToPicture => 0.7f;

    public override void Build()
    {
        PreparePages();
        Show(page);
    }

    /// <summary>The canvas, the language and the scripts that pages need.</summary>
    internal static void PreparePages()
    {
        UIBinding.TextBinding.I18NModifier = LanguageManager.GetValue;
        PageMgr.PageLoader = Loader.UIPrefabLoader;
        UIBinding.VistaImageBinding.SpriteLoader = Loader.SpriteLoader;
        UIBinding.VistaRawImageBinding.TextureLoader = Loader.TextureLoader;
        new WorldObject("Language").AddComponent<LanguageManager>().LoadLanguage();
        Engine.Instantiate(Loader.UIPrefabLoader("UIRoot")!);
        LunoEnvManager.Inst.Init();
    }

    protected virtual void Show(string page) => Run($"luaPageMgr:ShowBasePage('{page}')");

    protected static void Run(string script) => LunoEnvManager.Inst.Env.Run(script);
}
