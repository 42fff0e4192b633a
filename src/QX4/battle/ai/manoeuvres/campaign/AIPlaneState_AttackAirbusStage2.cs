using Zarn.QX4;

namespace Zarn;

/// <summary>Passes the airliner to one side, or below or above it when their courses cross, and leaves it behind.</summary>
public class AIPlaneState_AttackAirbusStage2 : AIPlaneState_CfgState
{
    const float LimitSqrDis = 2000 * 2000;
    const float PassAngle = 45;

    Vector3? rotateTargetPosition;

    public override AIPlaneStateType StateType => AIPlaneStateType.AttackAirbusStage2;

    protected override AIStateChecks Checks => AIStateChecks.None;

    static Transform? Airbus => BattleContext.PrimeUnit.OrNull() is { IsAlive: true } unit ? unit.Transform : null;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        if (Airbus.OrNull() is { } airbus)
            JudgeRotateTarget(airbus);
        else
            exitTime = 0;
    }

    /// <summary>True while the airliner is near, or if it is lost, which doesn't end the state.</summary>
    protected override bool IsSituationKept() => Airbus.OrNull() is not { } airbus || Vector3.DistanceSquared(airbus.Position, Plane.Position) <= LimitSqrDis;

    protected override void Rotate() => SteerTo(rotateTargetPosition ?? AimAlong(Plane.Forward));

    /// <summary>Chooses the point to fly to after a run. If there is nothing to choose by, the last run's point is kept.</summary>
    void JudgeRotateTarget(Transform airbus)
    {
        var toAirbus = airbus.Position - Plane.Position;
        if (Mathx.Angle(Plane.Forward, airbus.Forward) is > 60 and < 120)
            Pass(Mathx.Euler(Plane.Position.Y > airbus.Position.Y ? PassAngle : -PassAngle, 0, 0));
        else if (entity.AttackTarget.Exists())
            Pass(Mathx.Euler(0, Vector3.Dot(toAirbus, Target.Right) > 0 ? -PassAngle : PassAngle, 0));

        void Pass(Quaternion turn) => rotateTargetPosition = AimAlong(Vector3.Transform(toAirbus, turn));
    }
}
