using Zarn;

namespace UIMark;

/// <summary>A red dot on a button or tab. The handler of its id decides whether it is shown, and a click on its button is recorded.</summary>
public class VistaMark : SceneBehaviour, IMark
{
    /// <summary>Minimum real seconds between two clicks.</summary>
    public const float ClickInterval = 0.5f;

    static readonly (MarkRefreshTyp Flag, string Message)[] eventDic =
    [
        (MarkRefreshTyp.UserProfileUpdate, MessengerName.MSG_UserProfileUpdate),
        (MarkRefreshTyp.SysMailUpdate, MessengerName.MSG_SysMailUpdate),
        (MarkRefreshTyp.TeamMailUpdate, MessengerName.MSG_TeamMailUpdate),
        (MarkRefreshTyp.BattleReportUpdate, MessengerName.MSG_BattleReportUpdate),
    ];

    /// <summary>The mark's <see cref="ConstMark"/> as a number.</summary>
    [Stored] public int id;

    /// <summary>The mark's id by name, for templates.</summary>
    [Stored] public ConstMark mainKey;

    [Stored] public string subKey = "";

    // Names for scripts.
    [Stored] public string activeFunc = "";
    [Stored] public string recordFunc = "";

    /// <summary>The object that shows the mark.</summary>
    [Stored] public WorldObject? entity;

    [Stored] public MarkType markTyp;
    [Stored] public MarkStatus markStatus = MarkStatus.Default;
    [Stored] public MarkRefreshTyp refreshType = MarkRefreshTyp.UserProfileUpdate;
    [Stored] public Alignment anchorType = Alignment.UpperRight;

    /// <summary>The dot's size; zero keeps the template's.</summary>
    [Stored] public Vector2 rectSize;

    [Stored] public Vector2 anchorOffset;
    [Stored] public Button? button;

    /// <summary>The template of a custom mark.</summary>
    [Stored] public WorldObject? loadGo;

    /// <summary>The graphics that are shown and hidden: by default all below <see cref="entity"/>, unless the template selects some.</summary>
    [Stored] public List<Graphic> _graphic = [];

    readonly List<string> messages = [];
    MarkType realMarkType;
    MarkStatus realMarkStatus;
    Text? markText;
    double lastClickTime = double.NegativeInfinity;
    float lastUpdateTime;

    public virtual ConstMark Id => (ConstMark)id;

    public virtual string MainKey => Id.ToString();

    public virtual string SubKey => subKey;

    public virtual bool IsActive { get; set; }

    public virtual bool ActiveTip<T>(T val, MarkStatus status = MarkStatus.Default) => val switch
    {
        true => Show(MarkType.Point, markStatus, null),
        int count and > 0 => Show(MarkType.PointNum, markStatus == MarkStatus.Default ? status : markStatus, count > 9 ? "9+" : Figures.Of(count)),
        string { Length: > 0 } text => Show(MarkType.Custom, markStatus, text),
        _ => Active(false),
    };

    public virtual void DeActiveTip() => Active(false);

    // Hooks for subclasses and patches.
    public virtual void AwakeMark() { }

    public virtual void EnableMark() { }

    public virtual void DisableMark() { }

    public virtual void AddEventListener()
    {
        messages.AddRange([.. eventDic.Where(entry => refreshType.HasFlag(entry.Flag)).Select(entry => entry.Message), MessengerName.MSG_RefreshAllMark]);
        foreach (var message in messages) Messenger.AddListener(message, Refresh);
        Messenger<List<int>>.AddListener(MessengerName.MSG_RefrehMarkItem, DesignateRefresh);
    }

    public virtual void RemoveEventListener()
    {
        foreach (var message in messages) Messenger.RemoveListener(message, Refresh);
        messages.Clear();
        Messenger<List<int>>.RemoveListener(MessengerName.MSG_RefrehMarkItem, DesignateRefresh);
    }

    public virtual void Refresh() => MarkMgr.Inst.MarkVisible(this);

    public virtual void Record()
    {
        MarkMgr.Inst.RecordMark(this);
        Refresh();
        MarkMgr.Inst.BroadCastClicked(id);
    }

    public void Click()
    {
        if (!MarkMgr.Exist || Time.RealSinceStartup - lastClickTime < ClickInterval) return;
        lastClickTime = Time.RealSinceStartup;
        Record();
    }

    public void DesignateRefresh(List<int> Ids)
    {
        if (id != 0 && Ids.Contains(id)) Refresh();
    }

    /// <summary>Creates the object for a type and look, initially hidden. A custom mark keeps its object.</summary>
    public bool Create(MarkType typ, MarkStatus status)
    {
        if (typ == MarkType.Custom || markTyp == MarkType.Custom)
        {
            if (entity.Exists()) return true;
            entity = loadGo.Exists() ? CreatePoint(loadGo) : WorldObject;
        }
        else
        {
            DropEntity();
            entity = CreatePoint(MarkMgr.GetMarkGo(typ, status));
            if (status == MarkStatus.Green && entity.Exists() && entity.GetComponent<Image>().OrNull() is { } dot) dot.Sprite = MarkMgr.GetMarkSprite(status);
        }

        Active(false);
        return true;
    }

    /// <summary>Creates a copy of a template in the mark's corner.</summary>
    public WorldObject? CreatePoint(WorldObject? template)
    {
        if (!template.Exists()) return null;
        var dot = RectTransform.Of(Engine.Instantiate(template, Transform).Transform);
        (dot.LocalScale, dot.LocalRotation) = (Vector3.One, Quaternion.Identity);
        if (rectSize != Vector2.Zero) dot.SizeDelta = rectSize;
        dot.AnchorMin = dot.AnchorMax = new Vector2((int)anchorType % 3, 2 - (int)anchorType / 3) / 2;
        dot.AnchoredPosition = anchorOffset;
        return dot.WorldObject;
    }

    /// <summary>Shows or hides the mark's graphics. Its object stays active, so that the layout doesn't change.</summary>
    public bool Active(bool active)
    {
        if (!entity.Exists()) return active;
        if (active) entity.Transform.SiblingIndex = (entity.Transform.Parent.OrNull()?.ChildCount ?? 1) - 1;
        _graphic.RemoveAll(static graphic => !graphic.Exists());
        if (_graphic.Count == 0) _graphic.AddRange(entity.GetComponentsInChildren<Graphic>());
        foreach (var graphic in _graphic) graphic.Enabled = active;
        return IsActive = active;
    }

    public void FillText(string txt)
    {
        if (!markText.Exists()) markText = entity.OrNull()?.GetComponentInChildren<Text>();
        if (markText.Exists()) markText.text = txt;
    }

    protected override void OnValidate()
    {
        if (id == 0) id = (int)mainKey;
    }

    protected override void OnCreated()
    {
        AwakeMark();
        if (realMarkType == MarkType.Auto) (realMarkType, realMarkStatus) = (markTyp, markStatus); // a binding may have shown it already
        if (!button.Exists()) button = GetComponent<Button>();
        if (button.Exists()) button.OnClick.AddListener(Click);
    }

    protected override void OnEnabled()
    {
        lastUpdateTime = Time.Now;
        Refresh();
        EnableMark();
        AddEventListener();
    }

    protected override void OnDisabled()
    {
        DisableMark();
        RemoveEventListener();
    }

    protected override void OnUpdate()
    {
        if (!refreshType.HasFlag(MarkRefreshTyp.UpdatePerSec) || Time.Now - lastUpdateTime < 1) return;
        lastUpdateTime = Time.Now;
        Refresh();
    }

    bool Show(MarkType kindOfValue, MarkStatus look, string? text)
    {
        var kind = markTyp == MarkType.Auto ? kindOfValue : markTyp;
        if (kind != realMarkType || look != realMarkStatus || !entity.Exists()) Create(kind, look);
        (realMarkType, realMarkStatus) = (kind, look);
        if (text != null) FillText(text);
        return Active(true);
    }

    /// <summary>Removes the mark's widget. A custom one may be the mark's own object, which must survive and be visible.</summary>
    void DropEntity()
    {
        if (entity == WorldObject) Active(true);
        else if (entity.Exists()) Engine.DestroyNow(entity);
        _graphic.Clear();
        markText = null;
    }
}
