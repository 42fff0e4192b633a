public static partial class PageMgr
{
    /// <summary>The page with this name below the parent for its type. Created if necessary.</summary>
    public static AbstractPage? GetPage(string pageName, PageType pageType, bool createIfNot = true)
    {
        var page = GetExistedPage(pageName);
        var parent = GetPageRootParent(pageType);
        if (!page.Exists()) return createIfNot ? Create(pageName, parent) : null;
        if (pageType != PageType.TabPage && page.Transform.Parent != parent) page.Transform.SetParent(parent);
        return page;
    }

    /// <summary>The page with this name below any parent, with its local position. Created if necessary.</summary>
    /// <param name="parentTransform">Null takes the parent for the page's kind. A new page is then created at the scene's root.</param>
    public static AbstractPage? GetPage(string pageName, Transform? parentTransform = null, bool createIfNot = true)
    {
        var page = GetExistedPage(pageName);
        if (!page.Exists()) return createIfNot ? Create(pageName, parentTransform) : null;
        if (parentTransform.Exists()) page.Transform.SetParent(parentTransform, keepWorld: false);
        else if (page.PageType != PageType.TabPage) page.Transform.SetParent(GetPageRootParent(page.PageType), keepWorld: false);
        return page;
    }

    /// <summary>The page with this name below a tab's parent. It keeps its world position when it is moved there.</summary>
    public static AbstractPage? GetTabPage(string pageName, Transform? parentTransform, bool createIfNot = true)
    {
        var page = GetExistedPage(pageName);
        if (!page.Exists()) return createIfNot ? Create(pageName, parentTransform) : null;
        if (parentTransform.Exists()) page.Transform.SetParent(parentTransform);
        return page;
    }

    public static AbstractPage? GetExistedPage(string pageName) => pageName == "" ? null : PageCache.InstAC.GetPage(pageName);

    /// <summary>Creates a page without showing it.</summary>
    public static void PreLoadPage(string pageName)
    {
        if (GetExistedPage(pageName).Exists()) return;
        var page = Create(pageName, UIParent);
        if (page.Exists()) page.WorldObject.SetActive(false);
    }

    static AbstractPage? Create(string pageName, Transform? parent)
    {
        var template = pageName == "" ? null : PageLoader?.Invoke(pageName);
        if (!template.Exists()) return null;
        var instance = Engine.Instantiate(template, parent);
        instance.Name = pageName;
        var page = instance.GetComponent<AbstractPage>();
        if (page.Exists())
        {
            PageCache.InstAC.Add(pageName, page);
            return page;
        }

        Log.Error($"The template \"{pageName}\" is no page.");
        Engine.Destroy(instance);
        return null;
    }
}
