/*
 * Builds six waypoints on entry, which stay fixed while the target moves. For 8 seconds doStepOne
 * steers from one to the next, and for another 8 doStepTwo holds a single attitude; then a new
 * manoeuvre is chosen. Both steps steer by lastRunAwayQuaternion on the entity.
 */
namespace Zarn;

/// <summary>Flies around a hexagon between the plane and its target, then breaks off towards the row's attitude.</summary>
public class AIMs_near_leftCircle : AIMs_near
{
    const float StepOneSustain = 8;
    const float StepTwoSustain = 8;
    const float AiRhombusEdge = 400;
    const float PickNextWaypointDistance = 150 * 150;
    const float ChangeRotateTime = 0.3f;

    readonly Vector3[] nearCirclePoints = new Vector3[6];
    int currentNearIndex;
    bool isStepTwoStart;

    /// <summary>
    /// Point 0 lies where the plane starts, so the first destination is point 1; the modulo closes
    /// the ring.
    /// </summary>
    Vector3 Destination => nearCirclePoints[(currentNearIndex + 1) % nearCirclePoints.Length];

    /// <summary>True for a left turn.</summary>
    public virtual bool GetDirection() => true;

    public override void AIEnter(AIEntity entity)
    {
        entity.lastEnterStateTime = Time.Now;
        isStepTwoStart = false;
        currentNearIndex = 0;
        if (entity.AttackTarget.Exists()) getCirclePoints(entity.AITrans.Position, entity.AttackTarget.Position);
    }

    protected override void Fly(AIEntity entity)
    {
        if (entity.StateAge <= StepOneSustain)
            doStepOne(entity);
        else if (entity.StateAge <= StepOneSustain + StepTwoSustain)
            doStepTwo(entity);
        else
            SwitchState(entity);
    }

    void getCirclePoints(Vector3 plane, Vector3 target)
    {
        var radius = Mathx.Normalize((plane - target) with { Y = 0 }) * AiRhombusEdge;
        // With the plane at (1000, 300, 0) and the target at (0, 100, 0), the radius is (400, 0,
        // 0), the centre (600, 200, 0) and point 0 (1000, 200, 0).
        var centre = (plane - radius) with { Y = (plane.Y + target.Y) / 2 };
        for (var i = 0; i < nearCirclePoints.Length; i++) nearCirclePoints[i] = centre + AIUtils.Yaw(radius, (GetDirection() ? -60 : 60) * i);
    }

    void doStepOne(AIEntity entity)
    {
        if (Vector3.DistanceSquared(entity.AITrans.Position, Destination) < PickNextWaypointDistance)
        {
            currentNearIndex = (currentNearIndex + 1) % nearCirclePoints.Length;
            AimAtDestination(entity);
        }

        Steer(entity, entity.lastRunAwayQuaternion);
        // The waypoint is fixed but the plane moves, so the attitude is renewed at intervals; it
        // takes effect in the next frame's Steer.
        if (Time.Now > entity.lastRotateTime + ChangeRotateTime) AimAtDestination(entity);
    }

    void doStepTwo(AIEntity entity)
    {
        // Taken once, because the row's pitch is added to the plane's current pitch and a later
        // reading would give another goal.
        if (!isStepTwoStart) entity.lastRunAwayQuaternion = GetRotationByMoveStateType(entity);
        isStepTwoStart = true;
        Steer(entity, entity.lastRunAwayQuaternion);
    }

    void AimAtDestination(AIEntity entity) => (entity.lastRunAwayQuaternion, entity.lastRotateTime) = (LookAt(entity, Destination), Time.Now);
}
