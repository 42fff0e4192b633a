namespace Zarn;

/// <summary>The smoke of a damaged plane. It follows the plane for a while after each hit, and until the end when the plane is lost.</summary>
public class DamageSmokeMove : SceneBehaviour
{
    [Stored] public float woundEnableTime = 3;

    Transform? target;
    ParticleSystem particleSys;
    bool isActive;
    bool isBeforeDead;

    public void Init(Transform target)
    {
        (this.target, isBeforeDead) = (target, false);
        Disappear();
    }

    public void WoundedEnable()
    {
        if (isBeforeDead) return;
        Appear();
        CallLater(nameof(Disappear), woundEnableTime);
    }

    public void BeforeDeadEnable()
    {
        if (isBeforeDead) return;
        isBeforeDead = true;
        Appear();
    }

    public void Disappear()
    {
        particleSys.Stop();
        particleSys.Clear();
        isActive = false;
    }

    protected override void OnCreated() => particleSys = GetComponent<ParticleSystem>()!;

    protected override void OnUpdate()
    {
        if (isActive && target.Exists()) Transform.SetPose(target.Position, target.Rotation);
    }

    void Appear()
    {
        CancelCalls(nameof(Disappear));
        particleSys.Play();
        isActive = true;
    }
}
