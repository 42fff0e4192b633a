using Zarn.QX4;

namespace Zarn;

/// <summary>Takes control of a plane that leaves the battle area, turns it back towards the centre, and returns control.</summary>
public class AutoPilotSystem
{
    const float RotateSpeed = 50; // degrees a second
    const float RestSeconds = 1; // in which model and camera come to rest
    const float SteepestWay = 30; // degrees up or down
    const float FlattestDive = 15; // degrees, from above the ceiling
    const float OnCourse = 1; // degrees

    /// <summary>Minimum duration in seconds.</summary>
    public static float autoPilotingPersistTime;

    /// <summary>Waits for the last step of a manoeuvre.</summary>
    public static bool checkAerobaticLastStep;

    public Transform planeTrans;
    public Transform cameraTrans;
    public Transform modelTrans;
    public bool isAutoPiloting;
    public float startTime;
    public Quaternion destQua;
    FlyController controller;
    TerrainBoundaryItem boundary;
    Vector3 centerPoint;
    Vector3 cameraPositionVelocity;
    Vector3 modelAngleVelocity;
    Vector3 cameraAngleVelocity;

    public void Init(FlyController controller)
    {
        this.controller = controller;
        planeTrans = controller.planeTrans;
        cameraTrans = controller.cameraTrans;
        modelTrans = controller.modelTrans;
        boundary = CfgDataCollection.GetTerrainCfgData().GetConfig(BattleContext.TerrainName).PlayerLimit;
        var isCampaign = BattleContext.GameMode is GameMode.NEXO_AirIntercept or GameMode.NEXO_ESCORTAIRBUS;
        centerPoint = boundary.CenterPos with { Y = isCampaign ? 5000 : 1500 };
    }

    public void AutoPilot()
    {
        if (controller.isAerobatic || checkAerobaticLastStep && controller.aerobaticLastStep) return;
        if (!isAutoPiloting)
        {
            if (IsInAutoPolitingCondition()) StartAutoPiloting();
            return;
        }

        var isOver = Time.Now > startTime + autoPilotingPersistTime && !IsInAutoPolitingCondition();
        if (isOver && Mathx.Angle(planeTrans.Rotation, destQua) < OnCourse)
        {
            EndAutoPiloting();
            return;
        }

        PilotPosition();
        PilotRotation();
    }

    /// <summary>True if the plane is outside the battle area. The player is notified of that.</summary>
    public bool IsInAutoPolitingCondition()
    {
        if (WhyOutside(planeTrans.Position, boundary) is not { } reason) return false;
        if (TextManager.Exist) TextManager.Inst.ShowAutoPilotInfo(LanguageManager.GetValue(reason));
        return true;
    }

    public void StartAutoPiloting()
    {
        isAutoPiloting = true;
        startTime = Time.Now;
        destQua = WayBack();
        Messenger<bool>.Broadcast("ShowAutopilot", true, MessengerMode.DontRequireListener);
    }

    /// <summary>Returns control to the player at the current attitude.</summary>
    public void EndAutoPiloting()
    {
        ResetVelocity();
        controller.followSystem.RestVelocity();
        controller.flySystem.RestVelocity();
        controller.followSystem.ResetToCurrent();
        controller.flySystem.ResetToCurrent();
        isAutoPiloting = false;
        Messenger<bool>.Broadcast("ShowAutopilot", false, MessengerMode.DontRequireListener);
        if (TextManager.Exist) TextManager.Inst.DismissAutoPilotInfo();
    }

    public void ResetVelocity()
    {
        cameraPositionVelocity = default;
        modelAngleVelocity = default;
        cameraAngleVelocity = default;
    }

    public void PilotPosition()
    {
        PilotPlanePosition();
        PilotCameraPosition();
    }

    public void PilotRotation()
    {
        PilotPlaneRotation();
        PilotModelRotation();
        PilotCameraRotation();
    }

    /// <summary>Moves the plane forward at its normal speed.</summary>
    public void PilotPlanePosition() => controller.powerSystem.Move(PowerState.Normal);

    public void PilotCameraPosition() =>
        cameraTrans.LocalPosition = Mathx.SmoothDamp(cameraTrans.LocalPosition, Vector3.Zero, ref cameraPositionVelocity, RestSeconds, Time.Delta);

    /// <summary>Turns the plane. Inside the battle area it keeps its direction, because it would circle for ever above the centre.</summary>
    public void PilotPlaneRotation()
    {
        if (WhyOutside(planeTrans.Position, boundary) != null) destQua = WayBack();
        planeTrans.Rotation = Mathx.RotateTowards(planeTrans.Rotation, destQua, Time.Delta * RotateSpeed);
    }

    public void PilotModelRotation() => Rest(modelTrans, ref modelAngleVelocity);

    public void PilotCameraRotation() => Rest(cameraTrans, ref cameraAngleVelocity);

    /// <summary>The text key that says how a position is outside an area; null inside. No position is too low.</summary>
    internal static string? WhyOutside(Vector3 place, in TerrainBoundaryItem area)
    {
        if (place.Y > area.MaxY) return "Too High";
        return place.X < area.MinX || place.X > area.MaxX || place.Z < area.MinZ || place.Z > area.MaxZ ? "Too Far" : null;
    }

    /// <summary>The attitude for the way back: level wings, and the nose towards the middle, but never steeply.</summary>
    Quaternion WayBack()
    {
        var way = centerPoint - planeTrans.Position;
        var highest = planeTrans.Position.Y > boundary.MaxY ? -FlattestDive : SteepestWay;
        var climb = Math.Clamp(MathF.Atan2(way.Y, float.Hypot(way.X, way.Z)) * Mathx.RadToDeg, -SteepestWay, highest);
        return Mathx.Euler(-climb, MathF.Atan2(way.X, way.Z) * Mathx.RadToDeg, 0);
    }

    static void Rest(Transform node, ref Vector3 velocity)
    {
        var angles = node.LocalEuler;
        node.LocalEuler = new Vector3(
            Mathx.SmoothDampAngle(angles.X, 0, ref velocity.X, RestSeconds, Time.Delta),
            Mathx.SmoothDampAngle(angles.Y, 0, ref velocity.Y, RestSeconds, Time.Delta),
            Mathx.SmoothDampAngle(angles.Z, 0, ref velocity.Z, RestSeconds, Time.Delta));
    }

    static AutoPilotSystem() => Reset();

    [ResetState]
    static void Reset()
    {
        autoPilotingPersistTime = 2.5f;
        checkAerobaticLastStep = false;
    }
}
