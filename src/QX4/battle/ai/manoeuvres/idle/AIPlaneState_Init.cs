using Zarn.QX4;

namespace Zarn;

/// <summary>A new brain's first state: it flies straight on for a second or two, then picks its first manoeuvre by game mode.</summary>
public class AIPlaneState_Init : AIPlaneState
{
    const float PlayerNearCarrierSqrDis = 1000 * 1000;

    AITimer wait;

    public override AIPlaneStateType StateType => AIPlaneStateType.Init;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        wait.Start(Rng.Range(1f, 2f));
    }

    public override bool Excute()
    {
        if (!wait.IsDue) return true;
        EnterNextState();
        return false;
    }

    /// <summary>Enters the first state for the mode and the camp. If none fits yet, it is tried again in the next frame.</summary>
    void EnterNextState()
    {
        switch (BattleContext.GameMode, entity.Unit.Camp)
        {
            case (GameMode.NEXO_ESCORTAIRBUS, Camp.Red):
                Machine.ForceState(AIPlaneStateType.AttackAirbusStage1);
                break;
            case (GameMode.NEXO_AirIntercept, Camp.Red):
                if (LeavesCarrier()) Machine.ForceState(AIPlaneStateType.DroneMoveAwayCarrier);
                break;
            default:
                Machine.ReselectState();
                break;
        }
    }

    bool LeavesCarrier()
    {
        if (!entity.Unit.IsDrone() || BattleContext.DroneCarrier.OrNull() is not { IsAlive: true } carrier) return false;
        foreach (var unit in BattleContext.GetAllUnits())
            if (unit.Exists() && !unit.IsVirtual && Vector3.DistanceSquared(unit.Transform.Position, carrier.Transform.Position) < PlayerNearCarrierSqrDis)
                return Rng.Chance(0.5f);

        return true;
    }
}
