namespace Zarn;

/// <summary>The older obstacle avoidance: climbs straight up while any of six rays hits, then holds its heading. No brain uses it by default.</summary>
public class AIPlaneGlobalState_AvoidObstacle : AIPlaneState
{
    const float rotateSpeed = 45;
    const float raycastDistance = 500;
    const float detectObstacleIntervalTime = 0.5f;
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

    public override AIPlaneStateType StateType => AIPlaneStateType.AvoidObstacle;

    public override bool Excute()
    {
        if (AIUtils.IsCloseToRecaptureFlag(entity)) return false;
        if (check.Every(detectObstacleIntervalTime)) isFindObstacle = AIObstacles.Hit(Plane, feelers, raycastDistance);
        if (isFindObstacle)
        {
            AIUtils.RotateTowardRotation(entity, Mathx.LookRotation(Vector3.UnitY), rotateSpeed);
            sustainAfterAvoiding = true;
            hold.Start(HoldSeconds);
            return true;
        }

        if (!sustainAfterAvoiding) return false;
        if (!hold.IsDue) return true;
        sustainAfterAvoiding = false;
        Machine.ReselectState();
        return true;
    }
}
