namespace UIBinding;

/// <summary>
/// Distinguishes clicks on a button from long presses, and passes drags to the surrounding scroll view. Unless a script sets the actions, a click
/// calls the command at its path, and a long press the one with "LongPress" appended to its name.
/// </summary>
public class LuaMultiClickBinding : LuaBindingBase, IPointerDownHandler, IPointerUpHandler, IBeginDragHandler, IDragHandler, IEndDragHandler, ISubmitHandler
{
    [Stored] public string? parentLua;

    /// <summary>Ignores clicks and long presses while it is set.</summary>
    [Stored] public bool Block;

    /// <summary>Minimum real seconds between two actions.</summary>
    [Stored] public float ClickInterval = 0.5f;

    /// <summary>Duration of a long press in seconds of game time.</summary>
    [Stored] public float longPressThreshold = 0.4f;

    [Stored] public UIBtnMultiStatus uiBtnMultiStatus = UIBtnMultiStatus.Click | UIBtnMultiStatus.LongPressClick;

    public Action? ClickAction;
    public Action? LongPressAction;
    public Button? Button;
    public ScrollRect? ScrollRect;

    double lastClickTime = double.NegativeInfinity;
    double pressTime;
    bool isPressing;
    bool dragging;
    bool longPressTriggered;

    internal override IEnumerable<string> Commands =>
        from action in new[] { (Kind: UIBtnMultiStatus.Click, Name: Path), (Kind: UIBtnMultiStatus.LongPressClick, Name: LongPressPath) }
        where !string.IsNullOrEmpty(Path) && uiBtnMultiStatus.HasFlag(action.Kind)
        select action.Name;

    string LongPressPath => $"{Path}LongPress";

    bool IsLong => Time.Now - pressTime >= longPressThreshold;

    bool IsUsable => !Button.Exists() || Button.IsOn && Button.IsInteractable();

    public void OnPointerDown(PointerEvent pointer)
    {
        isPressing = true;
        pressTime = Time.Now;
        dragging = false;
        longPressTriggered = false;
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (!dragging && !longPressTriggered && pointer.Button == MouseButton.Left && IsUsable) Act(IsLong ? UIBtnMultiStatus.LongPressClick : UIBtnMultiStatus.Click);
        isPressing = dragging = longPressTriggered = false;
    }

    /// <summary>Counts confirming with keyboard or gamepad as a click.</summary>
    public void OnSubmit()
    {
        if (IsUsable) Act(UIBtnMultiStatus.Click);
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        ScrollRect.OrNull()?.OnBeginDrag(pointer);
        dragging = !longPressTriggered;
    }

    public void OnDrag(PointerEvent pointer)
    {
        ScrollRect.OrNull()?.OnDrag(pointer);
        dragging = !longPressTriggered;
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        ScrollRect.OrNull()?.OnEndDrag(pointer);
        dragging = false;
    }

    protected override void OnCreated()
    {
        (Button, ScrollRect) = (GetComponent<Button>(), GetComponentInParent<ScrollRect>());
        if (string.IsNullOrEmpty(Path)) return;
        ClickAction ??= () => Run(Path);
        LongPressAction ??= () => Run(LongPressPath);
    }

    protected override void OnUpdate()
    {
        if (!isPressing || dragging || longPressTriggered || !IsLong || !uiBtnMultiStatus.HasFlag(UIBtnMultiStatus.LongPressClick)) return;
        longPressTriggered = true;
        Act(UIBtnMultiStatus.LongPressClick);
    }

    /// <summary>Ends the press, because a hidden widget doesn't receive the release.</summary>
    protected override void OnDisabled() => isPressing = false;

    void Act(UIBtnMultiStatus kind)
    {
        var action = kind == UIBtnMultiStatus.Click ? ClickAction : LongPressAction;
        if (action == null || Block || !uiBtnMultiStatus.HasFlag(kind) || Time.RealSinceStartup - lastClickTime < ClickInterval) return;
        lastClickTime = Time.RealSinceStartup;
        try
        {
            action();
        }
        catch (Exception error)
        {
            Log.Exception(error, WorldObject);
        }
    }
}
