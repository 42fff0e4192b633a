/*
 * Drives the watch camera after the player's plane explodes. The switch message makes Begin record
 * the wreck's position and the direction behind the plane; OnLateUpdate then eases the camera to a
 * point on a slowly turning circle and looks slightly above the wreck. It stops when another
 * camera is active or spectating takes over, and only a new message starts it again.
 */
namespace Zarn;

/// <summary>Moves the watch camera away from the explosion of the player's plane and circles it, until the spectator camera takes over.</summary>
[ExecutionOrder(StepOrder.Camera)]
public class CrashView : SceneBehaviour
{
    const float SecondsToArrive = 0.45f; // of smoothing

    // Metres.
    const float Distance = 95;
    const float Height = 26;
    const float FocusHeight = 14;
    const float Clearance = 4;

    /// <summary>Degrees per second by which the camera circles the wreck.</summary>
    const float Circling = 7;

    /// <summary>
    /// Null while the view is idle.
    /// </summary>
    Vector3? wreck;
    Vector3 away;
    Vector3 velocity;

    protected override void OnCreated() => Messenger.AddListener("MSG_SwitchWatchCamera", Begin);

    protected override void OnDestroyed() => Messenger.RemoveListener("MSG_SwitchWatchCamera", Begin);

    protected override void OnLateUpdate()
    {
        if (!CameraManager.IsCameraActive(CameraType.WatchCam) || (WatchFightMgr.Exist && WatchFightMgr.Inst.WhetherExecute(false))) wreck = null;
        if (wreck is not { } place) return;

        away = Vector3.Transform(away, Mathx.Euler(0, Circling * Time.Delta, 0));
        var eye = Mathx.SmoothDamp(Transform.Position, place + away * Distance + Vector3.UnitY * Height, ref velocity, SecondsToArrive, Time.Delta);
        // Applied after the smoothing, because the smoothed path itself may cut through a hill.
        if (Landscape.Current.OrNull() is { } landscape) eye.Y = MathF.Max(eye.Y, landscape.SurfaceAt(eye.X, eye.Z) + Clearance);
        var look = Mathx.LookRotation(place + Vector3.UnitY * FocusHeight - eye, Vector3.UnitY);
        // The exponential makes the turn independent of the frame rate.
        Transform.SetPose(eye, Quaternion.Slerp(Transform.Rotation, look, 1 - MathF.Exp(-2 * Time.Delta / SecondsToArrive)));
    }

    void Begin()
    {
        if (BattleContext.Player.OrNull() is not { } player) return;
        var back = Mathx.Normalize(-player.Transform.Forward with { Y = 0 });
        wreck = player.Transform.Position;
        // A plane pointing straight up or down has no horizontal direction, so a fixed one is
        // used.
        away = back == Vector3.Zero ? Vector3.UnitZ : back;
        velocity = Vector3.Zero;
    }
}
