/// <summary>Holds its object's world rotation, whatever the parent does.</summary>
public class KeepRotation : SceneBehaviour
{
    /// <summary>Euler angles.</summary>
    [Stored] public Vector3 Rotation;

    Quaternion rot = Quaternion.Identity;

    protected override void OnCreated() => rot = Mathx.Euler(Rotation);

    protected override void OnUpdate() => Transform.Rotation = rot;
}
