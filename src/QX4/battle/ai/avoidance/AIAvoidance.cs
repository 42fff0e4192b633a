namespace Zarn;

/// <summary>The result of an avoidance state in one frame.</summary>
enum AIAvoidance
{
    Idle,

    /// <summary>It controls the plane, and no other state may steer.</summary>
    Steering,

    /// <summary>It has just returned control, and the brain should choose a new manoeuvre.</summary>
    Ended,
}
