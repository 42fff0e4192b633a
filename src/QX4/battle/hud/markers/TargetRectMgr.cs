using Zarn.QX4;

namespace Zarn;

/// <summary>Manages the HUD's markers: one for each unit except the player's, and those of fixed places. They are its children.</summary>
[ExecutionOrder(StepOrder.Hud)]
public class TargetRectMgr : SceneBehaviour
{
    const int PreInitSize = 5;

    /// <summary>Canvas units between the markers of a group that stands on the ground. Nearer ones are left out.</summary>
    const float GroupRoom = 76;

    /// <summary>The number of fighters, batteries and vehicles in view that have full markers. The others are shown as dots.</summary>
    const int MostInFull = 3;

    static readonly Comparison<(TargetRect Rect, Vector2 Place)> byRank = (a, b) => a.Rect.Outranks(b.Rect) ? -1 : b.Rect.Outranks(a.Rect) ? 1 : 0;

    static TargetRectMgr? inst;

    readonly Queue<TargetRect> availableTargetRects = new(PreInitSize);
    readonly Dictionary<int, TargetRect> targetRects = new(PreInitSize);
    readonly List<(TargetRect Rect, Vector2 Place)> shown = new(64);
    TargetRect template;

    /// <summary>The manager; null if there is no battle with markers.</summary>
    public static TargetRectMgr? Inst => inst.OrNull();

    /// <summary>The camera with which units are projected.</summary>
    public virtual Camera? Camera => HudPlaces.Camera;

    /// <summary>The places that this frame's HUD takes.</summary>
    public HudRoom Room { get; } = new();

    protected Canvas Canvas { get; private set; }

    protected RectTransform CanvasRectTrans => Canvas.RectTransform;

    /// <summary>The marker of a unit; null for the player's own unit and for dead ones.</summary>
    public TargetRect? GetTargetRect(int hashCode) => targetRects.GetValueOrDefault(hashCode);

    [PublicApi]
    public void RefreshAll()
    {
        foreach (var rect in targetRects.Values) rect.Refresh();
    }

    /// <summary>True if a unit's marker is shown. A unit near the picture's edge has an arrow instead.</summary>
    public virtual bool IsVisible(TargetRect rect) =>
        !HudPlaces.HideMarkers && !(Radar.Exist && Radar.Inst.HasArrowTo(rect.UnitManager)) && rect.IsVisible(Camera);

    /// <summary>Converts pixels to canvas units, whose origin is the canvas's centre.</summary>
    public virtual Vector2 GetLocalPosition(Vector2 screenPosition) => screenPosition / Canvas.ScaleFactor - CanvasRectTrans.Rect.Size / 2;

    public void RegisterFlag(FlagHierarchyKeeper flagHierarchyKeeper) =>
        Engine.Instantiate(Loader.FlagTargetRectLoader()!, Transform).InitTarget(flagHierarchyKeeper);

    /// <summary>Creates a marker for a warship. It stays hidden until the warship shows it.</summary>
    public ShipTargetRect RegisterShip(Warship warship)
    {
        var marker = Engine.Instantiate(Loader.ShipTargetRectLoader()!, Transform);
        marker.InitTarget(warship);
        return marker;
    }

    /// <summary>Creates a marker for waypoints.</summary>
    public FlyRoadTargetRect RegisterFlyRoadTarget() => Engine.Instantiate(Loader.FlyRoadTargetRectLoader()!, Transform);

    /// <summary>Moves a marker to a world position. It is hidden if the position is null or out of sight, and while all markers are.</summary>
    public void Place(Transform marker, Vector3? point)
    {
        if (point != null && !HudPlaces.HideMarkers && !HudPlaces.IsBehindInstruments(point.Value) && Camera.OrNull()?.WorldToScreenPoint(point.Value) is { Z: > 0 } seen)
            marker.LocalPosition = new Vector3(GetLocalPosition(new Vector2(seen.X, seen.Y)), 0);
        else
            marker.Position = TargetRect.InvisiblePos;
    }

    protected override void OnCreated()
    {
        if (GetType() == typeof(TargetRectMgr)) inst = this;
        Canvas = WorldObject.GetComponentInParent<Canvas>()!;
        template = GameModeHelper.IsCampaignMode(BattleContext.GameMode)
            ? Loader.SceneBehaviourLoader<TargetRect>("ui_prefab_TargetRect2023")!
            : Loader.TargetRectLoader()!;
        for (var i = 0; i < PreInitSize; i++) Recycle(MakeRect());
        if (BattleContext.GameMode == GameMode.NEXO_ESCORTAIRBUS) MarkEscortLocations();

        foreach (var unit in BattleContext.GetAllUnits()) OnUnitInit(unit);
        Messenger<UnitManager>.AddListener(MessengerName.MSG_UnitInit, OnUnitInit);
        Messenger<UnitManager>.AddListener(MessengerName.MSG_UnitDestroy, OnUnitDestroy);
    }

    protected override void OnDestroyed()
    {
        Messenger<UnitManager>.RemoveListener(MessengerName.MSG_UnitInit, OnUnitInit);
        Messenger<UnitManager>.RemoveListener(MessengerName.MSG_UnitDestroy, OnUnitDestroy);
    }

    protected override void OnLateUpdate()
    {
        if (BattleContext.IsVideoClipMode) return;
        shown.Clear();
        foreach (var rect in targetRects.Values)
        {
            var isVisible = IsVisible(rect);
            if (isVisible) shown.Add((rect, GetLocalPosition(new Vector2(rect.ScreenPosition.X, rect.ScreenPosition.Y))));
            else rect.Transform.LocalPosition = TargetRect.InvisiblePos;
            rect.WorldObject.SetActive(isVisible);
        }

        Room.Clear();
        if (Inst == this) TakesRoom.TakeAll(Room, this);
        shown.Sort(byRank);
        var left = MostInFull;
        for (var i = 0; i < shown.Count; i++)
        {
            var (rect, place) = shown[i];
            if (StandsBehindAnother(i))
            {
                rect.Transform.LocalPosition = TargetRect.InvisiblePos;
                shown.RemoveAt(i--);
                continue;
            }

            rect.Transform.LocalPosition = new Vector3(place, 0);
            if (IsInPicture(place) && rect.Arrange(place, Room, left > 0, -CanvasRectTrans.Rect.Height / 2) && !rect.IsLandmark) left--;
        }
    }

    bool IsInPicture(Vector2 place) => Vector2.Abs(place) is var distance && distance.X < CanvasRectTrans.Rect.Width / 2 && distance.Y < CanvasRectTrans.Rect.Height / 2;

    /// <summary>True if another marker stands for this one: from afar, a base needs only one. What the player has locked always keeps its own.</summary>
    bool StandsBehindAnother(int index)
    {
        var (rect, place) = shown[index];
        if (rect.LockRect.Enabled || !rect.IsOnGround) return false;
        for (var i = 0; i < index; i++)
            if (shown[i].Rect.IsOnGround && shown[i].Rect.UnitManager!.Camp == rect.UnitManager!.Camp && Vector2.Distance(shown[i].Place, place) < GroupRoom)
                return true;

        return false;
    }

    void OnUnitInit(UnitManager unit)
    {
        if (unit.IsMyself || !unit.IsAlive || targetRects.ContainsKey(unit.HashCode)) return;
        var rect = availableTargetRects.Count > 0 ? availableTargetRects.Dequeue() : MakeRect();
        rect.WorldObject.SetActive(true);
        rect.InitTarget(unit);
        targetRects[unit.HashCode] = rect;
    }

    void OnUnitDestroy(UnitManager unit)
    {
        if (targetRects.Remove(unit.HashCode, out var rect)) Recycle(rect);
    }

    TargetRect MakeRect()
    {
        var rect = Engine.Instantiate(template, Transform);
        rect.Transform.LocalPosition = new Vector3(0, 100000, 0);
        return rect;
    }

    void Recycle(TargetRect rect)
    {
        rect.WorldObject.SetActive(false);
        availableTargetRects.Enqueue(rect);
    }

    void MarkEscortLocations()
    {
        var marker = Loader.SceneBehaviourLoader<LeaderboardTargetRect>("ui_prefab_LeaderboardTargetRect");
        if (!marker.Exists()) return;
        Engine.Instantiate(marker, Transform).Init(this, new Vector3(6765, 1, 2060), "Icon_Radar_C", LanguageManager.GetValue("LocationSite_Airport"));
        Engine.Instantiate(marker, Transform).Init(this, new Vector3(-10798, 1, -5015), "Icon_Radar_Flyframe", LanguageManager.GetValue("LocationSite_AirForceBase"));
    }

    [ResetState]
    static void Reset() => inst = null;
}
