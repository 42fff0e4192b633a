namespace Zarn;

/// <summary>Flies to a unit that is chosen on entry. It ends near the unit, when the unit is lost, or by its time-out.</summary>
public abstract class AIPlaneState_FlyToUnit : AIPlaneState_CfgState
{
    /// <summary>Distance in metres at which the plane has arrived.</summary>
    public const float NearDistance = 1000;

    UnitManager? goal;
    AITimer arrivalCheck;

    bool IsNear => Vector3.DistanceSquared(goal!.Transform.Position, Plane.Position) < NearDistance * NearDistance;

    protected override AIStateChecks Checks => AIStateChecks.None;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        goal = ChooseGoal();
        arrivalCheck.Start(CheckInterval);
    }

    public override bool Excute()
    {
        if (IsOver()) return HandOver();
        if (arrivalCheck.Every(CheckInterval) && IsNear) return Arrive();
        Rotate();
        return true;
    }

    protected abstract UnitManager? ChooseGoal();

    /// <summary>Called on arrival. Returns the result of this frame.</summary>
    protected virtual bool Arrive() => HandOver();

    protected override bool IsOver() => goal.OrNull() is not { IsAlive: true } || base.IsOver();

    protected override void Rotate() => SteerTo(goal!.Transform.Position);
}
