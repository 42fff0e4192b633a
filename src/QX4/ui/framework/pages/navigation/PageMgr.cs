/// <summary>
/// Loads, shows and hides pages by name, and keeps the navigation history. The history always starts at <see cref="PagePathPoint.StartPageName"/>.
/// </summary>
public static partial class PageMgr
{
    /// <summary>Loads the template of a page.</summary>
    public static Func<string, WorldObject?>? PageLoader;

    public static bool ShowLog;

    /// <summary>
    /// Tips and bubbles share the pop pages' parent, so among these three types the order of
    /// siblings decides what covers what. A type without an entry goes directly under UIParent.
    /// </summary>
    static readonly Dictionary<PageType, string> pageRootParentDic = new()
    {
        [PageType.BasePage] = "BaseParent",
        [PageType.PopPage] = "PopParent",
        [PageType.TipPage] = "PopParent",
        [PageType.BubblePage] = "PopParent",
        [PageType.SurfacePage] = "SurfaceParent",
        [PageType.BlockPage] = "BlockParent",
    };

    static RectTransform? uiParent;

    /// <summary>The scene's object "UIParent", which contains all pages.</summary>
    public static RectTransform? UIParent
    {
        get
        {
            // The search runs again once the cached object no longer exists. An object whose
            // transform isn't a RectTransform gives null, and the next read searches again.
            if (!uiParent.Exists()) uiParent = WorldObject.Find("UIParent").OrNull()?.Transform as RectTransform;
            return uiParent;
        }
        set => uiParent = value;
    }

    /// <summary>The camera that draws the pages; by default their canvas's camera.</summary>
    public static Camera? UICam
    {
        // An assigned camera wins as long as it exists. The fallback is looked up at each read and
        // not stored, so it follows a change of UIParent.
        get => field.OrNull() ?? UIParent.OrNull()?.GetComponentInParent<Canvas>().OrNull()?.Camera;
        set;
    }

    /// <summary>The topmost page that receives clicks.</summary>
    public static AbstractPage? Top => UIParent.OrNull()?.GetComponent<PageKeys>().OrNull()?.Top;

    public static AbstractPage? CurrentBasePage => PageCache.Exist ? PageCache.Inst.GetPage(PageCache.Inst.CurrentPathPoint.basePageName) : null;

    /// <summary>The child of <see cref="UIParent"/> for pages of a type.</summary>
    public static Transform? GetPageRootParent(PageType pageType) =>
        UIParent.Exists() && pageRootParentDic.TryGetValue(pageType, out var name) ? UIParent.Find(name) : UIParent;

    /// <summary>
    /// The common step of the typed methods below. It touches neither the history nor the sibling
    /// order, and the result may be missing, which is why callers test it.
    /// </summary>
    public static AbstractPage? Show(string pageName, PageType pageType, PageParam? param)
    {
        var page = GetPage(pageName, pageType);
        if (page.Exists()) page.Show(pageName, pageType, param);
        return page;
    }

    /// <summary>Shows a base page and hides everything on the previous one.</summary>
    public static AbstractPage? ShowBasePage(string pageName, PageParam? param = null)
    {
        if (ShowLog) Log.Info($"ShowBasePage : {pageName}");
        HideAllPopPage();
        // Read before the new page is recorded, since recording changes the current base name.
        // While no base page has been recorded the name is empty and there is nothing to hide.
        var old = PageCache.Exist ? PageCache.Inst.CurrentPathPoint.basePageName : "";
        if (old != pageName && old != "") Hide(old);
        var page = Show(pageName, PageType.BasePage, param);
        RecordPathPoint(pageName, PageType.BasePage);
        // Index 0 puts the page behind its siblings, so a previous page that is still playing its
        // closing animation is drawn over it.
        if (page.Exists()) page.Transform.SiblingIndex = 0;
        return page;
    }

    /// <summary>Opens a page on top of the current base page. Going back opens it again.</summary>
    public static AbstractPage? ShowPopPage(string pageName, PageParam? param = null)
    {
        if (ShowLog) Log.Info($"ShowPopPage : {pageName}");
        var page = Show(pageName, PageType.PopPage, param);
        RecordPathPoint(pageName, PageType.PopPage);
        return InFront(page);
    }

    /// <summary>
    /// Tips aren't recorded, so ReturnPage doesn't reopen them.
    /// </summary>
    public static AbstractPage? ShowTipPage(string pageName, PageParam? param = null) => InFront(Show(pageName, PageType.TipPage, param));

    public static AbstractPage? ShowBubblePage(string pageName, PageParam? param = null) => InFront(Show(pageName, PageType.BubblePage, param));

    public static AbstractPage? ShowBlockPage(string pageName, PageParam? param = null) => InFront(Show(pageName, PageType.BlockPage, param));

    public static AbstractPage? ShowSurfacePage(string pageName, PageParam? param = null) => InFront(Show(pageName, PageType.SurfacePage, param));

    /// <summary>Shows a base page with one of its tabs.</summary>
    public static AbstractPage? ShowBaseTabPage(string parentPageName, string pageName, PageParam? param = null) =>
        ShowBasePage(parentPageName, param).OrNull()?.ShowTabPage(pageName, param);

    /// <summary>
    /// Returns what ShowTabPage gives, not the pop page around it, or null if the pop page couldn't
    /// be shown. The name recorded here is the pop page's.
    /// </summary>
    public static AbstractPage? ShowPopTabPage(string parentPageName, string pageName, PageParam? param = null) =>
        ShowPopPage(parentPageName, param).OrNull()?.ShowTabPage(pageName, param);

    public static AbstractPage? Hide(string pageName, bool withTween = true, bool eraseOnPathPoint = false) =>
        HidePage(GetExistedPage(pageName), withTween, eraseOnPathPoint);

    public static AbstractPage? HidePage(AbstractPage? page, bool withTween = true, bool eraseOnPathPoint = false)
    {
        if (!page.Exists()) return null;
        if (withTween) page.Hide(eraseOnPathPoint);
        else page.HideNow(eraseOnPathPoint);
        return page;
    }

    /// <summary>Goes one step back: to the previous base page with everything that was open on it.</summary>
    public static void ReturnPage()
    {
        var cache = PageCache.Inst;
        if (!cache.Exists()) return;
        // With no earlier step left, the start page is shown instead, which also resets the
        // history through RecordPathPoint.
        if (cache.BackwardPathPoint() is not { } point)
        {
            ShowBasePage(PagePathPoint.StartPageName);
            return;
        }

        // Must run before the current point is replaced, because that point holds the name of the
        // page being left. If both steps share a base page, it isn't hidden.
        if (cache.CurrentPathPoint.basePageName != point.basePageName) Hide(cache.CurrentPathPoint.basePageName);
        cache.CurrentPathPoint = point;
        var basePage = Return(point.basePageName);
        if (basePage.Exists()) basePage.Transform.SiblingIndex = 0;
        // If a page throws while it reopens, the error is logged and the pages after it aren't
        // reopened, but the base page and the current point are already in place.
        try
        {
            // Names come oldest first and each page is put in front, so A, B, C leaves C over B
            // over A. The copy keeps the loop valid if showing a page changes the record.
            foreach (var name in point.returnablePageNameRecord.ToArray()) InFront(Return(name));
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }

        AbstractPage? Return(string name)
        {
            var page = cache.GetPage(name);
            if (page.Exists()) page.ShowByReturn();
            return page;
        }
    }

    /// <summary>Adds a page to the history. The start page clears it first.</summary>
    public static void RecordPathPoint(string pageName, PageType pageType)
    {
        if (!PageCache.Exist || pageType is not (PageType.BasePage or PageType.PopPage)) return;
        var cache = PageCache.Inst;
        // The name is tested before the type, so the start page resets the history even if it is
        // opened as a pop page.
        if (pageName == PagePathPoint.StartPageName)
        {
            cache.ClearPath();
            cache.CurrentPathPoint.basePageName = pageName;
            cache.CurrentPathPoint.ClearRecord();
        }
        else if (pageType == PageType.PopPage)
        {
            cache.CurrentPathPoint.RecordPage(pageName, pageType);
        }
        else
        {
            cache.ForwardPathPoint(pageName);
        }
    }

    public static void HideAllPopPage(List<string>? exceptPageNames = null)
    {
        if (PageCache.Exist) PageCache.Inst.HideAllPopPage(exceptPageNames);
    }

    public static void HideAllSurfacePage()
    {
        if (PageCache.Exist) PageCache.Inst.HideAllSurfacePage();
    }

    public static bool IsPageActive(string pageName) => Find(pageName).OrNull()?.WorldObject.ActiveInScene == true;

    /// <summary>
    /// True for a cached page even while it is hidden, unlike IsPageActive.
    /// </summary>
    public static bool IsPageExist(string pageName) => Find(pageName).Exists();

    public static bool AnyPopPageOn() => PageCache.Exist && PageCache.Inst.AnyPopPageOn();

    public static void ClearCurrentPagePathPointRecord()
    {
        if (PageCache.Exist) PageCache.Inst.CurrentPathPoint.ClearRecord();
    }

    public static void RemovePageFromLastPathPoint(string pageName)
    {
        if (PageCache.Exist) PageCache.Inst.RemovePageFromLastPathPoint(pageName);
    }

    public static void RemoveLastPathPoint()
    {
        if (PageCache.Exist) PageCache.Inst.RemoveLastPathPoint();
    }

    public static PagePathPoint? PeekLastPathPoint() => PageCache.Exist ? PageCache.Inst.PeekLastPathPoint() : null;

    public static void ClearAllPathPoint()
    {
        if (PageCache.Exist) PageCache.Inst.ClearPath();
    }

    static AbstractPage? Find(string pageName) => pageName != "" && PageCache.Exist ? PageCache.Inst.GetPage(pageName) : null;

    static AbstractPage? InFront(AbstractPage? page)
    {
        // The index is larger than any real one and stands for the last place, in front of the
        // siblings. A missing page passes through, so calls can be nested.
        if (page.Exists()) page.Transform.SiblingIndex = int.MaxValue;
        return page;
    }

    /// <summary>
    /// Static state outlasts scenes, so it is cleared by hand. PageLoader must be set again
    /// afterwards, and UICam falls back to the canvas's camera.
    /// </summary>
    [ResetState]
    static void Reset()
    {
        PageLoader = null;
        UICam = null;
        ShowLog = false;
        uiParent = null;
    }
}
