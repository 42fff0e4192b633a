/// <summary>Fades the <see cref="RawImage"/> on its object to a blurred screenshot while one of certain pop-ups is open.</summary>
public class BlurBackdrop : SceneBehaviour
{
    const float FadeSeconds = 0.15f;

    /// <summary>The names of those pop-ups.</summary>
    [Stored] public string[] Pages = [];

    /// <summary>Only works while the game is paused. Use it in battles, which must stay visible if they go on behind a pop-up.</summary>
    [Stored] public bool OnlyWhenPaused;

    RawImage picture;
    BlurScreenShotManager? blur; // while it works for this backdrop
    bool wasWanted;

    protected override void OnCreated() => picture = GetComponent<RawImage>()!;

    protected override void OnLateUpdate()
    {
        var isWanted = (!OnlyWhenPaused || Time.Scale < 0.01f) && IsPopUpOpen();
        if (isWanted && !wasWanted) Begin();
        if (!isWanted) End();
        wasWanted = isWanted;

        var alpha = Mathx.MoveTowards(picture.Tint.A, blur.Exists() ? 1 : 0, Time.UnscaledDelta / FadeSeconds);
        (picture.Tint, picture.IsCulled) = (Color.White.WithAlpha(alpha), alpha == 0 || !picture.Texture.Exists());
        blur.OrNull()?.ShowScene(alpha < 1);
    }

    protected override void OnEnabled() => (picture.Tint, wasWanted) = (Color.Clear, false);

    protected override void OnDisabled() => End();

    bool IsPopUpOpen()
    {
        if (!PageCache.Exist) return false;
        foreach (var name in Pages)
            if (PageCache.Inst.GetPage(name).OrNull() is { Shown: true, Dismissing: false } page && page.Transform.IsChildOf(Transform.Parent!))
                return true;

        return false;
    }

    void Begin()
    {
        var manager = BlurScreenShotManager.InstAC;
        if (manager.IsWorking) return;
        (manager._2dCamera, manager._basePageParent) = (picture.Canvas.OrNull()?.Camera, PageMgr.GetPageRootParent(PageType.BasePage) as RectTransform);
        manager.StartWork(picture, blur3d: true, blur2d: true, dynamic: false);
        if (manager.IsWorking) blur = manager;
    }

    void End()
    {
        blur.OrNull()?.StopWork();
        blur = null;
    }
}
