namespace Zarn;

/// <summary>The smoke trail of a missile. It has its own pool, because it lasts longer than the missile.</summary>
[ExecutionOrder(StepOrder.Projectile)]
public class MissileChunk : SceneBehaviour
{
    const float MetresBehind = 15;

    float speed = 600;
    int attachFrame;
    float? driftTimeLeft; // none while it is attached

    // The puffs, and the dense ribbon between them.
    [Stored] public ParticleSystem ParticleSystem;
    [Stored] public TrailRenderer Trail;

    /// <summary>Attaches the trail to a missile, facing backwards. It starts in the next frame.</summary>
    public void Init(Transform parent)
    {
        Transform.SetParent(parent, keepWorld: false);
        (Transform.LocalPosition, Transform.LocalEuler) = (new Vector3(0, 0, -MetresBehind), new Vector3(0, -180, 0));
        SetSmoking(false);
        ParticleSystem.Clear();
        (attachFrame, driftTimeLeft) = (Time.FrameCount, null);
    }

    /// <summary>Detaches the trail from the missile, and returns it to its pool when it has faded.</summary>
    /// <param name="speed">Metres a second at which it drifts on.</param>
    public void DelayDestroy(float speed)
    {
        Transform.SetParent(null);
        SetSmoking(false);
        (this.speed, driftTimeLeft) = (speed, ParticleSystem.StartLifetime);
    }

    protected override void OnUpdate()
    {
        switch (driftTimeLeft)
        {
            case null:
                if (Time.FrameCount == attachFrame + 1) SetSmoking(true);
                break;
            case > 0:
                Transform.Translate(new Vector3(0, 0, -speed * Time.Delta));
                driftTimeLeft -= Time.Delta;
                break;
            default:
                GenericPoolManager<MissileChunk>.DestroyPooled(this);
                break;
        }
    }

    protected override void OnDisabled() => ParticleSystem.OrNull()?.Clear();

    void SetSmoking(bool isSmoking)
    {
        Trail.Emits = isSmoking;
        if (isSmoking)
            ParticleSystem.Play();
        else
            ParticleSystem.Stop();
    }
}
