/// <summary>Rotates its object at constant speed. The rotation restarts whenever it is enabled.</summary>
public class RotateWorldObject : SceneBehaviour
{
    /// <summary>Degrees per second.</summary>
    [Stored] public float Speed = 10;

    /// <summary>The rotation axis in local space.</summary>
    [Stored] public Vector3 Forward = Vector3.UnitZ;

    public float GetLapUseTime() => Speed == 0 ? float.MaxValue : 360 / Speed;

    protected override void OnEnabled() => Transform.LocalRotation = Quaternion.Identity;

    protected override void OnUpdate() => Transform.Rotate(Speed * Time.Delta * Forward);
}
