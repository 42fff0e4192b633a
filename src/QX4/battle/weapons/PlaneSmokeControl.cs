namespace Zarn;

/// <summary>Smoke that follows a damaged plane.</summary>
[ExecutionOrder(StepOrder.Camera)] // after the plane has moved
public class PlaneSmokeControl : SceneBehaviour
{
    [Stored] public Transform? Target;

    /// <summary>Where the smoke comes out, in the target's local space.</summary>
    [Stored] public Vector3 Offset = new(0, 0, -4);

    protected override void OnUpdate()
    {
        if (Target.Exists()) Transform.Position = Vector3.Transform(Offset, Target.LocalToWorld);
    }
}
