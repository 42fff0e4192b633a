/// <summary>Turns its object steadily, starting unturned whenever it is enabled.</summary>
public class RotateWorldObject : SceneBehaviour
{
    /// <summary>Degrees a second.</summary>
    [Stored] public float Speed = 10;

    /// <summary>The local axis.</summary>
    [Stored] public Vector3 Forward = Vector3.UnitZ;

    public float GetLapUseTime() => Speed == 0 ? float.MaxValue : 360 / Speed;

    protected override void OnEnabled() => Transform.LocalRotation = Quaternion.Identity;

    protected override void OnUpdate() => Transform.Rotate(Speed * Time.Delta * Forward);
}
