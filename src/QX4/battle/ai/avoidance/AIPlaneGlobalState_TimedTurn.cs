namespace Zarn;

/// <summary>Turns toward a fixed attitude for a fixed time whenever the plane is where it should not be, then picks a new major state.</summary>
public abstract class AIPlaneGlobalState_TimedTurn : AIPlaneState
{
    AITimedTurn turn;

    protected abstract float Duration { get; }

    /// <summary>Degrees a second.</summary>
    protected abstract float RotateSpeed { get; }

    /// <summary>Whether another state has priority now.</summary>
    protected abstract bool StandsAside { get; }

    public override bool Excute()
    {
        if (StandsAside) return false;
        var avoidance = turn.Step(entity, FindEscape(), Duration, RotateSpeed);
        if (avoidance == AIAvoidance.Ended) Machine.ReselectState();
        return avoidance == AIAvoidance.Steering;
    }

    /// <summary>The attitude to turn to; null while the plane is safe.</summary>
    protected abstract Quaternion? FindEscape();
}
