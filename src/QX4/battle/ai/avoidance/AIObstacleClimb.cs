namespace Zarn;

/// <summary>Climbs straight up while any of six rays hits, then holds its heading for a while. Both brains use it.</summary>
struct AIObstacleClimb
{
    const float RotateSpeed = 45;
    const float RaycastDistance = 500;
    const float HoldSeconds = 6;
    const float Offset = AIObstacles.WingOffset;

    static readonly (Vector3, Vector3)[] feelers =
    [
        (new(-Offset, 0, 0), Vector3.UnitZ), (new(Offset, 0, 0), Vector3.UnitZ), (new(0, Offset, 0), Vector3.UnitY),
        (new(-Offset, 0, 0), -Vector3.UnitX), (new(Offset, 0, 0), Vector3.UnitX), (new(0, -Offset, 0), -Vector3.UnitY),
    ];

    AITimer check;
    AITimer hold;
    bool isFindObstacle;
    bool sustainAfterAvoiding;

    /// <param name="checkInterval">Seconds between two ray casts.</param>
    /// <param name="moreLayers">What to avoid beside terrain, water and buildings.</param>
    public AIAvoidance Step(IAIPlaneEntity entity, float checkInterval, int moreLayers = 0)
    {
        if (check.Every(checkInterval)) isFindObstacle = AIObstacles.Hit(entity.AITrans, feelers, RaycastDistance, moreLayers);
        if (isFindObstacle)
        {
            AIUtils.RotateTowardRotation(entity, Mathx.LookRotation(Vector3.UnitY), RotateSpeed);
            sustainAfterAvoiding = true;
            hold.Start(HoldSeconds);
            return AIAvoidance.Steering;
        }

        if (!sustainAfterAvoiding) return AIAvoidance.Idle;
        if (!hold.IsDue) return AIAvoidance.Steering;
        sustainAfterAvoiding = false;
        return AIAvoidance.Ended;
    }
}
