using Zarn.QX4;

namespace Zarn;

/// <summary>A unit with a turret, which picks its own targets. The master client simulates it; the others replay its shots.</summary>
public abstract class BatteryActionBase : MirrorActionBase
{
    /// <summary>Seconds between two checks whether terrain hides the target.</summary>
    protected const float ObstacleCheckInterval = 3;

    protected BatteryHierarchyKeeper? BatteryHierarchyKeeper;

    /// <summary>Metres.</summary>
    public virtual float AttackRange { get; set; }

    /// <summary>The keeper's, also after a parent unit has bound it to another one.</summary>
    protected VirtualBarrel VirtualBarrel => BatteryHierarchyKeeper!.VirtualBarrel!;

    /// <summary>It may search and fire in this frame. In the naval battle it waits until the fight has begun.</summary>
    protected bool CanAct => UnitManager.CanLocalUpdate && !Keeper!.OutOfControl
        && (BattleContext.GameMode != GameMode.LABS_NAVAL_BATTLE || BattleMiscProxy.IsNavalBattleCreatedEnemyNPC);

    public override void InitUnitAction(UnitManager unitManager, Dictionary<byte, object?> unitData)
    {
        base.InitUnitAction(unitManager, unitData);
        BatteryHierarchyKeeper = Keeper as BatteryHierarchyKeeper;
    }

    /// <summary>Whether terrain lies between the battery and a target. A missing target counts as hidden.</summary>
    /// <remarks>It looks from its model, because a vehicle's own origin is on the ground.</remarks>
    public bool HasObstacle(Transform? target) =>
        !target.Exists() || Physics.Linecast(Keeper!.GetPosition(), target.Position, LayerMgr.LayerMask_Terrain, triggers: false);

    protected bool IsFairGame(UnitManager unit) => BattleContext.IsEnemyCampCur(UnitManager.Camp, unit.Camp) && BattleContext.WillAttack(UnitManager, unit);

    /// <summary>Calls a method every <see cref="ObstacleCheckInterval"/> seconds. A rebuild restarts the schedule instead of doubling it.</summary>
    protected void ScheduleObstacleCheck(string method)
    {
        CancelCalls(method);
        CallRepeating(method, ObstacleCheckInterval, ObstacleCheckInterval);
    }
}
