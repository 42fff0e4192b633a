using static EasingUtils;

namespace Zarn;

/// <summary>Returns the nodes that a manoeuvre has rotated or moved to their normal position, each within its own time.</summary>
public class AeroController : SceneBehaviour
{
    FlyController flight;
    Return rig;
    bool isOnlyRestX;
    Return cameraAero;
    Vector3 initCameraAeroPos;
    EaseType easeType;
    Return aeroRotate;
    Return flyControl;
    float initCurrentZoomRight;

    public Transform modelTrans => flight.modelTrans;

    public Transform cameraAeroTrans => flight.cameraAeroTrans;

    public Transform cameraTrans => flight.cameraTrans;

    public Transform modelAeroTrans => flight.modelAeroTrans;

    public Transform cameraParentTrans => flight.cameraParentTrans;

    /// <summary>Says whose nodes it moves.</summary>
    public void Connect(FlyController flight) => this.flight = flight;

    /// <summary>Updates all movements for one frame.</summary>
    public void DoUpdate()
    {
        if (rig.IsOn)
        {
            ResetCameraoffsetTFRot();
            rig.Pass();
        }

        if (cameraAero.IsOn)
        {
            var left = Easing(1, 0, MathF.Min(cameraAero.Used / cameraAero.Need, 1), easeType);
            ResetCameraAeroRot(left);
            ResetCameraAeroPos(left);
            cameraAero.Pass();
        }

        if (aeroRotate.IsOn)
        {
            ResetAeroRotate();
            aeroRotate.Pass();
        }

        if (flyControl.IsOn)
        {
            ResetFightRotate(flyControl.Used, flyControl.Need);
            flyControl.Pass();
        }
    }

    /// <summary>Rotates the camera's rig back by the given angles.</summary>
    public void OnResetCameraoffsetTFRot(float x, float y, float z, float needtime, bool onlyRestX) =>
        (rig, isOnlyRestX) = (new Return(new Vector3(x, y, z), needtime), onlyRestX);

    public void OnResetCameraAero(float needtime, EaseType easeType)
    {
        cameraAero = new Return(cameraAeroTrans.LocalEuler, needtime);
        (initCameraAeroPos, this.easeType) = (cameraAeroTrans.LocalPosition, easeType);
    }

    /// <summary>Stops the movement and leaves the node where it is.</summary>
    public void OnStopResetCameraAero() => cameraAero = default;

    public void OnResetAeroRotate(float needtime) => aeroRotate = new Return(modelAeroTrans.LocalEuler, needtime);

    /// <summary>Resets the model's lean and the camera's offset.</summary>
    public void OnResetFlyControl(float needtime) =>
        (flyControl, initCurrentZoomRight) = (new Return(modelTrans.LocalEuler, needtime), cameraTrans.LocalPosition.X);

    public void ResetAfterDestoryUnit() => rig = cameraAero = aeroRotate = flyControl = default;

    public void ResetAfterBuildUnit()
    {
        foreach (var node in new[] { modelTrans, cameraAeroTrans, modelAeroTrans, cameraParentTrans })
            (node.LocalPosition, node.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }

    public void ResetFightRotate(float usedTime, float totaltime) => ResetFightRotate_V2(usedTime, totaltime);

    /// <summary>Rotates the model back by its angles at the start.</summary>
    [PublicApi]
    public void ResetFightRotate_V1(float usedTime, float totaltime)
    {
        SlideCameraBack(usedTime, totaltime);
        TurnBack(modelTrans, ref flyControl, Time.Delta + usedTime, totaltime);
    }

    /// <summary>Rotates the model back from its current angles.</summary>
    public void ResetFightRotate_V2(float usedTime, float totaltime)
    {
        var t = SlideCameraBack(usedTime, totaltime);
        modelTrans.LocalRotation = Mathx.Nlerp(modelTrans.LocalRotation, Quaternion.Identity, t);
        cameraTrans.LocalRotation = Mathx.Nlerp(cameraTrans.LocalRotation, Quaternion.Identity, t);
    }

    /// <summary>Small turns to the other side count as none, and none is more than half a turn.</summary>
    static float ClampAngle(float angle) => Mathfx.ClampAngle(angle, 0, 180);

    static Vector3 ClampAngles(Vector3 angles) => new(ClampAngle(angles.X), ClampAngle(angles.Y), ClampAngle(angles.Z));

    static void TurnBack(Transform node, ref Return way, float used, float need)
    {
        var turned = ClampAngles(way.Start) * -easeOutQuad(0, 1, MathF.Min(used / need, 1));
        node.Rotate(turned - way.Applied);
        way.Applied = turned;
    }

    void ResetCameraoffsetTFRot()
    {
        if (Mathx.Approximately(rig.Start.X, 0)) return;
        var turned = ClampAngles(rig.Start) * easeOutQuad(0, 1, Mathx.Clamp01(rig.Used / rig.Need));
        if (isOnlyRestX) turned = turned with { Y = 0, Z = 0 };
        cameraParentTrans.Rotate(rig.Applied - turned);
        rig.Applied = turned;
    }

    void ResetCameraAeroRot(float left)
    {
        var start = ClampAngles(cameraAero.Start);
        cameraAeroTrans.LocalEuler = cameraAeroTrans.LocalEuler with { X = start.X * left, Y = start.Y * left };
    }

    void ResetCameraAeroPos(float left) => cameraAeroTrans.LocalPosition = initCameraAeroPos * left;

    void ResetAeroRotate() => TurnBack(modelAeroTrans, ref aeroRotate, Time.Delta + aeroRotate.Used, aeroRotate.Need);

    float SlideCameraBack(float usedTime, float totaltime)
    {
        var t = MathF.Min((Time.Delta + usedTime) / totaltime, 1);
        cameraTrans.LocalPosition = cameraTrans.LocalPosition with { X = easeOutQuad(initCurrentZoomRight, 0, t) };
        return t;
    }

    /// <summary>A node's way back: from some angles, in so many seconds.</summary>
    struct Return(Vector3 start, float need)
    {
        public readonly Vector3 Start = start;
        public readonly float Need = need;
        public float Used;
        public Vector3 Applied; // what it has turned so far

        public readonly bool IsOn => Need > 0;

        public void Pass()
        {
            Used += Time.Delta;
            if (Need <= Used) this = default;
        }
    }
}
