/*
 * Steers a plane clear of obstacles with ray casts, using Substep as the state that Excute
 * advances. Detect either picks a free way and starts Escaping, or orders a half loop and goes to
 * Looping, which leads on to Settling. Escaping and Settling share stepFinishTime, which Begin
 * sets, and fall back to Detecting once it has passed. Unless the state stands aside, Excute
 * returns true while either of them runs.
 */
using Zarn.QX4;

namespace Zarn;

/// <summary>Checks for ground and obstacles five times a second and turns to a random free direction. If there is none, it flies a half loop.</summary>
public class AIPlaneGlobalState_AvoidObstacleV5 : AIPlaneState
{
    const float DetectObstacleIntervalTime = 0.2f;
    const float CheckObstacleDistance = 400;
    /// <summary>
    /// Twice the detection distance, so a way that has just been found free does not count as
    /// blocked at the next check.
    /// </summary>
    const float FindValidWayDistance = 800;
    const float StepSeconds = 3;
    const float OnCourseAngle = 10;

    // The values of Substep.
    const int Detecting = 0;
    const int Escaping = 1;
    const int Looping = 2;
    const int Settling = 3;

    // All vectors are in the plane's axes: x right, y up, z forward.
    static readonly (Vector3, Vector3)[] feelers =
    [
        (Vector3.Zero, Vector3.UnitZ), (new(-AIObstacles.WingOffset, 0, 0), Vector3.UnitZ), (new(AIObstacles.WingOffset, 0, 0), Vector3.UnitZ),
        (Vector3.Zero, -Vector3.UnitX), (Vector3.Zero, Vector3.UnitX), (Vector3.Zero, Vector3.UnitY),
    ];

    static readonly Vector3[] upwardWays = [new(0, 1, 0), new(1, 1, 1), new(-1, 1, 1), new(1, 1, -1), new(-1, 1, -1)];
    /// <summary>
    /// Must stay as long as upwardWays, since both are read with one index. With all ways free the
    /// weights total 13, so straight up has 1 chance in 13.
    /// </summary>
    static readonly int[] dirProbArr = [1, 3, 3, 3, 3]; // the weights of upwardWays
    static readonly Vector3[] forwardWays = [new(0, 0, 1), new(1, 1, 1), new(1, -1, 1), new(-1, 1, 1), new(-1, -1, 1)];
    static readonly Vector3[] sidewaysWays = [new(1, 0, 0), new(1, 1, 0), new(1, -1, 0), new(-1, 1, 0), new(-1, -1, 0)];

    Vector3 targetDir;
    AITimer check;
    float stepFinishTime;

    public override AIPlaneStateType StateType => AIPlaneStateType.AvoidObstacleV5;

    /// <summary>Red planes behind the drone carrier's shield, many of which have just left it, fly close to the carrier.</summary>
    bool IsShielded => Shield.Exist && entity.Unit.Camp == Camp.Red && GameModeHelper.IsCampaignMode(BattleContext.GameMode) && Shield.Inst.IsInSphere(Plane.Position);

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        Substep = Detecting;
        check.Start(DetectObstacleIntervalTime);
    }

    public override bool Excute()
    {
        // Substep and stepFinishTime are kept while the state stands aside, but the clock runs on,
        // so an escape can expire meanwhile.
        if (AIUtils.IsCloseToRecaptureFlag(entity) || entity.IsInAerobatic || IsShielded) return false;
        switch (Substep)
        {
            case Detecting:
                if (check.Every(DetectObstacleIntervalTime)) Detect();
                // False even if Detect has just begun an escape; the steering starts with the next
                // call.
                return false;
            case Looping:
                // During the manoeuvre IsInAerobatic ends the method earlier, so this is reached
                // only when it is over. The plane then holds its course for StepSeconds.
                Begin(Settling);
                return false;
            // Must come before the plain Escaping case, which would otherwise match first and keep
            // steering at the obstacle until the time is up.
            case Escaping when check.Every(DetectObstacleIntervalTime) && IsEscapeBlocked():
                Detect();
                return true;
            case Escaping when Time.Now < stepFinishTime:
                AIUtils.RotateTowardRotation(entity, Mathx.LookRotation(targetDir), entity.RotateSpeed);
                // Slows for the first two of the three seconds to turn more tightly, then speeds
                // up for the last one.
                entity.SpeedStatus = Time.Now < stepFinishTime - 1 ? AIPlaneSpeedStatus.down : AIPlaneSpeedStatus.up;
                return true;
            case Settling when Time.Now <= stepFinishTime:
                return true;
            default:
                Substep = Detecting;
                return false;
        }
    }

    void Begin(int substep) => (Substep, stepFinishTime) = (substep, Time.Now + StepSeconds);

    void Detect()
    {
        Vector3? way;
        if (AIObstacles.Hit(Plane, Vector3.Zero, -Vector3.UnitY, CheckObstacleDistance))
        {
            way = DrawUpwardWay();
            // Close to the ground, no half loop is tried: Substep and any escape in progress stay
            // as they are, and a later check draws again.
            if (way == null) return;
        }
        else
        {
            if (!AIObstacles.Hit(Plane, feelers, CheckObstacleDistance)) return;
            way = DrawFreeWay(forwardWays) ?? DrawFreeWay(sidewaysWays);
        }

        if (way == null)
        {
            Machine.StartAerobatic(AIAerobaticType.back);
            Substep = Looping;
            return;
        }

        // Converted to world space once, so the goal stays put while the plane turns towards it.
        targetDir = Plane.TransformDirection(way.Value);
        Begin(Escaping);
    }

    /// <summary>True if the turn has carried the plane towards an obstacle. Where the escape began, the way was free.</summary>
    bool IsEscapeBlocked() =>
        Mathx.Angle(Plane.Forward, targetDir) < OnCourseAngle && AIObstacles.Hit(Plane, Vector3.Zero, Vector3.UnitZ, CheckObstacleDistance);

    bool IsFree(Vector3 way) => !AIObstacles.Hit(Plane, Vector3.Zero, way, FindValidWayDistance);

    Vector3? DrawUpwardWay()
    {
        Span<int> weights = stackalloc int[upwardWays.Length];
        var total = 0;
        for (var i = 0; i < weights.Length; i++)
        {
            weights[i] = IsFree(upwardWays[i]) ? dirProbArr[i] : 0;
            total += weights[i];
        }

        // If the first two ways are blocked, the weights are 0, 3, 3, 3 after a leading 0, and the
        // total is 9. A draw of 4 passes the blocked ways, drops to 1 at the third and picks the
        // fourth. If all are blocked, no weight exceeds the draw and the result is null.
        var draw = Rng.Range(0, total);
        for (var i = 0; i < weights.Length; i++)
        {
            if (draw < weights[i]) return upwardWays[i];
            draw -= weights[i];
        }

        return null;
    }

    Vector3? DrawFreeWay(Vector3[] ways)
    {
        // Shuffles a copy because the arrays are static and shared by all planes. The first free
        // way in the random order wins, which saves the remaining ray casts.
        Span<Vector3> shuffled = stackalloc Vector3[ways.Length];
        ways.CopyTo(shuffled);
        for (var i = 0; i < shuffled.Length; i++)
        {
            var other = Rng.Range(0, shuffled.Length);
            (shuffled[i], shuffled[other]) = (shuffled[other], shuffled[i]);
        }

        foreach (var way in shuffled)
            if (IsFree(way))
                return way;

        return null;
    }
}
