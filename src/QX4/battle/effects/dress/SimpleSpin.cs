using Zarn.QX4;

namespace Zarn;

/// <summary>Rotates a propeller.</summary>
public class SimpleSpin : SceneBehaviour
{
    [Stored] public Vector3 spinAxis;

    /// <summary>Degrees per second.</summary>
    [Stored] public float speed;

    /// <summary>Keeps rotating during a pause.</summary>
    [Stored] public bool ignoreTimeScale = true;

    bool blockSpin;
    TakeOffAndLandController? tolCtrl;

    /// <summary>True if the propeller rotates. The player's own stops on the ground, and in the cockpit view.</summary>
    public bool CanSpin => tolCtrl.Exists() ? !tolCtrl.InControlling && !CameraManager.IsCameraActive(CameraType.EngineRoomCam) : !blockSpin;

    public void Pause() => blockSpin = true;

    public void Resume() => blockSpin = false;

    protected override void OnCreated() => tolCtrl = WorldObject.GetComponentInParent<TakeOffAndLandController>(includeInactive: true);

    protected override void OnUpdate()
    {
        if (CanSpin) Transform.Rotate(speed * (ignoreTimeScale ? Time.UnscaledDelta : Time.Delta) * spinAxis);
    }
}
