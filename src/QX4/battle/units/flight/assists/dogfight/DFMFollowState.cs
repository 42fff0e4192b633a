namespace Zarn;

/// <summary>The pursuit in a dog fight: the plane keeps its nose a little ahead of the target until the time is over.</summary>
public class DFMFollowState : DFMState
{
    /// <summary>How long before a crash into something solid it ends, because the mouse can't steer during it. The warning to pull up comes then.</summary>
    internal const float SecondsToTurnAway = 3;

    /// <summary>Metres a second below which a target counts as standing.</summary>
    const float StandingSpeed = 60;

    const float LongestLeadSeconds = 0.5f;

    /// <summary>Aims directly at a target that doesn't move.</summary>
    public static bool DynamicPredict = true;

    /// <summary>The assumed speed of every target in metres per second, for the lead.</summary>
    public static float PredictTargetSpeed = 200;

    static DFMFollowState instance = new();

    float dfmFollowSpeed; // degrees a second
    float dfmFollowLeftTime;
    Vector3 lastTargetPosition;

    public static DFMFollowState GetInstacne() => instance;

    public override void Enter()
    {
        DFMStateMachine.dfmStateEnum = DfmStateEnum.Following;
        var plane = machine.PlayerPlaneAction.PlaneProperty!;
        dfmFollowLeftTime = plane.DFMFollowTime;
        dfmFollowSpeed = plane.DFMFollowAngle;
        machine.followOffset = 0;
        if (Target.Exists())
            ChangeCamera(CamDfmFollowState.GetInstacne());
        else
            machine.ChangeToExitState();
    }

    public override void Execute()
    {
        dfmFollowLeftTime -= Time.Delta;
        if (dfmFollowLeftTime < 0 || LeadsIntoObstacle())
            machine.ChangeToExitState();
        else if (Target.OrNull() is { } target && Time.Delta > 0)
            Follow(target);
    }

    bool LeadsIntoObstacle()
    {
        var (place, velocity) = (Plane.Position, Plane.Forward * machine.PlayerPlaneAction.GetSpeed());
        return CollisionCourse.LeadsIntoObstacle(place.X, place.Y, place.Z, velocity.X, velocity.Y, velocity.Z, SecondsToTurnAway);
    }

    void Follow(Transform target)
    {
        var stands = DynamicPredict && Vector3.Distance(target.Position, lastTargetPosition) < StandingSpeed * Time.Delta;
        var leadSeconds = MathF.Min(Vector3.Distance(Plane.Position, target.Position) / DFMStateMachine.Distance, LongestLeadSeconds);
        var yaw = Plane.Euler.Y;
        TurnTowards(target.Position + target.Forward * (stands ? 0 : PredictTargetSpeed * leadSeconds), target, dfmFollowSpeed);
        machine.followOffset = Mathx.DeltaAngle(yaw, Plane.Euler.Y) / Time.Delta / 60;
        lastTargetPosition = target.Position;
    }

    [ResetState]
    static void Reset()
    {
        instance = new();
        DynamicPredict = true;
        PredictTargetSpeed = 200;
    }
}
