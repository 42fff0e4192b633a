namespace Zarn;

/// <summary>Smoke that follows a damaged plane.</summary>
public class PlaneSmokeControl : SceneBehaviour
{
    public Transform? Target;

    /// <summary>Where the smoke starts, in the target's space.</summary>
    [Stored] public Vector3 Offset = new(0, 0, -4);

    [Stored] public ParticleSystem Puffs;
    [Stored] public TrailRenderer Trail;

    /// <summary>Stops smoking, and returns to the pool once the smoke in the air has dissolved.</summary>
    public void FadeOut()
    {
        Target = null;
        Puffs.Emits = Trail.Emits = false;
        CallLater(nameof(Recycle), Puffs.StartLifetime * (1 + Puffs.Variation));
    }

    protected override void OnEnabled() => Puffs.Emits = Trail.Emits = true;

    /// <summary>Late, so that the plane has already moved in this frame.</summary>
    protected override void OnLateUpdate()
    {
        if (Target.Exists()) Transform.Position = Target.TransformPoint(Offset);
    }

    void Recycle() => GenericPoolManager<PlaneSmokeControl>.DestroyPooled(this);
}
