namespace Zarn;

// The view of a badge on the plane.
public partial class ViewControl
{
    const float PinchThresholdPixel = 5, PinchScale = 0.1f;
    const float FarAwayDistance = 16;

    [Stored] public float minFocusBadgeDistance = 5;
    [Stored] public float maxFocusBadgeDistance = 30;

    Vector3 eulerBeforeFocusBadge;

    /// <summary>Pixels between the two fingers at the last step of a pinch.</summary>
    float? pinchSeparation;

    public bool isViewBadge { get; private set; }

    /// <summary>Turns to the badge in a slot, counted from 1. Slot 0 returns to the whole plane.</summary>
    [PublicApi]
    public void ChangeViewTarget(int slot)
    {
        if (slot == 0 && isViewBadge)
        {
            isViewBadge = false;
            ResetToInitPosAndRot();
        }

        if (slot < 1) return;
        isViewBadge = true;
        var plane = CameraCloseUp.Exist ? CameraCloseUp.Inst.focusPlane.OrNull()?.GetComponent<PlanePrefabHierarchyKeeper>() : null;
        if (!plane.Exists() || plane.GetBadgeTransList().Count == 0 || plane.GetBadgeTran(slot).OrNull() is not { } badge) return;
        if (orbitCamera.Exists()) eulerBeforeFocusBadge = orbitCamera.Euler;
        MoveCameraToLookAt(badge);
    }

    /// <summary>Orbits a badge, starting in front of it.</summary>
    public void MoveCameraToLookAt(Transform badge)
    {
        (Target, cameraOribitParams.yMaxLimit) = (badge, 90);
        var mesh = badge.GetComponent<MeshRenderer>().OrNull()?.Mesh;
        if (!mesh.Exists()) return;
        var normal = Mathx.Normalize(mesh.Normals.Aggregate(Vector3.Zero, Vector3.Add));
        FocusSpecialPosAndEuler(minFocusBadgeDistance, EulerFacing(Vector3.Transform(normal, badge.Rotation)));
    }

    /// <summary>Leaves the badge view and keeps the camera's direction.</summary>
    [PublicApi]
    public void FocusPlaneFarAway()
    {
        isViewBadge = false;
        Target = DefaultTarget;
        cameraOribitParams.yMaxLimit = originYMaxLimit;
        FocusSpecialPosAndEuler(FarAwayDistance, (orbitCamera.OrNull() ?? Transform).Euler with { X = eulerBeforeFocusBadge.X });
    }

    /// <summary>Limits a distance. If it is outside the limits, the current distance approaches the limit gradually.</summary>
    public float ClampTargetDistance(float dis)
    {
        var limited = isViewBadge ? Math.Clamp(dis, minFocusBadgeDistance, maxFocusBadgeDistance) : Math.Clamp(dis, minFocusDistance, maxFocusDistance);
        return limited == dis ? dis : Mathx.Lerp(targetDistance, limited, Time.Delta);
    }

    /// <summary>The signed angle between two vectors, seen along a normal of length 1.</summary>
    static float CalcAngleBetweenVectors(Vector3 from, Vector3 to, Vector3 normal) =>
        Mathx.SignedAngle(from - normal * Vector3.Dot(from, normal), to - normal * Vector3.Dot(to, normal), normal);

    /// <summary>The camera's angles for a badge. It looks straight down on one that faces up, and slightly down on one that faces to a side.</summary>
    static Vector3 EulerFacing(Vector3 normal)
    {
        var look = -normal;
        var pitch = Mathx.Angle(normal, Vector3.UnitX) is <= 10 or >= 170 ? 15 : 0f;
        if (look.Y < -0.7f) pitch = CalcAngleBetweenVectors(Vector3.UnitZ, look, Vector3.UnitX);
        if (look is { Y: < -0.7f, X: < 0 }) pitch = 180 - pitch;
        return new Vector3(pitch, CalcAngleBetweenVectors(Vector3.UnitZ, look, Vector3.UnitY), 0);
    }

    void Pinch()
    {
        if (Input.Touches is not [var first, var second])
        {
            pinchSeparation = null;
            return;
        }

        var separation = Vector2.Distance(first.Position, second.Position);
        var spread = separation - (pinchSeparation ??= separation);
        if (MathF.Abs(spread) <= PinchThresholdPixel) return;
        pinchSeparation = separation;
        targetDistance = ClampTargetDistance(targetDistance + spread * PinchScale);
    }
}
