/*
 * Parents a camera rig to the plane's model and offsets it there, while also animating the model
 * itself in rolls. InitPos binds the rig, after which each late update eases its lean and position
 * until DeInitPos releases it. A roll is a separate path: PrepareAero must set its speed and
 * duration first, then OnAeroUpdate advances it once a frame, through Roll and finally ComeToRest.
 * That path needs only a plane, not a bound rig.
 */
using Zarn.QX4;

namespace Zarn;

/// <summary>Moves a camera with the model of the player's plane: it leans with the plane, reacts to acceleration, and has its own movement in rolls.</summary>
[ExecutionOrder(StepOrder.Camera)]
public class EngineRoomCameraSystem : SceneBehaviour
{
    const float LeanSeconds = 0.2f;
    const float TrailRestSeconds = 3;
    const float AtRest = 0.1f; // degrees

    // From the outside in.
    [Stored] public Transform RootTrans;
    /// <summary>
    /// Takes only the pitch of rolls, while RootTrans takes lean and push, so the two movements add
    /// up instead of overwriting each other.
    /// </summary>
    [Stored] public Transform AeroTrans;
    [Stored] public Transform CamTrans;

    /// <summary>Lean at a vertical bank, in degrees.</summary>
    [Stored] public float MaxAngleZ = 5;

    /// <summary>Lean at full stick, in degrees.</summary>
    [Stored] public float MaxAngleX = 3;

    // Metres that it gives way, back and down.
    [Stored] public float limitPosZ = 0.1f;
    [Stored] public float limitPosY = 0.05f;

    /// <summary>Speed of the movement when a climb-out begins.</summary>
    [Stored] public float posZSpeed = 10;

    // Degrees in the first half of a roll: of the model, and of the camera.
    [Stored] public float AngleZOnRoll = 90;
    [Stored] public float AngleXOnRoll = -5;
    [Stored] public float cameraAngleXOnRoll = -20;

    /// <summary>Seconds until the lean angles are reached.</summary>
    [Stored] public float rollAngleTime = 0.4f;

    FlyController? flyController;
    Transform? planeModelTrans;
    /// <summary>
    /// The rest position in the model's frame, to which CheckPosition adds its push.
    /// </summary>
    Vector3 initPos;
    float angleXVelocity;
    bool canWork;

    Vector3 rollAngleVelocity;
    float cameraAngleXVelocityOnRoll;
    float totalRollTime;
    float rollPassTime;
    /// <summary>
    /// Signed sideways speed, negative to the left; Roll derives it anew each frame from
    /// horizInitSpeed.
    /// </summary>
    float leftSpeed;
    float horizInitSpeed;
    bool rollEnding;

    /// <summary>Progress of the current roll, from 0 to 1.</summary>
    public float AeroProgress { get; private set; }

    bool IsBound => canWork && FindPlane();

    /// <summary>Attaches the camera to a plane.</summary>
    public void InitPos(Transform parentTran, Vector3 localPosition)
    {
        RootTrans.SetParent(parentTran, keepWorld: false);
        (RootTrans.LocalPosition, RootTrans.LocalRotation) = (initPos = localPosition, Quaternion.Identity);
        (CamTrans.LocalPosition, CamTrans.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        AeroTrans.LocalRotation = Quaternion.Identity;
        canWork = true;
    }

    /// <summary>Detaches the camera from the plane. It stays where it is.</summary>
    public void DeInitPos()
    {
        // Repeated calls end here, so a rig that is already released isn't moved to another parent
        // again.
        if (!canWork) return;
        canWork = false;
        if (CameraManager.Exist) RootTrans.SetParent(CameraManager.Inst.Transform);
        if (FindPlane()) flyController!.aeroManager.horizRoll.ResetCameraAeroTrans();
    }

    /// <summary>Prepares a roll to the side that the flight controller sets.</summary>
    public void PrepareAero()
    {
        if (!FindPlane()) return;
        var args = flyController!.horizRollArgs;
        var isLeft = flyController.aerobaticType == AerobaticType.RollLeft;
        leftSpeed = horizInitSpeed = isLeft ? -args.horizonFullSpeed : args.horizonFullSpeed;
        // The second half levels the model, so it lasts at least rollAngleTime. With 0.4, a
        // totalTime of 0.6 gives 0.3 + 0.4 = 0.7 seconds, while 2 stays 2.
        totalRollTime = args.totalTime / 2 + MathF.Max(args.totalTime / 2, rollAngleTime);
        rollPassTime = 0;
        AeroProgress = 0;
        rollEnding = false;
        (rollAngleVelocity, cameraAngleXVelocityOnRoll) = (default, 0);
    }

    /// <summary>Updates the roll for one frame, and then returns model and camera to their normal position.</summary>
    public void OnAeroUpdate()
    {
        if (!FindPlane() || flyController!.aerobaticType is not (AerobaticType.RollLeft or AerobaticType.RollRight)) return;
        if (!flyController.aerobaticLastStep) flyController.planeTrans.Translate(new Vector3(leftSpeed * Time.Delta, 0, 0));
        // The last call of Roll reaches a progress of 1 and so has set rollEnding, however long
        // the frame was. Once ComeToRest has cleared it, further calls turn nothing.
        if (rollPassTime < totalRollTime)
            Roll();
        else if (rollEnding)
            ComeToRest();
    }

    protected override void OnLateUpdate()
    {
        if (!IsBound) return;
        RelateToModel();
        CheckPosition();
    }

    /// <summary>
    /// Keeps the plane it found until its controller or model is gone, then asks the unit manager
    /// again. Callers may use both fields without a check only after it returned true.
    /// </summary>
    bool FindPlane()
    {
        if (flyController.Exists() && planeModelTrans.Exists()) return true;
        if (!BattleContext.PlayerUnitManager.Exists() || BattleContext.PlayerUnitManager.Keeper is not PlayerPlaneHierarchyKeeper keeper) return false;
        (flyController, planeModelTrans) = (keeper.FlyController, keeper.Model);
        return flyController.Exists() && planeModelTrans.Exists();
    }

    void RelateToModel()
    {
        var stick = Math.Clamp(flyController!.inputSystem.GetInput().X, -1, 1);
        // The height of the wing's direction vector: in level flight, a bank of 30 degrees gives
        // 0.5, thus half of MaxAngleZ. Unlike the stick's pitch, this lean isn't smoothed.
        var bank = Math.Clamp(planeModelTrans!.Right.Y, -1, 1);
        var angles = RootTrans.LocalEuler;
        angles.X = Mathx.SmoothDampAngle(angles.X, -MaxAngleX * stick, ref angleXVelocity, LeanSeconds, Time.Delta);
        RootTrans.LocalEuler = angles with { Z = -MaxAngleZ * bank };
    }

    void CheckPosition()
    {
        // A manoeuvre overrides the throttle's push, even one whose own push is zero.
        var (push, rate) = flyController!.isAerobatic ? PushOf(flyController.aerobaticType) : (PushOf(flyController.powerState), 1);
        var (now, target) = (RootTrans.LocalPosition, initPos + push);
        now.Y = Mathx.Lerp(now.Y, target.Y, Time.SmoothDelta);
        // Each frame covers a share of the remaining way: at 60 frames a second about 1/60 with
        // rate 1, but 1/6 with posZSpeed at 10. Only the first half of a climb-out uses the
        // latter.
        now.Z = Mathx.Lerp(now.Z, target.Z, rate * Time.SmoothDelta);
        RootTrans.LocalPosition = now;
    }

    (Vector3 Push, float Rate) PushOf(AerobaticType manoeuvre) => manoeuvre switch
    {
        AerobaticType.RollLeft or AerobaticType.RollRight => (new Vector3(0, 0, -limitPosZ), 1),
        AerobaticType.FlipFlop => (new Vector3(0, -limitPosY, -limitPosZ), 1),
        AerobaticType.Climbout when flyController!.aeroManager.climbout.Progress < 0.5f => (new Vector3(0, 0, -limitPosZ), posZSpeed),
        _ => (default, 1),
    };

    Vector3 PushOf(PowerState power) => power switch
    {
        PowerState.SpeedUp => new Vector3(0, 0, -limitPosZ),
        PowerState.SpeedDown => new Vector3(0, 0, limitPosZ),
        _ => default,
    };

    void Roll()
    {
        // Counts the current frame already, so progress reaches exactly 1 before OnAeroUpdate
        // stops calling this.
        var t = AeroProgress = Mathx.Clamp01((rollPassTime + Time.Delta) / totalRollTime);
        rollPassTime += Time.Delta;
        leftSpeed = flyController!.horizRollArgs.horizSpeed_Curve.Evaluate(t) * horizInitSpeed;

        var isFirstHalf = t <= 0.5f;
        var bank = flyController.aerobaticType == AerobaticType.RollLeft ? AngleZOnRoll : -AngleZOnRoll;
        // These are targets that Turn approaches smoothly. A left roll aims at a bank of 90 until
        // half time, then at 0; the camera's pitch turns back sooner, after 0.3.
        Turn(isFirstHalf ? AngleXOnRoll : 0, isFirstHalf ? bank : 0, t <= 0.3f ? cameraAngleXOnRoll : 0);
        // Lets the ending below run once per roll, in the first frame beyond 90 percent.
        if (t <= 0.9f || rollEnding) return;
        rollEnding = true;
        flyController.aeroManager.horizRoll.SendMsgEndingForTrail(flyController.aerobaticType, TrailRestSeconds);
        flyController.setSpecialReset();
    }

    void ComeToRest()
    {
        Turn(0, 0, 0);
        var model = flyController!.modelAeroTrans;
        // DeltaAngle makes 359.95 count as -0.05, hence level. Smoothing only creeps towards zero,
        // so the rest below AtRest is removed by setting the rotations outright.
        if (!IsLevel(AeroTrans.LocalEuler.X) || !IsLevel(model.LocalEuler.Z)) return;
        ResetAeroEnd();

        static bool IsLevel(float angle) => MathF.Abs(Mathx.DeltaAngle(0, angle)) < AtRest;
    }

    void ResetAeroEnd()
    {
        (rollEnding, leftSpeed) = (false, 0);
        flyController!.EndLastStep();
        flyController.modelAeroTrans.LocalRotation = AeroTrans.LocalRotation = Quaternion.Identity;
    }

    /// <summary>
    /// Moves model and camera one frame towards the given angles. The velocities must persist
    /// between calls for a smooth course, and PrepareAero clears them so that a new roll doesn't
    /// inherit the last one's momentum.
    /// </summary>
    void Turn(float modelPitch, float modelBank, float cameraPitch)
    {
        var model = flyController!.modelAeroTrans;
        var angles = model.LocalEuler;
        angles.X = Mathx.SmoothDampAngle(angles.X, modelPitch, ref rollAngleVelocity.X, rollAngleTime, Time.Delta);
        angles.Z = Mathx.SmoothDampAngle(angles.Z, modelBank, ref rollAngleVelocity.Z, rollAngleTime, Time.Delta);
        model.LocalEuler = angles;

        var own = AeroTrans.LocalEuler;
        AeroTrans.LocalEuler = own with { X = Mathx.SmoothDampAngle(own.X, cameraPitch, ref cameraAngleXVelocityOnRoll, rollAngleTime, Time.Delta) };
    }
}
