using Zarn;

/// <summary>All created pages by name, and the player's navigation history.</summary>
public class PageCache : MonoSingleton<PageCache>
{
    readonly Dictionary<string, AbstractPage> caches = [];
    readonly Stack<PagePathPoint> pathPointsStack = [];

    /// <summary>Only used by scripts.</summary>
    public LuaTable? LuaPageCache;

    /// <summary>The current step in the history.</summary>
    public PagePathPoint CurrentPathPoint = new();

    /// <summary>The page with this name, including pages from the scene. A destroyed one is logged and removed.</summary>
    public AbstractPage? GetPage(string pageName)
    {
        if (caches.TryGetValue(pageName, out var page))
        {
            if (page.Exists()) return page;
            Log.Error($"{pageName} In Cache But Destroyed");
            caches.Remove(pageName);
        }

        page = AbstractPage.FindActive(pageName);
        if (page.Exists()) Add(pageName, page);
        return page;
    }

    /// <summary>Adds a page, unless there is one with this name.</summary>
    public void Add(string pageName, AbstractPage page) => caches.TryAdd(pageName, page);

    /// <summary>Removes a page without destroying it.</summary>
    public bool Remove(string pageName) => caches.Remove(pageName);

    public bool AnyPopPageOn() => caches.Values.Any(IsPopPageOn);

    public bool IsPopPage(AbstractPage page) => page.PageType is PageType.PopPage or PageType.TipPage;

    public void HideAllPopPage(List<string>? exceptPageNameList = null)
    {
        foreach (var page in caches.Values.ToArray())
            if (IsPopPageOn(page) && exceptPageNameList?.Contains(page.Name) != true)
                page.Hide();
    }

    public void HideAllSurfacePage()
    {
        foreach (var page in caches.Values.ToArray())
            if (page.Exists() && page.PageType == PageType.SurfacePage && page.Shown && !page.Dismissing)
                page.Hide();
    }

    /// <summary>Destroys all pages and clears the history.</summary>
    public void Unload()
    {
        foreach (var page in caches.Values.ToArray())
            if (page.Exists())
                Engine.DestroyNow(page.WorldObject);

        caches.Clear();
        ClearPath();
        CurrentPathPoint.ClearRecord();
    }

    public void ForwardPathPoint(string basePageName)
    {
        if (CurrentPathPoint.basePageName == basePageName) return;
        if (CurrentPathPoint.basePageName != "") pathPointsStack.Push(CurrentPathPoint);
        CurrentPathPoint = new PagePathPoint { basePageName = basePageName };
    }

    /// <summary>Removes and returns the last step in the history.</summary>
    public PagePathPoint? BackwardPathPoint() =>
        pathPointsStack.TryPop(out var point) && point.basePageName != "" ? point : null;

    public void ClearPath() => pathPointsStack.Clear();

    /// <summary>True if a base page is in the history.</summary>
    public bool CachedBasePage(string basePageName) => basePageName != "" && pathPointsStack.Any(point => point.basePageName == basePageName);

    public void RemoveLastPathPoint() => pathPointsStack.TryPop(out _);

    public PagePathPoint? PeekLastPathPoint() => pathPointsStack.TryPeek(out var point) ? point : null;

    public void RemovePageFromLastPathPoint(string pageName) => PeekLastPathPoint()?.RemoveReturnablePageRecord(pageName);

    protected override void Construct() => WorldObject.Name = nameof(PageCache);

    protected override void Release() { }

    bool IsPopPageOn(AbstractPage page) => page.Exists() && IsPopPage(page) && page.Enabled && page.WorldObject.ActiveInScene;
}
