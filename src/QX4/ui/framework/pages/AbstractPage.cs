using UIBinding;

/// <summary>
/// Base of pages: full screens, pop-ups, tips and bubbles. It is the component on the template's root, and by default also the model of its bindings.
/// </summary>
public abstract class AbstractPage : SceneBehaviourContext
{
    static readonly List<AbstractPage> existing = [];

    public static bool ShowLog;

    /// <summary>The parent of tab pages.</summary>
    [Stored] public Transform? ChildrenPageParent;

    /// <summary>The widget at which keyboard and gamepad navigation starts.</summary>
    [Stored] public Selectable? FirstSelected;

    [Stored] public bool AllowTweenOnBring;
    [Stored] public bool AllowTweenOnDismiss;

    [Stored] public PageEvent DissmissEvent = new();
    [Stored] public PageEvent FinishDissmissEvent = new();
    [Stored] public PageEvent BringInEvent = new();
    [Stored] public PageEvent FinishBringInEvent = new();

    public PageType PageType;
    public string PageName = "";

    /// <summary>The parameters with which the page was shown.</summary>
    public PageParam Param = new();

    /// <summary>The page that contains this one as a tab.</summary>
    public AbstractPage? ParentPage;

    /// <summary>True while the page is being shown again by going back.</summary>
    public bool IsReturning;

    public AbstractPage? CurrentShownTabPage;

    readonly List<PageTweener> tweens = [];
    RootModelView? view;
    bool inited;

    /// <summary>True from the start of the opening animation until the page is hidden.</summary>
    public bool Shown { get; set; }

    public bool BringIning { get; private set; }

    public bool IsFinishedBringIn { get; private set; }

    public bool Dismissing { get; private set; }

    public RootModelView? View
    {
        get
        {
            if (view.Exists()) return view;
            view = GetComponent<RootModelView>();
            if (!view.Exists()) Log.Error("RootModelView not exit", WorldObject);
            return view;
        }
    }

    /// <summary>Activates or deactivates an object, if necessary.</summary>
    public static void SetActive(WorldObject target, bool state)
    {
        if (target.ActiveSelf != state) target.SetActive(state);
    }

    /// <summary>Shows the page. If it is visible, even while closing, it is only refreshed.</summary>
    public void Show(string pageName, PageType pageType, PageParam? param)
    {
        if (ShowLog) Log.Info($"ShowPage [{pageType}]: {pageName}");
        Param.MergeStringKeys(param);
        Param.StripKeysWithNullValues();
        (PageName, PageType) = (pageName, pageType);
        Appear(isReturning: false);
    }

    /// <summary>Shows the page again when the player goes back, with its previous state.</summary>
    public void ShowByReturn()
    {
        if (ShowLog) Log.Info($"Return Page [{PageType}]: {PageName}");
        Appear(isReturning: true);
    }

    /// <param name="eraseOnPathPoint">True also removes the page from the current step of the navigation history.</param>
    public void Hide(bool eraseOnPathPoint = false)
    {
        if (ShowLog) Log.Info($"HidePage : {PageName}");
        if (eraseOnPathPoint && PageCache.Exist) PageCache.Inst.CurrentPathPoint.DeRecordPage(PageName, PageType);
        if (!inited || !Shown) return;
        if (CurrentShownTabPage.Exists()) CurrentShownTabPage.Hide();
        if (!Dismissing) Dismiss();
    }

    /// <summary>Hides the page immediately, even during its closing animation.</summary>
    public void HideNow(bool eraseOnPathPoint = false)
    {
        var allowed = AllowTweenOnDismiss;
        AllowTweenOnDismiss = false;
        Hide(eraseOnPathPoint);
        AllowTweenOnDismiss = allowed;
        if (Dismissing) Tweens.Kill(this, complete: true);
    }

    /// <summary>Shows a page as a tab inside this one. It replaces the previous tab.</summary>
    public virtual AbstractPage? ShowTabPage(string pageName, PageParam? param = null)
    {
        if (CurrentShownTabPage.Exists() && CurrentShownTabPage.PageName != pageName)
        {
            CurrentShownTabPage.Hide();
            CurrentShownTabPage = null;
        }

        var tab = PageMgr.GetPage(pageName, ChildrenPageParent);
        if (!tab.Exists()) return null;
        tab.ParentPage = this;
        CurrentShownTabPage = tab;
        if (IsReturning) tab.ShowByReturn();
        else tab.Show(pageName, PageType.TabPage, param);
        return CurrentShownTabPage;
    }

    /// <summary>Called when the player clicks beside a pop-up. Closes the page.</summary>
    public virtual void OnTapClose() => Hide(true);

    /// <summary>Called once, before the page is first shown.</summary>
    public void Init()
    {
        if (inited) return;
        tweens.AddRange(WorldObject.GetComponentsInChildren<PageTweener>());
        ReadyForTweenOnCreate();
        OnCreate();
        inited = true;
    }

    /// <summary>Moves all animated parts to their start positions.</summary>
    public void ReadyForTweenOnCreate()
    {
        if (!AllowTweenOnBring) return;
        foreach (var tweener in tweens) tweener.InitOnCreate();
    }

    public void BringIn()
    {
        (BringIning, IsFinishedBringIn) = (true, false);
        OnBringIn();
        BringInEvent.Raise(this);
        if (AllowTweenOnBring && tweens.Count > 0) PlayBringTweens();
        else FinishBringIn();
    }

    public void PlayBringTweens() => Play(tweener => tweener.ForwardTweener, FinishBringIn);

    public void FinishBringIn()
    {
        if (BringIning)
        {
            (BringIning, IsFinishedBringIn) = (false, true);
            OnFinishBringIn();
            FinishBringInEvent.Raise(this);
        }

        IsReturning = false;
    }

    public void Dismiss()
    {
        Dismissing = true;
        OnDismiss();
        DissmissEvent.Raise(this);
        if (AllowTweenOnDismiss && tweens.Count > 0) PlayDismissTweens();
        else FinishDismiss();
    }

    public void PlayDismissTweens() => Play(tweener => tweener.ReverseTweener, FinishDismiss);

    public void FinishDismiss()
    {
        if (!Dismissing) return;
        Dismissing = false;
        SetActive(WorldObject, false);
        Shown = false;
        OnFinishDismiss();
        FinishDissmissEvent.Raise(this);
    }

    /// <summary>The active page of that name, whoever made it. It is asked for in every frame, so it does not search the scene.</summary>
    internal static AbstractPage? FindActive(string name)
    {
        foreach (var page in existing)
            if (page.WorldObject.ActiveInScene && page.Name == name)
                return page;

        return null;
    }

    [ResetState]
    static void ForgetPages() => existing.Clear();

    protected override void OnCreated()
    {
        existing.Add(this);
        if (View.Exists() && GetModel() is { } model) View.SetContext(model);
    }

    protected override void OnDestroyed()
    {
        existing.Remove(this);
        if (!inited || !Shown) return;
        AllowTweenOnDismiss = false; // nothing is left to move
        if (!Dismissing) Dismiss();
        else FinishDismiss();
    }

    /// <summary>The model that the page's bindings show; null if it can't be created.</summary>
    private protected virtual IContext? GetModel() => this;

    /// <summary>Called when the page is shown while it is already visible.</summary>
    protected virtual void OnRefresh() { }

    protected abstract void OnCreate();

    protected abstract void OnBringIn();

    protected virtual void OnFinishBringIn() { }

    protected virtual void OnDismiss() { }

    protected virtual void OnFinishDismiss() { }

    [ResetState]
    static void Reset() => ShowLog = false;

    void Appear(bool isReturning)
    {
        if (Shown)
        {
            OnRefresh();
            return;
        }

        Init();
        SetActive(WorldObject, true);
        (Shown, IsReturning) = (true, isReturning);
        BringIn();
    }

    void Play(Func<PageTweener, Tween?> choose, Action finish)
    {
        var sequence = Tweens.Sequence().SetClock(Clock.Unscaled).SetTarget(this).OnComplete(finish);
        foreach (var tweener in tweens)
            if (choose(tweener) is { } tween)
                sequence.Join(tween);
    }
}
