using Zarn.QX4;

namespace Zarn;

/// <summary>Base of units with a turret, which select their own targets. The master client simulates them, and the others repeat their shots.</summary>
public abstract class BatteryActionBase : MirrorActionBase
{
    /// <summary>Seconds between two checks for terrain in front of the target.</summary>
    protected const float ObstacleCheckInterval = 3;

    protected BatteryHierarchyKeeper? BatteryHierarchyKeeper;

    /// <summary>Range in metres.</summary>
    public virtual float AttackRange { get; set; }

    /// <summary>The turret that the battery aims. A parent unit can replace it.</summary>
    protected VirtualBarrel VirtualBarrel => BatteryHierarchyKeeper!.VirtualBarrel!;

    /// <summary>True if the battery may select targets and fire. In the naval battle it waits for the start of the fight.</summary>
    protected bool CanAct => UnitManager.CanLocalUpdate && !Keeper!.OutOfControl
        && (BattleContext.GameMode != GameMode.LABS_NAVAL_BATTLE || BattleMiscProxy.IsNavalBattleCreatedEnemyNPC);

    public override void InitUnitAction(UnitManager unitManager, Dictionary<byte, object?> unitData)
    {
        base.InitUnitAction(unitManager, unitData);
        BatteryHierarchyKeeper = Keeper as BatteryHierarchyKeeper;
    }

    /// <summary>True if terrain hides a target. A missing target counts as hidden.</summary>
    /// <remarks>It looks from its model, because a vehicle's own origin is on the ground.</remarks>
    public bool HasObstacle(Transform? target) =>
        !target.Exists() || Physics.Linecast(Keeper!.GetPosition(), target.Position, LayerMgr.LayerMask_Terrain, triggers: false);

    protected bool IsFairGame(UnitManager unit) => BattleContext.IsEnemyCampCur(UnitManager.Camp, unit.Camp) && BattleContext.WillAttack(UnitManager, unit);

    /// <summary>Calls a method every <see cref="ObstacleCheckInterval"/> seconds, instead of an earlier schedule.</summary>
    protected void ScheduleObstacleCheck(string method)
    {
        CancelCalls(method);
        CallRepeating(method, ObstacleCheckInterval, ObstacleCheckInterval);
    }
}
