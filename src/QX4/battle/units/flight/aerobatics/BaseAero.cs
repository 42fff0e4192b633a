namespace Zarn;

/// <summary>
/// Base of manoeuvres. A manoeuvre moves plane and camera, returns control to the player, and then moves the camera back to its normal position while
/// the player flies on.
/// </summary>
public abstract class BaseAero
{
    // For the look ahead.
    const float StepSeconds = 0.05f;
    const float Clearance = 10; // metres above ground or sea
    const float SecondsToFullTurn = 0.8f; // that the plane needs after a manoeuvre to turn as fast as it can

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
        planeTrans = controller.planeTrans;
        modelAeroTrans = controller.modelAeroTrans;
        cameraTrans = controller.cameraTrans;
        (cameraAeroTrans, cameraParentTrans) = (controller.cameraAeroTrans, controller.cameraParentTrans);
    }

    public abstract void Prepare();

    public abstract void Update();

    /// <summary>Ends the manoeuvre.</summary>
    /// <param name="normalEnd">False if another manoeuvre cuts this one short.</param>
    public virtual void ResetEnd(bool normalEnd) => controller.EndLastStep();

    /// <summary>Notifies the contrails at the wing tips that the manoeuvre is ending.</summary>
    public void SendMsgEndingForTrail(AerobaticType type, float endingLeftTime) =>
        Messenger<AerobaticType, float>.Broadcast("EndingAerobatic", type, endingLeftTime, MessengerMode.DontRequireListener);

    /// <param name="totalTime">Seconds of the animation.</param>
    /// <param name="restTime">The seconds that the plane may take afterwards to come to rest.</param>
    protected void Begin(float totalTime, float restTime)
    {
        stateRest = false;
        animTotalTime = MathF.Max(totalTime, 0.001f); // at least one step, which hands everything back
        expectedDuration = animTotalTime + restTime;
        passedTime = 0;
        totalPassTime = 0;
        Progress = 0;
    }

    /// <summary>True if the plane stays clear of the ground when it pulls up by so many degrees and then levels out.</summary>
    protected bool HasRoomToPullUp(float degrees, AnimationCurve curve, float seconds)
    {
        if (Landscape.Current.OrNull() is not { } land) return true;
        var (place, nose) = (planeTrans.Position, planeTrans.Forward);
        for (var time = 0f; time < seconds; time += StepSeconds)
        {
            nose = Vector3.Transform(Vector3.UnitZ, planeTrans.Rotation * Mathx.Euler(-degrees * Mathx.Clamp01(curve.Evaluate(time / seconds)), 0, 0));
            if (!FlyOn(land, ref place, nose)) return false;
        }

        var ahead = Mathx.Normalize(nose with { Y = 0 });
        var fullTurn = controller.flyParams.planeRotateSpeed.X * Mathx.DegToRad;
        for (var (dive, turn) = (-MathF.Asin(Math.Clamp(nose.Y, -1, 1)), 0f); dive > 0; dive -= turn * StepSeconds)
        {
            turn = MathF.Min(turn + fullTurn * StepSeconds / SecondsToFullTurn, fullTurn);
            if (!FlyOn(land, ref place, ahead * MathF.Cos(dive) - Vector3.UnitY * MathF.Sin(dive))) return false;
        }

        return true;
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

    /// <summary>One step of the look ahead.</summary>
    /// <returns>False if the plane hits the ground.</returns>
    bool FlyOn(Landscape land, ref Vector3 place, Vector3 nose)
    {
        var power = controller.powerSystem;
        place += nose * (power.currentSpeed * (1 + power.GravityFactor(nose)) * StepSeconds);
        return place.Y > land.SurfaceAt(place.X, place.Z) + Clearance;
    }
}
