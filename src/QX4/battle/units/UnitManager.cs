using Zarn.QX4;

namespace Zarn;

/// <summary>
/// The central component of a battle unit. It knows the unit's identity, and all events go through it. The unit's action has its behaviour, and its
/// keeper its view. Tables with the keys of <see cref="CloudMsgKey"/> build, update and destroy it.
/// </summary>
public class UnitManager : SceneBehaviour
{
    /// <summary>Offline, a player's plane that is built later than this does not count as the start of the battle.</summary>
    const int GameStartSeconds = 5;

    const int DroneCarrierCoreSlot = 6;

    bool isDestroy;

    /// <summary>The unit's behaviour. It is selected when the unit is first built, by its type and by who controls it, and then kept.</summary>
    [Stored] public UnitActionBase? Action;

    [Stored] public string NickName = "";
    [Stored] public Camp Camp;

    /// <summary>The unit's id in the battle.</summary>
    [Stored] public int HashCode;

    /// <summary>The unit that this one belongs to; 0 for none.</summary>
    [Stored] public int ParentHashCode;

    public UnitManager? Parent;
    [Stored] public UnitManType UnitManType;
    [Stored] public UnitType UnitType;
    [Stored] public int AIId;

    /// <summary>Invincible if it is not 0.</summary>
    [Stored] public int GodMode;

    /// <summary>A <see cref="Zarn.UnitFlag"/>, or a campaign wingman's place, counted from 0.</summary>
    [Stored] public int UnitFlag;

    /// <summary>True while the unit carries a flag.</summary>
    public bool CaptureFlag;

    public MissileTarget? targetManager;

    [Stored] public UnitHierarchyKeeper? Keeper { get => field.Exists() ? field : field = GetComponent<UnitHierarchyKeeper>(); set; }

    /// <summary>True while a missile follows the unit.</summary>
    public bool IsLockedByMissile
    {
        get;
        set
        {
            if (value && !field && IsMyself) AudioUtils.OnLocalPlayerBeMissileLocked();
            field = value;
        }
    }

    public bool HasParent => ParentHashCode != 0;

    public bool IsInvincible => GodMode != 0;

    public int DieCount => Action.Exists() ? Action.DieCount : 0;

    /// <summary>True if no player controls the unit.</summary>
    public bool IsVirtual => UnitManType == UnitManType.Npc;

    /// <summary>This is the local player's own plane.</summary>
    public bool IsMyself => HashCodeMgr.IsPlayer(HashCode);

    /// <summary>The same as <see cref="IsMyself"/>; scripts use both names.</summary>
    public bool IsCurrentPlayer => IsMyself;

    /// <summary>True if another client simulates the unit.</summary>
    public bool IsMirror => IsVirtual ? !BattleContext.IsMasterClient : !IsMyself;

    /// <summary>The unit's attributes; null before it is built.</summary>
    public UnitProperty? UnitProperty => Action.OrNull()?.UnitProperty;

    public bool IsAlive => !Action.Exists() || Action.IsAlive;

    /// <summary>This client simulates the unit, and the battle is running.</summary>
    public bool CanLocalUpdate =>
        IsAlive && BattleContext.IsMasterClient && !TimeEx.IsPaused && !BattleManager.IsGameOver && !(BattleManager.Exist && BattleManager.Inst.IsInMovie);

    public bool NeedSyncPos => !HasParent || UnitType == UnitType.Plane || (Parent.Exists() && Parent.UnitType == UnitType.DroneCarrier);

    public bool IsGroundOrSeaUnit => UnitUtils.IsGroundOrSea(UnitType);

    /// <summary>The unit manager on a component's object, or else the nearest one above it.</summary>
    public static UnitManager? GetUnitManager(Component component) => component.WorldObject.GetComponentInParent<UnitManager>(includeInactive: true);

    /// <summary>Sets the unit's identity and creates its action.</summary>
    public void InitUnitManager(Dictionary<byte, object?>? unitData)
    {
        if (unitData == null) return;

        HashCode = unitData.GetInt(CloudMsgKey.HashCode, HashCode);
        if (unitData.ContainsKey(CloudMsgKey.ParentHashCode))
        {
            ParentHashCode = unitData.GetInt(CloudMsgKey.ParentHashCode);
            Parent = BattleContext.GetUnit(ParentHashCode);
        }

        UnitFlag = unitData.GetInt(CloudMsgKey.UnitFlag);
        AIId = unitData.GetInt(CloudMsgKey.AIId);
        Camp = unitData.GetEnum(CloudMsgKey.Camp, Camp);
        UnitType = unitData.GetEnum(CloudMsgKey.UnitType, UnitType);
        UnitManType = unitData.GetEnum(CloudMsgKey.ManType, UnitManType);
        NickName = GetNickName(unitData.Get(CloudMsgKey.NickName, "")!);

        if (!Action.Exists()) Action = MakeAction();
        targetManager = Keeper.Exists() ? Keeper.MissileTarget : null;
        if (Action.Exists())
            Action.InitUnitAction(this, unitData);
        else
            Log.Error($"A unit of type {UnitType} that is driven by {UnitManType} can do nothing.", this);
    }

    /// <summary>Builds the unit for its first life.</summary>
    public void BuildUnit(Dictionary<byte, object?> unitData)
    {
        Build(unitData, revive: false);
        if (Action is not PlayerPlaneAction plane) return;

        BattleContext.AddPlayerHistoryPlane(plane.PlaneId);
        if (BattleContext.IsOfflineMode && FightTimeMgr.Exist && FightTimeMgr.Inst.GameTime >= GameStartSeconds) return;
        plane.SkillTriggerMgr?.OnGameStart();
        AudioUtils.OnStartBattle();
    }

    /// <summary>Builds the unit for a new life.</summary>
    public void RebuildUnit(Dictionary<byte, object?> unitData) => Build(unitData, revive: true);

    /// <summary>Destroys the unit, unless it is destroyed already.</summary>
    public void DestroyUnit(Dictionary<byte, object?>? unitData = null)
    {
        if (isDestroy) return;
        InitUnitManager(unitData);
        try
        {
            BattleMiscProxy.OnUnitDestroy(this);
            BattleContext.RemoveUnitFromList(this);
            if (Keeper.Exists()) Keeper.DestroyUnit();
            if (Action.Exists()) Action.DestroyUnit();
        }
        finally
        {
            (isDestroy, CaptureFlag) = (true, false); // even if a listener throws, so that the kill is announced only once
        }
    }

    /// <summary>Hides a unit that has left the battle.</summary>
    public void ResetUnit()
    {
        if (Keeper.Exists()) Keeper.ResetUnit();
    }

    /// <exception cref="KeyNotFoundException">The table lacks the hit points; nothing has changed.</exception>
    public void UpdateUnitData(Dictionary<byte, object?> unitData)
    {
        if (Action.Exists()) Action.UpdateUnitData(unitData);
        if (Keeper.Exists()) Keeper.UpdateUnitData(unitData);
        GodMode = unitData.GetInt(CloudMsgKey.GodMode, GodMode);
    }

    public void ApplyDamage(int attackerHashCode, float damage, DamageSource damageSource, out float damageReduce)
    {
        damageReduce = 0;
        if (Action.Exists()) Action.ApplyDamage(attackerHashCode, damage, damageSource, out damageReduce);
    }

    // What another client's unit fired. Units of another kind than the message is for ignore it.
    public void CannonFire(Dictionary<byte, object?> fireData) => (Action as MirrorActionBase).OrNull()?.CannonFire(fireData);

    public void MissileFire(Dictionary<byte, object?> fireData) => (Action as MirrorActionBase).OrNull()?.MissileFire(fireData);

    public void DecoyFire(Dictionary<byte, object?> fireData) => (Action as MirrorPlaneAction).OrNull()?.DecoyFire(fireData);

    public void ReleaseColorSmoke(Dictionary<byte, object?> fireData) => (Action as MirrorPlaneAction).OrNull()?.ReleaseColorSmoke(fireData);

    public void LaserFire(Dictionary<byte, object?> fireData) => (Action as LaserBatteryAction).OrNull()?.MirrorFire(fireData);

    public void RailGunFire(Dictionary<byte, object?> fireData) => (Action as RailGunBatteryAction).OrNull()?.MirrorFire(fireData);

    public void TankFire(Dictionary<byte, object?> fireData) => (Action as TankBatteryAction).OrNull()?.MirrorFire(fireData);

    /// <summary>Changes a weapon of the local player's plane, as sent by the room.</summary>
    public void SwitchWeapon(Dictionary<byte, object?> message) => (Action as PlayerPlaneAction).OrNull()?.SwitchWeapon(message);

    /// <summary>The root of the unit's view; its own transform if it has none.</summary>
    public Transform ViewRoot() => (Keeper.OrNull()?.Root).OrNull() ?? Transform;

    /// <summary>The transform of the unit's model, which banks inside the root; its own transform if it has no view.</summary>
    public Transform ViewModel() => (Keeper.OrNull()?.Model).OrNull() ?? Transform;

    /// <summary>Speed in metres per second; 0 for units other than planes.</summary>
    public float GetSpeed() => (Action as PlaneActionBase).OrNull()?.GetSpeed() ?? 0;

    /// <summary>True if the player is accelerating; false for all units except the local player's plane.</summary>
    public bool IsSpeedUp() => Action is PlayerPlaneAction { InSpeedUp: true };

    /// <summary>The distance from which another unit can lock this one.</summary>
    /// <param name="lockDistance">The other unit's lock distance, or its square.</param>
    /// <param name="antiInterference">The other unit's resistance to jamming.</param>
    public float GetOtherLock2MeDis(float lockDistance, float antiInterference) =>
        lockDistance * Interference.Share(antiInterference, UnitProperty?.InterferLockDistance ?? 0);

    public bool IsDrone() => AICfg.IsDrone(AIId);

    public bool IsWingman() => AICfg.IsCampaignWingmanNpcPlane(AIId);

    public bool IsSpaceElevator() => AICfg.IsSpaceElevator(AIId);

    public bool IsDroneCarrierEngine() => AICfg.IsDroneCarrierEngine(AIId);

    /// <summary>True for the one of its engines that can be hurt only when the others are destroyed.</summary>
    public bool IsDroneCarrierCore() => IsDroneCarrierEngine() && UnitFlag == DroneCarrierCoreSlot;

    /// <summary>The brain of an AI plane; null for other units.</summary>
    public AIPlaneEntity? GetAIPlaneEntity() => Keeper is AIPlaneHierarchyKeeper { Control: var control } ? control.OrNull()?.AiEntity as AIPlaneEntity : null;

    /// <summary>The name that players see. Some units are named after their type.</summary>
    /// <param name="playerName">The name that the unit was given.</param>
    public string GetNickName(string playerName) => UnitType switch
    {
        UnitType.Airbus => LanguageManager.GetValue("Airliner"),
        UnitType.Building when IsSpaceElevator() => LanguageManager.GetValue("SpaceElevator"),
        UnitType.Building when IsDroneCarrierEngine() => LanguageManager.GetValue("HallThruster"),
        UnitType.Plane when IsDrone() => LanguageManager.GetValue(HasParent ? "Drone" : "EnemyPlane"),
        UnitType.Plane when IsWingman() => LanguageManager.GetValue("WingPlaneDesc", UnitFlag + 1),
        UnitType.Plane when Camp == Camp.Red && playerName == "" => LanguageManager.GetValue("EnemyPlane"),
        _ => playerName != "" ? ChatMsgConvert.EscapeName(playerName) : LanguageManager.GetValue(UnitType.ToString()),
    };

    void Build(Dictionary<byte, object?> unitData, bool revive)
    {
        InitUnitManager(unitData);
        BattleContext.AddUnitToList(this);
        if (Keeper.Exists()) Keeper.BuildUnit(unitData, revive);
        if (Action.Exists()) Action.BuildUnit(unitData, revive);
        isDestroy = false;
    }

    UnitActionBase? MakeAction() => (UnitManType, UnitType) switch
    {
        (UnitManType.Player, UnitType.Plane) => IsMyself ? WorldObject.AddComponent<PlayerPlaneAction>() : WorldObject.AddComponent<MirrorPlaneAction>(),
        (UnitManType.Npc, UnitType.Plane) => WorldObject.AddComponent<AIPlaneAction>(),
        (UnitManType.Npc, UnitType.CannonBattery) => WorldObject.GetOrAddComponent<CannonBatteryAction>(),
        (UnitManType.Npc, UnitType.MissileBattery) => WorldObject.GetOrAddComponent<MissileBatteryAction>(),
        (UnitManType.Npc, UnitType.Building) => WorldObject.AddComponent<NpcBuildingAction>(),
        (UnitManType.Npc, UnitType.Airbus) => WorldObject.AddComponent<NpcAirbusAction>(),
        (UnitManType.Npc, UnitType.DroneCarrier) => WorldObject.AddComponent<DroneCarrierAction>(),
        (UnitManType.Npc, UnitType.MissileVehicle) => WorldObject.GetOrAddComponent<MissileVehicleAction>(),
        (UnitManType.Npc, UnitType.CannonVehicle) => WorldObject.GetOrAddComponent<CannonVehicleAction>(),
        (UnitManType.Npc, UnitType.Tank) => WorldObject.GetOrAddComponent<TankBatteryAction>(),
        (UnitManType.Npc, UnitType.LaserBattery) => WorldObject.GetOrAddComponent<LaserBatteryAction>(),
        (UnitManType.Npc, UnitType.RailGunBattery) => WorldObject.GetOrAddComponent<RailGunBatteryAction>(),
        (UnitManType.Npc, UnitType.ReliefPlanes) => WorldObject.GetOrAddComponent<ReliefPlanesAction>(),
        _ => null,
    };
}
