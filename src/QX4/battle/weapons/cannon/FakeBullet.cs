namespace Zarn;

/// <summary>A tracer from batteries and tanks that is only visible. It hits nothing.</summary>
public class FakeBullet : SceneBehaviour
{
    static int? fakeBulletCnt;

    Vector3 initPos;
    float sqrDis;
    float speed;

    [Stored] public BulletDisplay? BulletDisplay;

    /// <summary>The largest number of these tracers at the same time.</summary>
    public static int FakeBulletCnt => fakeBulletCnt ??= CfgDataAdapter.GetAppCfgData_FakeBulletCnt();

    /// <summary>Shows a tracer from one point to another, unless there are too many.</summary>
    public static void Spawn(int weaponId, Vector3 initPos, Vector3 targetPos)
    {
        if (GenericPoolManager<FakeBullet>.Inst.ActiveCount >= FakeBulletCnt) return;
        var tracer = GenericPoolManager<FakeBullet>.CreatePooled(initPos, Mathx.LookRotation(targetPos - initPos));
        if (!tracer.Exists()) return;
        (tracer.initPos, tracer.sqrDis) = (initPos, Vector3.DistanceSquared(initPos, targetPos));
        tracer.BulletDisplay.OrNull()?.BindCannon(weaponId);
        tracer.Enabled = true;
    }

    protected override void OnCreated() => speed = CfgDataAdapter.GetAppCfgData_FakeBulletSpeed();

    protected override void OnUpdate()
    {
        Transform.Translate(new Vector3(0, 0, speed * Time.Delta));
        if (Vector3.DistanceSquared(Transform.Position, initPos) < sqrDis) return;
        Enabled = false;
        GenericPoolManager<FakeBullet>.DestroyPooled(this);
    }

    [ResetState]
    static void Reset() => fakeBulletCnt = null;
}
