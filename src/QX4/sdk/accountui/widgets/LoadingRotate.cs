namespace Zarn.ZarnID;

/// <summary>Rotates its object as a loading indicator.</summary>
public class LoadingRotate : SceneBehaviour
{
    /// <summary>Speed in degrees per second.</summary>
    [Stored] public float Speed = 10;

    /// <summary>The rotation axis in local space.</summary>
    [Stored] public Vector3 Forward = Vector3.UnitZ;

    /// <summary>Seconds for a full rotation.</summary>
    [PublicApi]
    public float GetLapUseTime() => Speed == 0 ? float.MaxValue : 360 / Speed;

    protected override void OnEnabled() => Transform.LocalRotation = Mathx.Euler(new Vector3(0, 0, -90));

    protected override void OnUpdate() => Transform.LocalRotation *= Mathx.Euler(Speed * Time.UnscaledDelta * Forward);
}
