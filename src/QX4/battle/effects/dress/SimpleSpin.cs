using Zarn.QX4;

namespace Zarn;

/// <summary>Turns a propeller.</summary>
public class SimpleSpin : SceneBehaviour
{
    [Stored] public Vector3 spinAxis;

    /// <summary>Degrees a second.</summary>
    [Stored] public float speed;

    /// <summary>Turns on in pauses.</summary>
    [Stored] public bool ignoreTimeScale = true;

    bool blockSpin;
    TakeOffAndLandController? TolCtrl;

    /// <summary>The player's own stands still on the ground, and where he would see it from the cockpit.</summary>
    public bool CanSpin => TolCtrl.Exists() ? !TolCtrl.InControlling && !CameraManager.IsCameraActive(CameraType.EngineRoomCam) : !blockSpin;

    public void Pause() => blockSpin = true;

    public void Resume() => blockSpin = false;

    protected override void OnCreated() => TolCtrl = WorldObject.GetComponentInParent<TakeOffAndLandController>(includeInactive: true);

    protected override void OnUpdate()
    {
        if (CanSpin) Transform.Rotate(speed * (ignoreTimeScale ? Time.UnscaledDelta : Time.Delta) * spinAxis);
    }
}
