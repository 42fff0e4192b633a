/*
 * Reduces hover, press, selection and interactability to one state and shows it on a graphic by
 * tint or sprite. Pointer and selection handlers only change what FindState reads, then call
 * RefreshState, which passes a changed state to ShowState; a colour change then runs on in
 * OnLateUpdate through Fade. OnLateUpdate also asks the canvas groups again when the tree version
 * has moved. Enabled widgets stand in a shared static list that WidgetSearch goes through for
 * navigation. Overrides of OnEnabled and OnDisabled must call the base, or the widget is missing
 * from that list or stays in it.
 */
namespace OrrinEngine;

/// <summary>Base of widgets for pointer, keyboard and gamepad. It shows the widget's state and takes part in navigation.</summary>
public class Selectable : SceneBehaviour, IPointerEnterHandler, IPointerExitHandler, IPointerDownHandler, IPointerUpHandler,
    ISelectHandler, IDeselectHandler, IMoveHandler
{
    static readonly List<Selectable> all = [];

    [Stored] bool interactable = true;
    /// <summary>
    /// The tint at the start of the current fade; a fade is running while fadeProgress is below 1.
    /// </summary>
    Color fadeFrom = Color.White;
    float fadeProgress = 1;
    bool isHovered;
    bool isPressed;
    /// <summary>
    /// Cached answer of AreGroupsInteractable, so that IsInteractable need not climb the tree on
    /// each call.
    /// </summary>
    bool areGroupsInteractable = true;
    int treeVersion; // when the groups were last asked

    /// <summary>The graphic that shows the state; by default the one on the same object.</summary>
    [Stored] public Graphic? TargetGraphic { get; set; }

    /// <summary>Text that fades to half its opacity while the widget is disabled.</summary>
    [Stored] public Graphic? FadingLabel { get; set; }

    [Stored] public WidgetTransition Transition { get; set; } = WidgetTransition.Colors;

    [Stored] public StateColors Colors { get; set; } = new();

    [Stored] public StateSprites Sprites { get; set; } = new();

    /// <summary>Set it to false to skip the widget in keyboard and gamepad navigation.</summary>
    [Stored] public bool Navigable { get; set; } = true;

    /// <summary>The widget to the left in navigation; by default the nearest one in that direction.</summary>
    [Stored] public Selectable? Left { get; set; }

    [Stored] public Selectable? Right { get; set; }

    [Stored] public Selectable? Up { get; set; }

    [Stored] public Selectable? Down { get; set; }

    /// <summary>The widget's own switch. <see cref="IsInteractable"/> also considers the canvas groups around it.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value) return;
            interactable = value;
            // A widget that is switched off gives up the selection, so that keys no longer go to
            // it.
            if (!value && IsSelected) EventSystem.Selected = null;
            RefreshState();
        }
    }

    public RectTransform RectTransform => RectTransform.Of(this);

    public WidgetState State { get; private set; }

    protected bool IsSelected => EventSystem.Selected == WorldObject;

    /// <summary>The enabled widgets, in no particular order.</summary>
    internal static IReadOnlyList<Selectable> All => all;

    public virtual bool IsInteractable() => interactable && areGroupsInteractable;

    public void Select() => EventSystem.Selected = WorldObject;

    public virtual void OnPointerEnter(PointerEvent pointer)
    {
        isHovered = true;
        RefreshState();
    }

    public virtual void OnPointerExit(PointerEvent pointer)
    {
        isHovered = false;
        RefreshState();
    }

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        if (pointer.Button != MouseButton.Left) return;
        // Recorded even if the widget is not interactable: FindState tests that first and still
        // gives Disabled.
        isPressed = true;
        if (IsInteractable()) Select();
        RefreshState();
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        if (pointer.Button != MouseButton.Left) return;
        isPressed = false;
        RefreshState();
    }

    public virtual void OnSelected() => RefreshState();

    public virtual void OnDeselected() => RefreshState();

    public virtual void OnMove(MoveDirection direction)
    {
        var next = FindNext(direction);
        // With no widget in that direction, the selection stays where it is.
        if (!next.Exists()) return;
        next.Select();
        var view = next.WorldObject.GetComponentInParent<ScrollRect>();
        if (view.Exists()) view.Reveal(next.RectTransform);
    }

    /// <summary>The next widget in a direction of navigation.</summary>
    public virtual Selectable? FindNext(MoveDirection direction)
    {
        var chosen = direction switch
        {
            MoveDirection.Left => Left,
            MoveDirection.Right => Right,
            MoveDirection.Up => Up,
            MoveDirection.Down => Down,
            _ => null,
        };
        // An assigned neighbour is taken without a search. WidgetSearch decides when there is
        // none, and for directions without a property, such as Next.
        return chosen.OrNull() ?? WidgetSearch.Next(this, direction);
    }

    protected internal override void OnCreated()
    {
        if (!TargetGraphic.Exists()) TargetGraphic = GetComponent<Graphic>();
    }

    protected internal override void OnEnabled()
    {
        all.Add(this);
        // Must come before FindState, which depends on the cached group answer.
        AskGroups();
        State = FindState();
        ShowState(State, isInstant: true);
    }

    protected internal override void OnDisabled()
    {
        all.Remove(this);
        // Cleared so that the widget doesn't come back highlighted or pressed when it is enabled
        // again.
        isHovered = isPressed = false;
        if (IsSelected) EventSystem.Selected = null;
        State = WidgetState.Normal;
        ShowState(State, isInstant: true);
    }

    protected internal override void OnLateUpdate()
    {
        if (treeVersion != RectTransform.TreeVersion) AskGroups();
        // Unscaled time lets the fade go on while game time is slowed or stopped.
        if (fadeProgress < 1) Fade(Time.UnscaledDelta);
    }

    /// <summary>Updates the displayed state.</summary>
    protected void RefreshState()
    {
        var next = FindState();
        // Leaving on an equal state also keeps a running fade from starting over.
        if (next == State || !IsOn) return;
        State = next;
        ShowState(next, isInstant: false);
    }

    /// <summary>Displays a state with colours or sprites, depending on the transition.</summary>
    protected virtual void ShowState(WidgetState state, bool isInstant)
    {
        if (FadingLabel.Exists()) FadingLabel.Tint = Color.White.WithAlpha(state == WidgetState.Disabled ? 0.5f : 1);
        if (!TargetGraphic.Exists()) return;
        if (Transition == WidgetTransition.Sprites && TargetGraphic is Image image) image.OverrideSprite = Sprites.Of(state);
        if (Transition != WidgetTransition.Colors) return;
        // Starting from the present tint avoids a jump when the state changes in mid-fade: a grey
        // on its way from 1 to 0.78 that has reached 0.89 goes on from 0.89.
        fadeFrom = TargetGraphic.Tint;
        fadeProgress = 0;
        // An infinite step brings the progress to 1 at once. Fade takes its goal from State, not
        // from the parameter, so State must be set before this method is called.
        if (isInstant || Colors.FadeSeconds <= 0) Fade(float.PositiveInfinity);
    }

    [ResetState]
    static void Reset() => all.Clear();

    WidgetState FindState()
    {
        // The order is the priority: a pressed widget that is also selected and hovered shows
        // Pressed.
        if (!IsInteractable()) return WidgetState.Disabled;
        if (isPressed) return WidgetState.Pressed;
        if (IsSelected) return WidgetState.Selected;
        return isHovered ? WidgetState.Highlighted : WidgetState.Normal;
    }

    void Fade(float seconds)
    {
        // With FadeSeconds at 0.1, a frame of 0.02 seconds adds 0.2. The lower bound prevents
        // division by zero.
        fadeProgress = Math.Min(1, fadeProgress + seconds / Math.Max(Colors.FadeSeconds, 1e-5f));
        if (TargetGraphic.Exists()) TargetGraphic.Tint = Color.Lerp(fadeFrom, Colors.Of(State), fadeProgress);
    }

    void AskGroups()
    {
        treeVersion = RectTransform.TreeVersion;
        areGroupsInteractable = AreGroupsInteractable();
        RefreshState();
    }

    bool AreGroupsInteractable()
    {
        // Climbs from the widget's own object to the root. A group that blocks is tested before
        // IgnoreParentGroups, so that flag shields only from groups further up.
        for (Transform? t = Transform; t.Exists(); t = t.Parent)
        {
            var group = t.GetComponent<CanvasGroup>();
            if (!group.Exists() || !group.IsOn) continue;
            if (!group.Interactable) return false;
            if (group.IgnoreParentGroups) return true;
        }

        return true;
    }
}
