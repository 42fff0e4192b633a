namespace Zarn;

/// <summary>The battle scene. It creates the object pools for projectiles and explosions.</summary>
public sealed class Level4 : MonoSingleton<Level4>
{
    [Stored] public Camera UICam;
    [Stored] public Transform UIParent;

    protected override void Construct() { }

    protected override void Release() { }

    protected override void OnStart()
    {
        SceneHandOver.ToScript(this);
        InitPool(Loader.BulletLoader(), 128);
        InitPool(Loader.FakeBulletLoader(), 32, isHidden: true);
        InitPool(Loader.MissileTraceLoader(), 24);
        InitPool(Loader.MissileChunkLoader(), 48);
        InitPool(Loader.ColorSmokeLoader(), 2);
        InitPool(Loader.LaserLoader(), 3);
        InitPool(Loader.RailGunProjectileLoader(), 1);
        InitPool(Loader.PlaneSmokeLoader(), 6);
        InitPool(Loader.DecoyOneLoader(), 40);
    }

    static void InitPool<T>(T? template, int count, bool isHidden = false) where T : SceneBehaviour =>
        Singleton<GenericPoolManager<T>>.Inst.Init(template!, count, isHidden);
}
