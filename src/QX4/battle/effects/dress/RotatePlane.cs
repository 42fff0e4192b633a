namespace Zarn;

/// <summary>Turns the stand on which a plane is shown. The next stand goes on from where this one stopped.</summary>
public class RotatePlane : SceneBehaviour
{
    static Vector3 angles;

    /// <summary>Degrees a second.</summary>
    [Stored] public float rotateSpeed = 8;

    /// <summary>Degrees that it begins ahead of the last one.</summary>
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
