namespace Zarn;

/// <summary>The region in which the player can lock targets: what the current camera shows.</summary>
/// <remarks>
/// The dog-fight camera zooms in while the cannon fires. Locks are then tested against the normal field of view; otherwise the zoom would break the
/// lock that the mode needs.
/// </remarks>
public static class LockView
{
    /// <summary>The field of view in degrees; 0 without a camera.</summary>
    public static float FieldOfView
    {
        get
        {
            if (Camera.OrNull() is not { } camera) return 0;
            return DFMStateMachine.IsRunning ? MathF.Max(camera.FieldOfView, CameraManager.normalFieldView) : camera.FieldOfView;
        }
    }

    static Camera? Camera => CameraManager.Exist ? CameraManager.Inst.CurrentCamera : null;

    public static bool Contains(Transform target)
    {
        if (Camera.OrNull() is not { } camera) return false;
        if (Utils.IsObjInCameraView(target, camera)) return true;

        var reach = 0.5f * HalfHeight(FieldOfView) / HalfHeight(camera.FieldOfView); // of the unzoomed picture, from the middle of the viewport
        var point = camera.WorldToViewportPoint(target.Position);
        return point.Z > 0 && point.Z < camera.Far && MathF.Abs(point.X - 0.5f) < reach && MathF.Abs(point.Y - 0.5f) < reach;
    }

    static float HalfHeight(float fieldOfView) => MathF.Tan(fieldOfView / 2 * Mathx.DegToRad);
}
