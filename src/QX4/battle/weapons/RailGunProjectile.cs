using Zarn.QX4;

namespace Zarn;

/// <summary>The projectile of a rail gun. It passes through everything except the space elevator.</summary>
public class RailGunProjectile : SceneBehaviour
{
    /// <summary>Seconds for which its trail stays after the hit.</summary>
    const float TrailTime = 6;

    const string ShotCount = "FirstRailGunShoot";

    readonly Dictionary<byte, object?> applyDamageParameters = new(9);
    UnitManager? attacker;
    bool canReportDamage;

    /// <summary>A trigger with continuous collision detection. It is enabled only on the client that reports the hit.</summary>
    [Stored] public BoxCollider boxCollider;

    [Stored] public WorldObject model;

    /// <summary>The trail.</summary>
    [Stored] public WorldObject efx;

    /// <summary>The number of this shot among the battery's.</summary>
    public int FireId { get; set; }

    /// <summary>Speed in metres per second.</summary>
    public float Speed { get; set; }

    public float ColliderSize { get; set; }

    public Vector3 TargetPos { get; set; }

    /// <summary>Launches the projectile from its position. Set its number, speed and size before.</summary>
    /// <param name="canReportDamage">True if this client simulates the battery and so reports the damage.</param>
    public void Fire(UnitManager attacker, Vector3 targetPos, bool canReportDamage)
    {
        CountShot();
        this.attacker = attacker;
        this.canReportDamage = canReportDamage;
        TargetPos = targetPos;
        boxCollider.Enabled = canReportDamage;
        boxCollider.Size = new Vector3(ColliderSize);
        Enabled = true;
        model.SetActive(true);
        efx.SetActive(true);
        UnitsAudioHelper.PlayClip("RailGunFire", Transform.Position);
    }

    /// <summary>Reports a hit. The room determines the damage.</summary>
    public void ApplyDamage(UnitManager targetUnitManager)
    {
        if (!canReportDamage) return;
        var message = applyDamageParameters;
        message.Put(CloudMsgKey.HashCode, targetUnitManager.HashCode);
        message.Put(CloudMsgKey.DamageSource, (byte)DamageSource.RailGun);
        message.Put(CloudMsgKey.AttackerHashCode, attacker.OrNull()?.HashCode ?? 0);
        message.Put(CloudMsgKey.ClientTime, (float)Time.RealSinceStartup);
        message.Put(CloudMsgKey.FireId, FireId);
        message.Put(CloudMsgKey.ColliderSize, boxCollider.Size.X);
        Game.CloudContainer.ApplyDamage(message);
    }

    /// <summary>Ends the flight. The trail fades before the projectile returns to its pool.</summary>
    public void Destroy()
    {
        Enabled = false;
        model.SetActive(false);
        CallLater(nameof(Recycle), TrailTime);
    }

    public void Recycle() => GenericPoolManager<RailGunProjectile>.DestroyPooled(this);

    protected override void OnUpdate()
    {
        Transform.Position = Mathx.MoveTowards(Transform.Position, TargetPos, Speed * Time.Delta);
        if (!Mathx.Same(Transform.Position, TargetPos)) return;
        if (!canReportDamage) Explode(); // copies have no contacts, but the hit is to be seen on every client
        Destroy();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (!Enabled || BattleManager.IsGameOver || (attacker.Exists() && other.Transform.IsChildOf(attacker.ViewRoot()))) return;
        var layer = other.WorldObject.Layer;
        if (layer != LayerMgr.Layer_PZFightUnit && layer != LayerMgr.Layer_Terrain && layer != LayerMgr.Layer_Building) return;
        if (UnitManager.GetUnitManager(other).OrNull() is not { } unit || !unit.IsSpaceElevator()) return;
        ApplyDamage(unit);
        Explode();
        Destroy();
    }

    void Explode() => ExplosionManager.MissileExplosion_HitOther(Transform.Position, "RailGunHitElevator", "Explosion_railGunHit", new Vector3(10), 7);

    /// <summary>Counts the shots of the battle. The second one is shown in the HUD's small picture.</summary>
    static void CountShot()
    {
        var shots = SGData.GetInt(ShotCount);
        SGData.Put(ShotCount, shots + 1);
        if (shots == 1 && HUDCameraManager.Exist)
            HUDCameraManager.Inst.Play("AirIntercept_SecondRailGunShoot", needFadeIn: true, needFadeOut: true, parent: null, scale: 1);
    }
}
