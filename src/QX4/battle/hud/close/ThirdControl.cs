using UIBinding;
using Zarn.QX4;

namespace Zarn;

/// <summary>
/// The flight HUD for the close chase view and the cockpit view: speed, height and course with their scales, a pitch ladder, and two aim marks.
/// </summary>
[ExecutionOrder(StepOrder.Hud)]
public partial class ThirdControl : VistaMonoContext
{
    /// <summary>Seconds between two updates of the numbers. The scales move in every frame.</summary>
    const float SpeedAndHeightUpdateInterval = 0.2f;

    static readonly Vector3 invisiblePoint = new(0, -10000, 0);

    readonly IntProperty _privateSpeedProperty = new();
    readonly IntProperty _privateHeightProperty = new();
    readonly IntProperty _privateLongitudeTextProperty = new();
    readonly BoolProperty _privateIsHudOpenProperty = new();

    double lastUpdateSpeedAndHeightTime = double.NegativeInfinity;
    float speed;
    float height;

    public int Speed { get => _privateSpeedProperty.GetValue(); set => _privateSpeedProperty.SetValue(value); }

    public int Height { get => _privateHeightProperty.GetValue(); set => _privateHeightProperty.SetValue(value); }

    /// <summary>The course in degrees, from 0 to 359.</summary>
    public int LongitudeText { get => _privateLongitudeTextProperty.GetValue(); set => _privateLongitudeTextProperty.SetValue(value); }

    /// <summary>True if the HUD is on. Players can turn it off in the cockpit.</summary>
    public bool IsHudOpen { get => _privateIsHudOpenProperty.GetValue(); set => _privateIsHudOpenProperty.SetValue(value); }

    public static PlayerPlaneHierarchyKeeper? Keeper => BattleContext.PlayerUnitManager.OrNull()?.Keeper as PlayerPlaneHierarchyKeeper;

    /// <summary>The transform with the model's direction.</summary>
    public Transform? LayerX => Keeper.OrNull()?.LayerX;

    public PlayerPlaneAction? PlaneAction => Keeper.OrNull()?.PlayerPlaneAction;

    /// <summary>True if one of its views is current and the player is flying.</summary>
    public static bool CanExecution =>
        (CameraManager.IsCameraActive(CameraType.ThirdCam) || IsInCockpit) && BattleContext.PlayerUnitManager.OrNull()?.IsAlive == true;

    static bool IsInCockpit => CameraManager.IsCameraActive(CameraType.EngineRoomCam);

    static float planeSpeedDisplayScale => CfgDataCollection.GetMiscCfgData().PlaneSpeedDisplayScale;

    protected override void OnStart()
    {
        MeasureScales();
        RememberPlaces();
        OnSwitchCamera(); // the page may come after its view
    }

    protected override void OnEnabled()
    {
        ListenToScales(true);
        Messenger.AddListener("MSG_SwitchCamera", OnSwitchCamera);
        Messenger<UnitManager>.AddListener("UnitDestroy", OnUnitDestroy);
    }

    protected override void OnDisabled()
    {
        ListenToScales(false);
        Messenger.RemoveListener("MSG_SwitchCamera", OnSwitchCamera);
        Messenger<UnitManager>.RemoveListener("UnitDestroy", OnUnitDestroy);
    }

    protected override void OnLateUpdate()
    {
        var keeper = CanExecution ? Keeper : null;
        Transform.LocalPosition = keeper.Exists() ? Vector3.Zero : invisiblePoint;
        if (!keeper.Exists()) return;
        if (!IsInCockpit) PlaceMarks(keeper.LayerX);
        UpdateSpeedAndHeight(keeper);
        SetAngleScroll(keeper);
        SetALTScroll();
        SetSpeedScroll();
        SetLongitudeScroll(keeper.LayerX.Forward);
    }

    void UpdateSpeedAndHeight(PlayerPlaneHierarchyKeeper keeper)
    {
        var plane = PlaneAction!;
        speed = planeSpeedDisplayScale * (EnterAnimMgr.IsAnimPlaying ? plane.PlaneProperty!.NormalSpeed : plane.GetSpeed());
        height = keeper.Root!.Position.Y;
        if (Time.RealSinceStartup - lastUpdateSpeedAndHeightTime <= SpeedAndHeightUpdateInterval) return;
        lastUpdateSpeedAndHeightTime = Time.RealSinceStartup;
        (Height, Speed) = ((int)height, SpeedFigureOf(speed));
    }
}
