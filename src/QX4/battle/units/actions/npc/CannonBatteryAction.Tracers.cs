namespace Zarn;

// Tracers for show: they leave along the barrel while an enemy is near, also between bursts, and hit nothing.
public partial class CannonBatteryAction
{
    bool displayFakeBullet;
    float FakeBulletMinItv;
    float FakeBulletMaxItv;
    int FakeBulletRange;
    int FakeBulletRandomArea;
    float nextSpawnFakeBulletTime;
    UnitManager? fakeBulletTarget;

    void ReadTracerSettings()
    {
        displayFakeBullet = CfgDataAdapter.GetAppCfgData_DisplayFakeBullet();
        (FakeBulletMinItv, FakeBulletMaxItv) = (CfgDataAdapter.GetAppCfgData_FakeBulletMinItv(), CfgDataAdapter.GetAppCfgData_FakeBulletMaxItv());
        (FakeBulletRange, FakeBulletRandomArea) = (CfgDataAdapter.GetAppCfgData_FakeBulletRange(), CfgDataAdapter.GetAppCfgData_FakeBulletRandomArea());
    }

    void TrySpawnFakeBullet()
    {
        if (!displayFakeBullet || Time.Now < nextSpawnFakeBulletTime) return;
        nextSpawnFakeBulletTime = Time.Now + Rng.Range(FakeBulletMinItv, FakeBulletMaxItv);
        if (!fakeBulletTarget.Exists()) fakeBulletTarget = SearchNearestTarget();
        if (!fakeBulletTarget.Exists() || Vector3.Distance(Transform.Position, fakeBulletTarget.Transform.Position) >= FakeBulletRange)
        {
            fakeBulletTarget = null;
            return;
        }

        var start = GetCannonFirePosition();
        FakeBullet.Spawn(CannonProperty!.Id, start, start + VirtualBarrel.muzzleTrans.Forward * FakeBulletRange + Rng.Direction * FakeBulletRandomArea);
    }
}
