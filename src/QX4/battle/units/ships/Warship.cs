using Zarn.QX4;

namespace Zarn;

/// <summary>
/// A ship whose guns and launchers are units of their own. The ship itself takes no damage: it sinks when its last battery is destroyed.
/// From afar the HUD marks the ship, from close by its batteries.
/// </summary>
public partial class Warship : SceneBehaviour
{
    /// <summary>Broadcast with the ship and the battery that was destroyed last.</summary>
    public const string MSG_WarshipDestroy = "WarshipDestroy";

    /// <summary>Broadcast with the transform of a ship that is lost.</summary>
    public const string MSG_RemoveWarshipFromGroup = "RemoveWarshipFromGroup";

    const float RadarInterval = 0.5f;

    bool sinking;
    float disappearTime;
    ShipTargetRect? shipTargetRect;

    public CannonBatteryControl[] cannonAiArr = [];
    public MissileBatteryControl[] missileAiArr = [];

    /// <summary>The batteries that are left. The scripts add each one when they have built it.</summary>
    public readonly List<UnitManager> childrenUnitList = [];

    /// <summary>Also the language key of its name.</summary>
    public string warshipCode = "";

    public string warshipCfgCode = "";

    /// <summary>Seconds from its loss until it starts to sink.</summary>
    [Stored] public float sinkDelay = 2;

    /// <summary>Metres a second.</summary>
    [Stored] public float sinkSpeed = 3;

    /// <summary>Metres that it sinks before it is removed.</summary>
    [Stored] public float height = 20;

    /// <summary>Beyond this squared distance from the player it has one marker.</summary>
    [Stored] public float switchRadarDisSqr = 4000 * 4000;

    [Stored] public WorldObject? waterWave;

    /// <summary>The wreck's material.</summary>
    [Stored] public Material? DestroyMat;

    public enum DisplayRadar { None, ShipRadar, UnitRadar, AllHide }

    public string NickName { get; set; } = "";

    /// <summary>Its batteries are frozen.</summary>
    public bool OutOfControl { get; set; }

    public bool IsAlive { get; set; }

    public int MissileLevel { get; set; }

    /// <summary>Has the scripts build the batteries, and puts the ship on the HUD.</summary>
    public void Init(string warshipCode, int cannonLev, int missileLev, string warshipCfgCode)
    {
        (this.warshipCode, this.warshipCfgCode, NickName) = (warshipCode, warshipCfgCode, LanguageManager.GetValue(warshipCode));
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

    /// <summary>Releases the batteries once the fight has begun, and chooses the markers by the player's distance.</summary>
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

    /// <summary>Sinking runs on game time, so a wreck does not vanish during a pause.</summary>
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
