using Zarn.QX4;

namespace Zarn;

/// <summary>
/// A ship whose guns and launchers are separate units. The ship itself takes no damage: it sinks when its last battery is destroyed. At a distance
/// the HUD marks the ship, and close by its batteries.
/// </summary>
public partial class Warship : SceneBehaviour
{
    /// <summary>Broadcast with the ship and its last battery when that is destroyed.</summary>
    public const string MSG_WarshipDestroy = "WarshipDestroy";

    /// <summary>Broadcast with the transform of a lost ship.</summary>
    public const string MSG_RemoveWarshipFromGroup = "RemoveWarshipFromGroup";

    const float RadarInterval = 0.5f;

    bool sinking;
    float disappearTime;
    ShipTargetRect? shipTargetRect;

    public CannonBatteryControl[] cannonAiArr = [];
    public MissileBatteryControl[] missileAiArr = [];

    /// <summary>The remaining batteries. The scripts add them.</summary>
    public readonly List<UnitManager> childrenUnitList = [];

    /// <summary>The ship's code, which is also the text key of its name.</summary>
    public string warshipCode = "";

    public string warshipCfgCode = "";

    /// <summary>Seconds from the loss of the ship until it starts to sink.</summary>
    [Stored] public float sinkDelay = 2;

    /// <summary>Sinking speed in metres per second.</summary>
    [Stored] public float sinkSpeed = 3;

    /// <summary>Depth in metres at which the sinking ship is removed.</summary>
    [Stored] public float height = 20;

    /// <summary>The squared distance from the player beyond which the ship has a single marker.</summary>
    [Stored] public float switchRadarDisSqr = 4000 * 4000;

    [Stored] public WorldObject? waterWave;

    /// <summary>The wreck's material.</summary>
    [Stored] public Material? DestroyMat;

    public enum DisplayRadar { None, ShipRadar, UnitRadar, AllHide }

    public string NickName { get; set; } = "";

    /// <summary>Disables the ship's batteries.</summary>
    public bool OutOfControl { get; set; }

    public bool IsAlive { get; set; }

    public int MissileLevel { get; set; }

    /// <summary>Creates the batteries through the scripts, and adds the ship to the HUD.</summary>
    public void Init(string warshipCode, int cannonLev, int missileLev, string warshipCfgCode)
    {
        this.warshipCode = warshipCode;
        this.warshipCfgCode = warshipCfgCode;
        NickName = LanguageManager.GetValue(warshipCode);
        CfgdataProxy.InitCannonBattery(cannonLev, this);
        CfgdataProxy.InitMissileBattery(missileLev, this);
        (MissileLevel, IsAlive) = (missileLev, true);
        shipTargetRect = TargetRectMgr.Inst.OrNull()?.RegisterShip(this);
        if (!BattleMiscProxy.IsNavalBattleCreatedEnemyNPC)
        {
            OutOfControl = true;
            SetChildrenControlState();
            SwitchDisplayRadar(DisplayRadar.AllHide);
        }

        if (Radar.Exist) Radar.Inst.RegisterShip(this);
        if (MiniMapManager.Exist) MiniMapManager.Inst.RegisterShip(this);
        DetectRadar();
        CallRepeating(nameof(DetectRadar), RadarInterval, RadarInterval);
    }

    public void SetChildrenControlState()
    {
        foreach (var battery in childrenUnitList)
            if (battery.Exists())
                battery.Keeper!.OutOfControl = OutOfControl;
    }

    /// <summary>Enables the batteries when the fight has begun, and selects the markers by the player's distance.</summary>
    public void DetectRadar()
    {
        var isWaiting = BattleContext.GameMode == GameMode.LABS_NAVAL_BATTLE && OutOfControl && !BattleMiscProxy.IsNavalBattleCreatedEnemyNPC;
        if (isWaiting || (BattleManager.Exist && BattleManager.Inst.IsInMovie))
        {
            SwitchDisplayRadar(DisplayRadar.AllHide);
            return;
        }

        if (OutOfControl)
        {
            OutOfControl = false;
            SetChildrenControlState();
        }

        if (sinking || !BattleContext.Player.Exists()) return;
        var isFar = Vector3.DistanceSquared(BattleContext.PlayerPosition, Transform.Position) > switchRadarDisSqr;
        SwitchDisplayRadar(isFar ? DisplayRadar.ShipRadar : DisplayRadar.UnitRadar);
    }

    public void SwitchDisplayRadar(DisplayRadar mode)
    {
        shipTargetRect.OrNull()?.SetVisiable(mode == DisplayRadar.ShipRadar);
        if (TargetRectMgr.Inst.OrNull() is not { } markers) return;
        foreach (var battery in childrenUnitList)
            markers.GetTargetRect(battery.HashCode).OrNull()?.SetVisible(mode is not (DisplayRadar.ShipRadar or DisplayRadar.AllHide));
    }

    public void OnUnitDestroy(UnitManager unit)
    {
        if (!childrenUnitList.Remove(unit) || childrenUnitList.Count > 0) return;
        Messenger<Warship, UnitManager>.Broadcast(MSG_WarshipDestroy, this, unit, MessengerMode.DontRequireListener);
        Messenger<Transform>.Broadcast(MSG_RemoveWarshipFromGroup, Transform, MessengerMode.DontRequireListener);
        CallLater(nameof(DelaySinking), sinkDelay);
        ChangeToDestroyMaterial();
        UnitsAudioHelper.PlayClip("PlayerPlane_exp", Transform.Position);
        ExplosionManager.BoatExplosion(Transform.Position, Transform.Rotation);
        IsAlive = false;
        KillMoveTweener();
    }

    /// <summary>Starts sinking. This uses game time, so that a wreck doesn't disappear during a pause.</summary>
    public void DelaySinking() => (sinking, disappearTime) = (true, Time.Now + height / sinkSpeed);

    public void ChangeToDestroyMaterial()
    {
        waterWave.OrNull()?.SetActive(false);
        if (!DestroyMat.Exists()) return;
        foreach (var renderer in WorldObject.GetComponentsInChildren<MeshRenderer>()) // smoke and fire keep their own
            for (var part = 0; part < renderer.SharedMaterials.Count; part++)
                renderer.SetMaterial(part, DestroyMat);
    }

    protected override void OnCreated()
    {
        cannonAiArr = [.. WorldObject.GetComponentsInChildren<CannonBatteryControl>()];
        missileAiArr = [.. WorldObject.GetComponentsInChildren<MissileBatteryControl>()];
        Messenger<UnitManager>.AddListener(MessengerName.MSG_UnitDestroy, OnUnitDestroy);
    }

    protected override void OnUpdate()
    {
        if (!sinking)
        {
            if (tweenerPaused && BattleMiscProxy.IsNavalBattleCreatedEnemyNPC) ResumeMove();
            return;
        }

        Transform.Translate(new Vector3(0, -sinkSpeed * Time.Delta, 0));
        if (Time.Now <= disappearTime) return;
        sinking = false;
        Engine.Destroy(WorldObject);
    }

    protected override void OnDestroyed() => Messenger<UnitManager>.RemoveListener(MessengerName.MSG_UnitDestroy, OnUnitDestroy);
}
