using System.Collections.Frozen;

namespace Zarn.ZarnID;

/// <summary>
/// Base of the account centre's full screens. This file contains the handling of sub pages; other subjects, such as opening screens and checking
/// input, have files of their own.
/// </summary>
public abstract partial class ZarnIDBasePage : SceneBehaviour
{
    /// <summary>The template name of each page.</summary>
    public static readonly FrozenDictionary<PageType, string> PageTypeMap = new Dictionary<PageType, string>
    {
        [PageType.GuidePage] = "FirstPage",
        [PageType.LoginPage] = "SecondPage",
        [PageType.MainPage] = "ThirdPage",
    }.ToFrozenDictionary();

    readonly List<SubPage> subPages = []; // the last one is seen

    /// <summary>The label with the sub page's title.</summary>
    [Stored] public Text? Title;

    /// <summary>The back button, shown while there is a previous sub page.</summary>
    [Stored] public WorldObject? Back;

    /// <summary>The current sub page. The template sets the first one.</summary>
    [Stored] public WorldObject? Sub_Cur;

    /// <summary>Returns to the previous sub page.</summary>
    public void OnTapBack()
    {
        if (subPages.Count > 1)
        {
            subPages[^1].Page.SetActive(false);
            subPages.RemoveAt(subPages.Count - 1);
            var (page, title, onBack) = subPages[^1];
            SetTitle(title);
            page.SetActive(true);
            onBack?.Invoke();
        }

        ShowBack();
    }

    /// <summary>Hides all sub pages and clears the history.</summary>
    public void ClearSubPages()
    {
        for (; subPages.Count > 0; subPages.RemoveAt(subPages.Count - 1)) subPages[^1].Page.SetActive(false);
    }

    public void SetTitle(string? title)
    {
        if (Title.Exists()) Title.text = title ?? "";
    }

    public void Close() => Engine.Destroy(WorldObject);

    /// <summary>Shows a sub page on top of the current one. Does nothing if it is shown already.</summary>
    /// <param name="title">Null keeps the page's title.</param>
    /// <param name="onBack">Called when the player returns to this sub page from a later one.</param>
    /// <param name="removeLast">True replaces the current sub page, so that "back" skips it.</param>
    protected void ShowSub(WorldObject sub, string? title, Action? onBack, bool removeLast)
    {
        if (subPages.Count > 0 && subPages[^1].Page == sub)
        {
            Log.Info($"当前页面已显示： {title}");
            return;
        }

        if (title != null) SetTitle(title);
        if (subPages.Count > 0)
        {
            subPages[^1].Page.SetActive(false);
            if (removeLast) subPages.RemoveAt(subPages.Count - 1);
        }

        subPages.Add(new SubPage(sub, title, onBack));
        sub.SetActive(true);
        ShowBack();
    }

    protected override void OnStart()
    {
        if (Sub_Cur.Exists()) ShowSub(Sub_Cur, null, null, removeLast: false);
    }

    void ShowBack()
    {
        if (Back.Exists()) Back.SetActive(subPages.Count > 1);
    }
}
