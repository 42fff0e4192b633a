namespace Zarn;

// The dials. Each turns about its own z axis; a cockpit may lack any of them.
public partial class EngineRoomDisplayCtrl
{
    const float GyroRate = 8; // times as quick as the other dials, or it would still be on its way when a roll is over

    [Stored] public Transform? Dashboard_Direction;
    [Stored] public Transform? Dashboard_Speed;
    [Stored] public Transform? Dashboard_Gyro;

    float maxSpeed; // at which the needle has made a full turn

    /// <param name="noLerp">True sets the dials at once. Otherwise they move smoothly to their readings.</param>
    public void SyncDashboard(bool noLerp)
    {
        if (ThirdControl.Keeper.OrNull() is not { } plane || !plane.Model.Exists()) return;
        var blend = noLerp ? 1 : Time.SmoothDelta;
        Turn(Dashboard_Direction, Mathx.Repeat(ThirdControl.CourseOf(plane.Model.Forward), 360), blend);
        Turn(Dashboard_Speed, Mathx.Clamp01(plane.FlyController.powerSystem.currentSpeed / maxSpeed) * -360, blend);
        Turn(Dashboard_Gyro, -plane.LayerX.Euler.Z, noLerp ? 1 : GyroRate * blend);
    }

    protected override void OnLateUpdate() => SyncDashboard(noLerp: false);

    static void Turn(Transform? dial, float degrees, float blend)
    {
        if (dial.Exists()) dial.LocalRotation = Mathx.Nlerp(dial.LocalRotation, Mathx.Euler(0, 0, degrees), blend);
    }
}
