namespace Zarn;

/// <summary>Turns toward a fixed attitude for a fixed time, again and again until the plane is safe. Both brains use it.</summary>
struct AITimedTurn
{
    const float AwareHeight = 500;

    Quaternion targetRotation;
    AITimer turn;
    bool isAvoiding;

    /// <summary>The attitude for a vertical climb if the plane is below a fixed height; otherwise null.</summary>
    public static Quaternion? EscapeFromLow(Transform plane) => plane.Position.Y < AwareHeight ? Mathx.Euler(plane.Euler with { X = -90 }) : null;

    /// <summary>The attitude towards the centre of a box that the plane has left; otherwise null.</summary>
    public static Quaternion? EscapeFromOutside(Transform plane, TerrainBoundaryItem box) =>
        box.CheckPos(plane.Position) ? null : Mathx.LookRotation(box.CenterPos - plane.Position);

    /// <param name="escape">The attitude for a turn that begins now; null while the plane is safe.</param>
    public AIAvoidance Step(IAIPlaneEntity entity, Quaternion? escape, float seconds, float rotateSpeed)
    {
        if (isAvoiding && !turn.IsDue)
        {
            AIUtils.RotateTowardRotation(entity, targetRotation, rotateSpeed);
            return AIAvoidance.Steering;
        }

        if (escape is { } attitude)
        {
            (targetRotation, isAvoiding) = (attitude, true);
            turn.Start(seconds);
            return AIAvoidance.Steering;
        }

        if (!isAvoiding) return AIAvoidance.Idle;
        isAvoiding = false;
        return AIAvoidance.Ended;
    }
}
