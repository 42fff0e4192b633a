namespace Gallery.Effects;

/// <summary>Stays at a place beside something that flies, without rolling with it.</summary>
public sealed class Chase : SceneBehaviour
{
    public Transform Target { get; set; } = null!;

    /// <summary>Right, up and ahead of the target.</summary>
    public Vector3 Place { get; set; } = new(5, 5, -22);

    /// <summary>What it looks at, in the same way.</summary>
    public Vector3 View { get; set; } = new(0, 2, 20);

    protected override void OnLateUpdate()
    {
        var heading = Mathx.Euler(0, Target.Euler.Y, 0);
        Transform.Position = Target.Position + Vector3.Transform(Place, heading);
        Transform.LookAt(Target.Position + Vector3.Transform(View, heading));
    }
}
