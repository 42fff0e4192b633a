namespace Zarn;

/// <summary>Rotates the stand on which a plane is displayed. The next stand continues at the angle of the last one.</summary>
public class RotatePlane : SceneBehaviour
{
    static Vector3 angles;

    /// <summary>Degrees per second.</summary>
    [Stored] public float rotateSpeed = 8;

    /// <summary>Additional start angle relative to the last stand, in degrees.</summary>
    [Stored] public float addAngle = 8;

    protected override void OnEnabled() => Transform.LocalEuler = angles + new Vector3(0, addAngle, 0);

    protected override void OnDisabled() => angles = Transform.LocalEuler;

    protected override void OnUpdate()
    {
        if (!CameraCloseUp.IsCloseUp) Transform.Rotate(new Vector3(0, rotateSpeed * Time.Delta, 0));
    }

    [ResetState]
    static void Reset() => angles = default;
}
