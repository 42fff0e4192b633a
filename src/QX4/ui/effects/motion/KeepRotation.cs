/// <summary>Keeps its object's world rotation constant, whatever its parent does.</summary>
public class KeepRotation : SceneBehaviour
{
    /// <summary>The rotation as Euler angles.</summary>
    [Stored] public Vector3 Rotation;

    Quaternion rot = Quaternion.Identity;

    protected override void OnCreated() => rot = Mathx.Euler(Rotation);

    protected override void OnUpdate() => Transform.Rotation = rot;
}
