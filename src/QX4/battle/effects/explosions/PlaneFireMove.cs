namespace Zarn;

/// <summary>A burning piece of a destroyed plane. It flies approximately in its parent's forward direction and falls slowly.</summary>
public class PlaneFireMove : SceneBehaviour
{
    const float LargestTilt = 60;
    const float DegreesPerSecond = 10;

    static readonly Quaternion targetRot = Mathx.Euler(90, 0, 0);

    LookRandom random;
    float speed;

    /// <summary>The pose in world space. It is kept there because the parent goes on turning to face the camera.</summary>
    (Vector3 Position, Quaternion Rotation)? pose;

    protected override void OnCreated() => random = LookRandom.New();

    protected override void OnEnabled() => (speed, pose) = (random.Range(100, 200), null);

    protected override void OnLateUpdate()
    {
        var (position, rotation) = pose ?? Launch();
        rotation = Mathx.RotateTowards(rotation, targetRot, DegreesPerSecond * Time.Delta);
        position += Vector3.Transform(Vector3.UnitZ, rotation) * (speed * Time.Delta);
        Transform.SetPose(position, rotation);
        pose = (position, rotation);
    }

    protected override void OnDisabled() => (Transform.LocalPosition, Transform.LocalRotation) = (Vector3.Zero, Quaternion.Identity);

    (Vector3, Quaternion) Launch() => (Transform.Position, Transform.Rotation * Mathx.Euler(random.Direction * (MathF.Cbrt(random.Value) * LargestTilt)));
}
