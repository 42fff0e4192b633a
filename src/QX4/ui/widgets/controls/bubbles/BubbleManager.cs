using Zarn;

/// <summary>Opens a small page beside the selected widget, and closes it when the player does something else.</summary>
/// <remarks>Page parameters: "tip" is the text, "posOffset" an anchor in the caller's local space, "extraOffset" moves the body.</remarks>
public class BubbleManager : MonoSingletonAC<BubbleManager>
{
    /// <summary>Pixels between the screen's edge and a bubble that had to be pushed back.</summary>
    const float ScreenMargin = 10;

    /// <summary>World units that a list may move the caller before its bubble closes.</summary>
    const float ScrollTolerance = 0.1f;

    public static BubbleDirection defaultDirection = BubbleDirection.Bottom;

    public AbstractBubble? CurrentBubble;

    /// <summary>Keeps the bubble open until code closes it.</summary>
    public bool DisableCheckEveryFrame;

    /// <summary>Only used by scripts.</summary>
    public Vector2 paddingScreen;

    WorldObject? lastClickGo;
    Vector3 lastBubbleCallerGoPosition;

    public bool bubbleShown { get; private set; }

    public Camera? Cam => PageMgr.UICam;

    public RectTransform? BubbleParentRect => PageMgr.GetPageRootParent(PageType.BubblePage) as RectTransform;

    /// <summary>The unit vector in the direction of a side.</summary>
    public static Vector2 WayOf(BubbleDirection side) => side switch
    {
        BubbleDirection.Left => -Vector2.UnitX,
        BubbleDirection.Right => Vector2.UnitX,
        BubbleDirection.Top => Vector2.UnitY,
        _ => -Vector2.UnitY,
    };

    /// <summary>The side that faces the centre of the screen, for a point relative to that centre.</summary>
    public static BubbleDirection FacingMiddle(Vector2 point)
    {
        if (Math.Abs(point.X) > Math.Abs(point.Y)) return point.X > 0 ? BubbleDirection.Left : BubbleDirection.Right;
        return point.Y > 0 ? BubbleDirection.Bottom : BubbleDirection.Top;
    }

    /// <summary>The centre of one of the caller's edges, in world space.</summary>
    public static Vector3 CalcWorldPos(RectTransform rt, ref BubbleDirection direction)
    {
        if (direction == BubbleDirection.Auto) direction = defaultDirection;
        return CalcWorldPos(rt, rt.Rect.Center + WayOf(direction) * rt.Rect.Size / 2, ref direction);
    }

    public static Vector3 CalcWorldPos(RectTransform rt, Vector2 anchorPos, ref BubbleDirection direction)
    {
        if (direction == BubbleDirection.Auto) direction = defaultDirection;
        return rt.TransformPoint(new Vector3(anchorPos, 0));
    }

    /// <summary>The offset that moves a body completely onto the screen, in interface units.</summary>
    public static Vector2 CalcBodyAdjustScreenOffset(Vector2 originAnchorPos, Vector2 rootScreenPos, Vector2 bodySize, Vector2 bodyPivot)
    {
        var scale = ScreenHelper.Inst.UIToScreenScale;
        var center = (originAnchorPos - bodySize * (bodyPivot - new Vector2(0.5f))) * scale;
        return new Vector2(CalcAxisOffset(0, center, rootScreenPos, bodySize * scale), CalcAxisOffset(1, center, rootScreenPos, bodySize * scale));
    }

    /// <summary>The offset along one axis, from pixels to interface units. Only the edge in the caller's half of the screen matters.</summary>
    public static float CalcAxisOffset(int axis, Vector2 anchorScreenOffset, Vector2 rootScreenPos, Vector2 bodyScreenSize)
    {
        var length = (int)Screen.Size[axis];
        var center = rootScreenPos[axis] + anchorScreenOffset[axis];
        var half = bodyScreenSize[axis] / 2;
        var (over, back) = rootScreenPos[axis] > length / 2 ? (center + half - length, -1) : (half - center, 1);
        return over > 0 ? back * (over + ScreenMargin) * ScreenHelper.Inst.ScreenToUIScale : 0;
    }

    public static Vector2 CalcNewAnchorPos(Vector2 rectSize, Vector2 newPivot, Vector2 oldPivot, Vector2 oldAnchorPos) =>
        oldAnchorPos + rectSize * (oldPivot - newPivot);

    /// <summary>Opens a bubble by name for the selected widget, which is the button that was just clicked.</summary>
    public void Show(string bubbleName, BubbleDirection direction, PageParam? pageParams = null)
    {
        if (EventSystem.Selected.OrNull() is not { Transform: RectTransform callerRect } caller) return;
        if (bubbleShown && caller == lastClickGo && caller.GetComponent<BubbleFlag>().OrNull() is { toggleVisible: true })
        {
            HideCurrentBubble();
            return;
        }

        UnitsAudioHelper.PlayWidgetClip("BubbleAppear");
        DoShow(bubbleName, CalcDirection(callerRect, direction), pageParams ?? [], callerRect);
    }

    public BubbleDirection CalcDirection(RectTransform callerRect, BubbleDirection direction) =>
        direction == BubbleDirection.Auto && BubbleParentRect.OrNull() is { } root ? FacingMiddle(root.InverseTransformPoint(callerRect.Position).AsVector2()) : direction;

    public void HideCurrentBubble()
    {
        if (CurrentBubble.Exists()) CurrentBubble.Hide();
        (lastClickGo, bubbleShown) = (null, false);
    }

    protected override void Construct() => WorldObject.Name = nameof(BubbleManager);

    protected override void Release() { }

    protected override void OnLateUpdate()
    {
        if (!bubbleShown || DisableCheckEveryFrame) return;
        var hasLeftCaller = !lastClickGo.Exists() || EventSystem.Selected != lastClickGo;
        var closes = Input.Touches switch
        {
            [] => hasLeftCaller, // by keys or gamepad
            [{ Phase: TouchPhase.Ended }, ..] => hasLeftCaller || HasScrolled(lastClickGo!),
            _ => false,
        };
        if (closes) HideCurrentBubble();
    }

    void DoShow(string bubbleName, BubbleDirection side, PageParam pageParams, RectTransform caller)
    {
        if (CurrentBubble.Exists() && CurrentBubble.PageName != bubbleName) HideCurrentBubble();
        if (PageMgr.IsPageActive(bubbleName)) PageMgr.Hide(bubbleName, withTween: false);
        var anchor = pageParams.ContainsKey("posOffset") ? CalcWorldPos(caller, pageParams.PopGet<Vector2>("posOffset"), ref side) : CalcWorldPos(caller, ref side);
        pageParams.Add("direction", side);
        if (PageMgr.ShowBubblePage(bubbleName, pageParams).OrNull() is not { } page) return;
        page.Transform.Position = anchor;
        if (page is AbstractBubble bubble) (CurrentBubble = bubble).PlaceArrowAndBody();
        lastClickGo = caller.WorldObject;
        lastBubbleCallerGoPosition = caller.Position;
        bubbleShown = true;
    }

    bool HasScrolled(WorldObject caller) =>
        caller.GetComponentInParent<ScrollRect>().Exists()
        && caller.GetComponent<BubbleFlag>().OrNull() is not { ignoreScroll: true }
        && Vector3.Distance(caller.Transform.Position, lastBubbleCallerGoPosition) > ScrollTolerance;

    [ResetState]
    static void Reset() => defaultDirection = BubbleDirection.Bottom;
}
