namespace Zarn;

/// <summary>The smoke of a damaged plane.</summary>
public class PlaneSmokeControl : SceneBehaviour
{
    public Transform? Target;

    /// <summary>The smoke's origin relative to the plane.</summary>
    [Stored] public Vector3 Offset = new(0, 0, -4);

    [Stored] public ParticleSystem Puffs;
    [Stored] public TrailRenderer Trail;

    /// <summary>Stops the smoke, and returns the object to its pool when it has dissolved.</summary>
    public void FadeOut()
    {
        Target = null;
        Puffs.Emits = Trail.Emits = false;
        CallLater(nameof(Recycle), Puffs.StartLifetime * (1 + Puffs.Variation));
    }

    protected override void OnEnabled() => Puffs.Emits = Trail.Emits = true;

    /// <summary>Follows the plane, after it has moved in this frame.</summary>
    protected override void OnLateUpdate()
    {
        if (Target.Exists()) Transform.Position = Target.TransformPoint(Offset);
    }

    void Recycle() => GenericPoolManager<PlaneSmokeControl>.DestroyPooled(this);
}
