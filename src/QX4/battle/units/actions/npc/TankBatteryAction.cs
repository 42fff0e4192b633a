using Zarn.QX4;

namespace Zarn;

/// <summary>
/// A tank that follows a path and attacks the main unit of a campaign as soon as ground weapons can hit it. Every client moves it independently,
/// because only its turret is streamed. The master client fires.
/// </summary>
public class TankBatteryAction : BatteryActionBase
{
    /// <summary>It fires when its barrel points at the target within this many degrees.</summary>
    const float AimTolerance = 0.01f;

    MoveModule moveModule;
    float lastFireCannonTime;
    float reloadTime;

    // Tracers for show, which a template can ask for by naming a node.
    [Stored] public Transform? _fakeBulletTarget;
    bool displayFakeBullet;
    int fakeBulletRange;
    float nextSpawnFakeBulletTime;

    public override Vector3 GetCannonFirePosition() => VirtualBarrel.muzzleTrans.Position;

    /// <summary>The direction of the next shot, with a new random deviation at each call.</summary>
    public override Quaternion GetCannonFireRotation() =>
        VirtualBarrel.muzzleTrans.Rotation * Mathx.Euler(CfgDataCollection.GetCampaignCfgData().TankRandomFactor * Rng.InSphere);

    public override void BuildUnit(Dictionary<byte, object?> unitData, bool revive)
    {
        base.BuildUnit(unitData, revive);
        CannonProperty = unitData.Get<CannonProperty>(CloudMsgKey.CannonProperty) ?? throw new FormatException("A tank without a cannon.");
        reloadTime = CannonProperty.ColdTime;
        Enabled = true;
        moveModule = new MoveModule(this, unitData);
    }

    /// <summary>Repeats a shot of the client that simulates the tank.</summary>
    public void MirrorFire(Dictionary<byte, object?> fireData)
    {
        var fireId = Required<int>(fireData, CloudMsgKey.FireId);
        if (fireId < LastCannonFireId) return;
        LastCannonFireId = fireId;
        Shoot(isLocal: false);
    }

    protected override void OnCreated()
    {
        (fakeBulletRange, displayFakeBullet) = (CfgDataAdapter.GetAppCfgData_FakeBulletRange(), CfgDataAdapter.GetAppCfgData_DisplayFakeBullet());
        Enabled = false;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (moveModule.Step()) (Keeper as TankHierarchyKeeper).OrNull()?.PlayDust(moveModule.IsMoving);
        if (UnitManager.CanLocalUpdate) TryFire();
    }

    void TryFire()
    {
        if (Time.Now < lastFireCannonTime + reloadTime) return;
        if (BattleContext.PrimeUnit.OrNull() is not { } target || target.targetManager.OrNull()?.CanBeLockedBy(TargetType.Ground) != true) return;
        if (VirtualBarrel.TryAimAt(target.Transform.Position, out var angle) && angle < AimTolerance)
        {
            Fire();
            lastFireCannonTime = Time.Now;
        }

        TrySpawnFakeBullet();
    }

    void Fire()
    {
        LastCannonFireId++;
        if (SendsFireEvents) Game.CloudContainer.TankFire(FillFireEvent(CannonFireParameters, CannonProperty!.Id, LastCannonFireId));
        Shoot(isLocal: true);
    }

    /// <param name="isLocal">True if this client reports the hit.</param>
    void Shoot(bool isLocal)
    {
        TankFire(UnitManager, CannonProperty!, GetCannonFirePosition(), GetCannonFireRotation(), LastCannonFireId, isLocal);
        PlayFireAudio();
    }

    void TankFire(UnitManager attacker, CannonProperty cannonProperty, Vector3 position, Quaternion rotation, int fireId, bool isLocal)
    {
        var shell = GenericPoolManager<BulletMove>.CreatePooled(position, rotation);
        if (shell.Exists()) shell.InitBullet(attacker, cannonProperty, fireId, isLocal);
        (Keeper as TankHierarchyKeeper).OrNull()?.PlayFireEffect();
    }

    void PlayFireAudio() => UnitsAudioHelper.PlayClip("TankFire", GetCannonFirePosition());

    void TrySpawnFakeBullet()
    {
        if (!displayFakeBullet || Time.Now < nextSpawnFakeBulletTime) return;
        nextSpawnFakeBulletTime = Time.Now + reloadTime;
        if (!_fakeBulletTarget.Exists()) return;
        var start = GetCannonFirePosition();
        FakeBullet.Spawn(CannonProperty!.Id, start, start + (VirtualBarrel.muzzleTrans.Forward + Rng.Direction) * fakeBulletRange);
    }
}
