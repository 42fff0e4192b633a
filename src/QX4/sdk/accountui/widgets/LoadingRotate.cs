namespace Zarn.ZarnID;

/// <summary>Turns its object as long as something loads.</summary>
public class LoadingRotate : SceneBehaviour
{
    /// <summary>Degrees a second.</summary>
    [Stored] public float Speed = 10;

    /// <summary>The axis, in its own space.</summary>
    [Stored] public Vector3 Forward = Vector3.UnitZ;

    /// <summary>Seconds for a full turn.</summary>
    public float GetLapUseTime() => Speed == 0 ? float.MaxValue : 360 / Speed;

    protected override void OnEnabled() => Transform.LocalRotation = Mathx.Euler(new Vector3(0, 0, -90));

    protected override void OnUpdate() => Transform.LocalRotation *= Mathx.Euler(Speed * Time.UnscaledDelta * Forward);
}
