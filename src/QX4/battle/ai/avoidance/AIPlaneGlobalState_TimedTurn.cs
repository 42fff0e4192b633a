namespace Zarn;

/// <summary>
/// Base of states that turn the plane to a fixed attitude for a fixed time when it is in a forbidden area, and then select a new major state.
/// </summary>
public abstract class AIPlaneGlobalState_TimedTurn : AIPlaneState
{
    AITimedTurn turn;

    protected abstract float Duration { get; }

    /// <summary>Turn rate in degrees per second.</summary>
    protected abstract float RotateSpeed { get; }

    /// <summary>True if another state has priority now.</summary>
    protected abstract bool StandsAside { get; }

    public override bool Excute()
    {
        if (StandsAside) return false;
        var avoidance = turn.Step(entity, FindEscape(), Duration, RotateSpeed);
        if (avoidance == AIAvoidance.Ended) Machine.ReselectState();
        return avoidance == AIAvoidance.Steering;
    }

    /// <summary>The attitude to which the plane turns; null while it is safe.</summary>
    protected abstract Quaternion? FindEscape();
}
