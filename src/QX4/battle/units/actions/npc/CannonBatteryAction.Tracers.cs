/*
 * Draws the battery's decorative shots. ReadTracerSettings loads their limits once in OnCreated,
 * and TrySpawnFakeBullet runs at the end of OnUpdate. AimTarget and CheckObstacleBetweenTarget
 * also write fakeBulletTarget, which only decides whether a tracer is due.
 */
namespace Zarn;

// Tracers for show: they leave along the barrel while an enemy is near, also between bursts, and hit nothing.
public partial class CannonBatteryAction
{
    bool displayFakeBullet;
    float fakeBulletMinItv;
    float fakeBulletMaxItv;
    int fakeBulletRange;
    int fakeBulletRandomArea;
    float nextSpawnFakeBulletTime;
    UnitManager? fakeBulletTarget;

    void ReadTracerSettings()
    {
        displayFakeBullet = CfgDataAdapter.GetAppCfgData_DisplayFakeBullet();
        (fakeBulletMinItv, fakeBulletMaxItv) = (CfgDataAdapter.GetAppCfgData_FakeBulletMinItv(), CfgDataAdapter.GetAppCfgData_FakeBulletMaxItv());
        (fakeBulletRange, fakeBulletRandomArea) = (CfgDataAdapter.GetAppCfgData_FakeBulletRange(), CfgDataAdapter.GetAppCfgData_FakeBulletRandomArea());
    }

    void TrySpawnFakeBullet()
    {
        if (!displayFakeBullet || Time.Now < nextSpawnFakeBulletTime) return;
        // Set before the search, so that a failed attempt waits too and the scan of all units
        // isn't repeated each frame.
        nextSpawnFakeBulletTime = Time.Now + Rng.Range(fakeBulletMinItv, fakeBulletMaxItv);
        if (!fakeBulletTarget.Exists()) fakeBulletTarget = SearchNearestTarget();
        // SearchNearestTarget doesn't check this range, so even a newly found enemy can be dropped
        // here.
        if (!fakeBulletTarget.Exists() || Vector3.Distance(Transform.Position, fakeBulletTarget.Transform.Position) >= fakeBulletRange)
        {
            fakeBulletTarget = null;
            return;
        }

        var start = GetCannonFirePosition();
        // With a range of 800 and an area of 20, the end is 800 ahead of the muzzle, shifted by a
        // random direction times 20.
        FakeBullet.Spawn(CannonProperty!.Id, start, start + VirtualBarrel.muzzleTrans.Forward * fakeBulletRange + Rng.Direction * fakeBulletRandomArea);
    }
}
