namespace Zarn;

/// <summary>
/// Base of flying through a point where a flag is or has to be brought. A pilot who misses it flies on for a moment, so that he has space to turn
/// back.
/// </summary>
public abstract class AIPlaneState_FlagApproach : AIPlaneState_CfgState
{
    const float CheckForwardInterval = 1;
    const float CheckStraightFlyInterval = 2;
    const float StraightFlySeconds = 3;
    const float NearSqrDistance = 500 * 500;
    const float LinedUpDegrees = 1;
    const float UntilExit = 36_000; // seconds

    AITimer forwardCheck;
    AITimer straightFlyCheck;
    AITimer straightFly;

    protected override AIStateChecks Checks => AIStateChecks.None;

    /// <summary>The point to fly through. Null ends the state.</summary>
    protected abstract Vector3? Goal { get; }

    protected Camp Camp => entity.Unit.Camp;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        forwardCheck.Start(CheckForwardInterval);
        straightFlyCheck.Start(CheckStraightFlyInterval);
        straightFly = default;
    }

    public override void Exit() => entity.SetBlockTrigger(AIPlaneTriggerType.T06, 0);

    protected override bool IsOver() => Goal == null || base.IsOver();

    protected override void Rotate()
    {
        var goal = Goal!.Value;
        var isNear = Vector3.DistanceSquared(goal, Plane.Position) < NearSqrDistance;

        // Just before the flag he no longer dodges missiles.
        if (forwardCheck.Every(CheckForwardInterval) && isNear && AIUtils.AngleOffNose(Plane, goal) < LinedUpDegrees)
            entity.SetBlockTrigger(AIPlaneTriggerType.T06, UntilExit);

        if (!straightFly.IsDue) return;
        if (straightFlyCheck.Every(CheckStraightFlyInterval) && isNear && Vector3.Dot(goal - Plane.Position, Plane.Forward) < 0)
        {
            straightFly.Start(StraightFlySeconds);
            straightFlyCheck.Start(StraightFlySeconds + CheckStraightFlyInterval);
        }

        SteerTo(goal);
    }
}
