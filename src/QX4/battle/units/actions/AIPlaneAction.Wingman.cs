using Nexo;
using Zarn.QX4;
using static Zarn.WingmanOrders;

namespace Zarn;

/// <summary>Orders to a campaign wingman.</summary>
public partial class AIPlaneAction
{
    const float GatherSqrDis = AIPlaneState_FlyToUnit.NearDistance * AIPlaneState_FlyToUnit.NearDistance;

    public void OnFightCommand(int sendHashCode, int commandId) => HandleCampaignWingmanFightCommand(sendHashCode, commandId);

    /// <summary>Follows a command of the player on this client, if he is the wingman's leader.</summary>
    public void HandleCampaignWingmanFightCommand(int sendHashCode, int commandId)
    {
        if (AICfg.GetLeaderUnit(UnitManager).OrNull() is not { IsMyself: true, Action: PlayerPlaneAction plane } leader) return;
        if (leader.HashCode == sendHashCode) Obey(leader, commandId, plane.OrderTargets);
    }

    /// <summary>Follows a command of the wingman's leader. Every known command is acknowledged, even if there is nothing to do.</summary>
    /// <param name="targets">The units that the leader has locked. Only <see cref="Attack"/> needs them.</param>
    public void Obey(UnitManager leader, int commandId, IEnumerable<UnitManager?> targets)
    {
        if (!IsAlive || !leader.IsAlive || !GameModeHelper.IsCampaignMode(BattleContext.GameMode) || commandId is not (Attack or Cover or Gather)) return;
        if (UnitManager.GetAIPlaneEntity() is not { } brain) return;

        var (target, state) = commandId switch
        {
            Attack => (Nearest(targets), AIPlaneStateType.WingmanRespAttack),
            Cover => (SearchDangerousTargetToLeader(leader), AIPlaneStateType.WingmanRespCover),
            _ => (null, AIPlaneStateType.WingmanRespGather),
        };
        if (target.Exists()) brain.SetAttackTarget(target);
        if (target.Exists() || (commandId == Gather && SqrDistanceTo(leader) >= GatherSqrDis)) brain.MajorStateMachine.ForceState(state);
        Invoker.Inst.InvokeDelay(Acknowledge, (UnitManager.UnitFlag & 1) == 0 ? 1 : 2); // two wingmen answer one after the other
    }

    /// <summary>The nearest of the units that attack the leader.</summary>
    public UnitManager? SearchDangerousTargetToLeader(UnitManager leader) => Nearest(BattleContext.GetAllUnits().Where(unit =>
        unit.Exists() && unit.IsAlive && unit != UnitManager && unit != leader && unit.Action.OrNull()?.CurrentTarget.OrNull()?.HashCode == leader.HashCode));

    public override UnitManager? CurrentTarget => Control.OrNull()?.AiEntity?.AttackTargetUnit;

    protected override void OnCreated() => Messenger<int, int>.AddListener(Constant.MSG_OnFightCommand, OnFightCommand);

    protected override void OnDestroyed() => Messenger<int, int>.RemoveListener(Constant.MSG_OnFightCommand, OnFightCommand);

    UnitManager? Nearest(IEnumerable<UnitManager?> units) => units.Where(unit => unit.Exists() && unit.IsAlive).MinBy(unit => SqrDistanceTo(unit!));

    float SqrDistanceTo(UnitManager unit) => Vector3.DistanceSquared(unit.Transform.Position, Transform.Position);

    void Acknowledge()
    {
        if (!this.Exists() || !IsAlive) return;
        NexoClient.RaiseEvent(PlaneEventCode.SendCommand, new Dictionary<byte, object?>
        {
            [CloudMsgKey.CommandId] = Acknowledged,
            [CloudMsgKey.BattleFlag] = Acknowledged,
            [CloudMsgKey.HashCode] = UnitManager.HashCode,
        });
    }
}
