namespace Zarn;

/// <summary>
/// Base of manoeuvres. A manoeuvre moves plane and camera, returns control to the player, and then moves the camera back to its normal position while
/// the player flies on.
/// </summary>
public abstract class BaseAero
{
    protected Transform planeTrans;
    protected Transform modelAeroTrans;
    protected Transform cameraAeroTrans;
    protected Transform cameraParentTrans;
    protected Transform cameraTrans;
    protected FlyController controller;
    protected AeroController aeroController;

    /// <summary>True once control was returned to the player.</summary>
    protected bool stateRest;

    protected float passedTime;
    protected float animTotalTime;
    float totalPassTime;
    float expectedDuration;
    WorldObject? fakeCameraOffset;

    /// <summary>Progress from 0 at the start to about 1 at the end.</summary>
    public float Progress { get; private set; }

    /// <summary>Progress of the animation, from 0 to 1.</summary>
    protected float AnimationPart => Mathx.Clamp01(passedTime / animTotalTime);

    public void Init(FlyController controller, AeroController aeroController)
    {
        (this.controller, this.aeroController) = (controller, aeroController);
        (planeTrans, modelAeroTrans, cameraTrans) = (controller.planeTrans, controller.modelAeroTrans, controller.cameraTrans);
        (cameraAeroTrans, cameraParentTrans) = (controller.cameraAeroTrans, controller.cameraParentTrans);
    }

    public abstract void Prepare();

    public abstract void Update();

    /// <summary>Ends the manoeuvre.</summary>
    /// <param name="normalEnd">False when another manoeuvre cuts it short.</param>
    public virtual void ResetEnd(bool normalEnd) => controller.aerobaticLastStep = false;

    /// <summary>Notifies the contrails at the wing tips that the manoeuvre is ending.</summary>
    public void SendMsgEndingForTrail(AerobaticType type, float endingLeftTime) =>
        Messenger<AerobaticType, float>.Broadcast("EndingAerobatic", type, endingLeftTime, MessengerMode.DontRequireListener);

    /// <param name="totalTime">Seconds of the animation.</param>
    /// <param name="restTime">Seconds that it may take afterwards to come to rest.</param>
    protected void Begin(float totalTime, float restTime)
    {
        stateRest = false;
        animTotalTime = MathF.Max(totalTime, 0.001f); // at least one step, which hands everything back
        expectedDuration = animTotalTime + restTime;
        (passedTime, totalPassTime, Progress) = (0, 0, 0);
    }

    protected void Count(float delta)
    {
        totalPassTime += delta;
        Progress = totalPassTime / expectedDuration;
    }

    /// <summary>Detaches the camera's rig from the plane. Meanwhile, another object marks its place below the plane.</summary>
    protected void DetachRig()
    {
        RemoveMark();
        fakeCameraOffset = new WorldObject("FakeCameraOffset");
        fakeCameraOffset.Transform.SetParent(planeTrans, keepWorld: false);
        fakeCameraOffset.Transform.CopyDataFromTrans(cameraParentTrans);
        cameraParentTrans.SetParent(null);
    }

    protected void AttachRig() => cameraParentTrans.SetParent(planeTrans);

    protected void MoveMark()
    {
        if (fakeCameraOffset.Exists()) fakeCameraOffset.Transform.SetPose(cameraParentTrans.Position, cameraParentTrans.Rotation);
    }

    protected void RemoveMark()
    {
        Engine.Destroy(fakeCameraOffset);
        fakeCameraOffset = null;
    }
}
