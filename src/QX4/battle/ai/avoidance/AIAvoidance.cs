namespace Zarn;

/// <summary>What an avoidance did in one frame.</summary>
enum AIAvoidance
{
    Idle,

    /// <summary>It has the plane; no other state may steer.</summary>
    Steering,

    /// <summary>It has just given the plane back, and the brain should choose a new manoeuvre.</summary>
    Ended,
}
