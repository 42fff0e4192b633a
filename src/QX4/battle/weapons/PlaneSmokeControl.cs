namespace Zarn;

/// <summary>Smoke that follows a damaged plane.</summary>
public class PlaneSmokeControl : SceneBehaviour
{
    public Transform? Target;

    /// <summary>Where the smoke starts, in the target's space.</summary>
    [Stored] public Vector3 Offset = new(0, 0, -4);

    /// <summary>Late, so that the plane has already moved in this frame.</summary>
    protected override void OnLateUpdate()
    {
        if (Target.Exists()) Transform.Position = Target.TransformPoint(Offset);
    }
}
