using UIBinding;
using Zarn.QX4;

namespace Zarn;

/// <summary>
/// What the pilot reads in the view close behind his plane: figures with scales that run past them, a pitch ladder, a compass, and two marks that
/// show where the model points.
/// </summary>
[ExecutionOrder(StepOrder.Hud)]
public partial class ThirdControl : VistaMonoContext
{
    /// <summary>Seconds between two figures. The scales move all the time.</summary>
    const float SpeedAndHeightUpdateInterval = 0.2f;

    const float AimRise = 22; // canvas units, so that the plane's tail doesn't hide it

    static readonly Vector3 InvisablePoint = new(0, -10000, 0);

    /// <summary>On the plane's axis, in metres: where the far mark stands, and the aim.</summary>
    public static readonly Vector3 Pos1 = new(0, 0, 900), Pos2 = new(0, 0, 135);

    [Stored] public RectTransform aimRect;
    [Stored] public RectTransform fixedRect;

    readonly IntProperty _privateSpeedProperty = new();
    readonly IntProperty _privateHeightProperty = new();
    readonly IntProperty _privateLongitudeTextProperty = new();
    readonly BoolProperty _privateIsHudOpenProperty = new();

    PlayerPlaneHierarchyKeeper? _keeper;
    double _lastUpdateSpeedAndHeightTime = double.NegativeInfinity;
    float _speed;
    float _height;

    public PlayerPlaneHierarchyKeeper? Keeper =>
        _keeper.Exists() ? _keeper : _keeper = BattleContext.PlayerUnitManager.OrNull()?.Keeper as PlayerPlaneHierarchyKeeper;

    /// <summary>The view is the current one, and the player flies.</summary>
    public static bool CanExecution => CameraManager.IsCameraActive(CameraType.ThirdCam) && BattleContext.PlayerUnitManager.OrNull()?.IsAlive == true;

    protected override void OnStart() => MeasureScales();

    protected override void OnEnabled() => ListenToScales(true);

    protected override void OnDisabled() => ListenToScales(false);

    protected override void OnLateUpdate()
    {
        var isShown = CanExecution && Keeper.Exists();
        _privateIsHudOpenProperty.SetValue(isShown);
        Transform.LocalPosition = isShown ? Vector3.Zero : InvisablePoint;
        if (!isShown) return;
        Place(fixedRect, Pos1, 0);
        Place(aimRect, Pos2, AimRise);
        UpdateSpeedAndHeight(Keeper!);
        SetAngleScroll(Keeper!);
        SetALTScroll();
        SetSpeedScroll();
        SetLongitudeScroll(Keeper!.LayerX.Forward);
    }

    void Place(RectTransform mark, Vector3 place, float rise)
    {
        var point = CameraManager.Inst.CurrentCamera!.WorldToViewportPoint(Keeper!.LayerX.TransformPoint(place));
        mark.AnchoredPosition = point.Z > 0
            ? (new Vector2(point.X, point.Y) - new Vector2(0.5f)) * ((RectTransform)Transform).Rect.Size + new Vector2(0, rise)
            : new Vector2(InvisablePoint.X, InvisablePoint.Y);
    }

    void UpdateSpeedAndHeight(PlayerPlaneHierarchyKeeper keeper)
    {
        var plane = keeper.PlayerPlaneAction!;
        var speed = EnterAnimMgr.IsAnimPlaying ? plane.PlaneProperty!.NormalSpeed : plane.GetSpeed();
        _speed = plane.IsAlive ? speed * CfgDataCollection.GetMiscCfgData().PlaneSpeedDisplayScale : 0;
        _height = keeper.Root!.Position.Y;
        if (Time.RealSinceStartup - _lastUpdateSpeedAndHeightTime <= SpeedAndHeightUpdateInterval) return;
        _lastUpdateSpeedAndHeightTime = Time.RealSinceStartup;
        _privateHeightProperty.SetValue((int)_height);
        _privateSpeedProperty.SetValue((int)_speed);
    }
}
