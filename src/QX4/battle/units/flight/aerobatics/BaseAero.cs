namespace Zarn;

/// <summary>
/// A manoeuvre that the plane flies by itself: it moves plane and camera, gives the controls back, and then brings the camera
/// to rest while the player flies on.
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

    /// <summary>This run has given the controls back.</summary>
    protected bool stateRest;

    protected float passedTime;
    protected float animTotalTime;
    float totalPassTime;
    float expectedDuration;
    WorldObject? fakeCameraOffset;

    /// <summary>0 at the start, about 1 at the end.</summary>
    public float Progress { get; private set; }

    /// <summary>Part of the animation that has passed, from 0 to 1.</summary>
    protected float AnimationPart => Mathx.Clamp01(passedTime / animTotalTime);

    public void Init(FlyController controller, AeroController aeroController)
    {
        (this.controller, this.aeroController) = (controller, aeroController);
        (planeTrans, modelAeroTrans, cameraTrans) = (controller.planeTrans, controller.modelAeroTrans, controller.cameraTrans);
        (cameraAeroTrans, cameraParentTrans) = (controller.cameraAeroTrans, controller.cameraParentTrans);
    }

    public abstract void Prepare();

    public abstract void Update();

    /// <summary>Ends the run.</summary>
    /// <param name="normalEnd">False when another manoeuvre cuts it short.</param>
    public virtual void ResetEnd(bool normalEnd) => controller.aerobaticLastStep = false;

    /// <summary>Tells the trails at the wing tips to straighten.</summary>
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

    /// <summary>Takes the camera's rig off the plane. An object of its own marks the rig's place below the plane meanwhile.</summary>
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
