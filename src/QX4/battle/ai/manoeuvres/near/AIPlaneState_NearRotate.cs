namespace Zarn;

/// <summary>
/// Base of the turning fight: the plane turns towards the target, aiming a little above or below it. At short distance the pilot may roll or
/// accelerate.
/// </summary>
public abstract class AIPlaneState_NearRotate : AIPlaneState_CfgState
{
    const float CheckAerobaticInterval = 2;
    const float CheckSpeedUpTimeInterval = 0.5f;
    const float CloseSqrDis = 500 * 500;
    const float RollBelowLag = 27.5f;
    const float SpeedUpBelowLag = 37.5f;

    AITimer aerobaticCheck;
    AITimer speedUpCheck;
    float randomAltitudeDiff;

    protected override AIStateChecks Checks => AIStateChecks.All;

    bool IsClose => entity.SqrDistanceToTarget <= CloseSqrDis;

    /// <summary>Degrees by which the target's bearing exceeds the difference of the two headings.</summary>
    float Lag => AIUtils.AngleOffNose(Plane, Target.Position) - Mathx.Angle(Target.Forward, Plane.Forward);

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        aerobaticCheck = default;
        speedUpCheck.Start(CheckSpeedUpTimeInterval);
        randomAltitudeDiff = entity.HasTarget ? ToTarget.Length() * Rng.Range(-0.08f, 0.08f) : 0;
    }

    protected override void Rotate()
    {
        TryCheckAerobatic();
        TryCheckSpeedUp();
        SteerTo(Target.Position + ToTarget + new Vector3(0, randomAltitudeDiff, 0));
    }

    void TryCheckAerobatic()
    {
        if (aerobaticCheck.Every(CheckAerobaticInterval) && IsClose && Lag < RollBelowLag && Rng.Chance(entity.GradeParam.nearDisAeroProb))
            Machine.StartAerobaticIfClear(AIUtils.IsOnRight(Plane, Target.Position) ? AIAerobaticType.right : AIAerobaticType.left);
    }

    void TryCheckSpeedUp()
    {
        if (StateType == AIPlaneStateType.NearUpSpeedRotate || !speedUpCheck.Every(CheckSpeedUpTimeInterval)) return;
        if (IsClose && Lag is > RollBelowLag and < SpeedUpBelowLag && Rng.Chance(entity.GradeParam.nearDisACRTProb))
            Machine.ForceState(AIPlaneStateType.NearUpSpeedRotate);
    }
}
