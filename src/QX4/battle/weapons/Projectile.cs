using Zarn.QX4;

namespace Zarn;

/// <summary>Base of missiles and bullets. It knows the shooter, decides which contacts are hits, and sends the damage message.</summary>
/// <remarks>Every client flies every projectile, but only the shooter's copy has its collider on, so each hit is reported once.</remarks>
[ExecutionOrder(StepOrder.Projectile)]
public abstract class Projectile : SceneBehaviour
{
    /// <summary>Metres to search backwards for the point of impact: more than any projectile flies between two physics steps.</summary>
    const float LongestStep = 120;

    /// <summary>A trigger with continuous collision detection, so that it can't miss anything between two physics steps.</summary>
    [Stored] public BoxCollider MyCollider;

    /// <summary>The shooter. Offline it is destroyed when it dies, while its projectiles fly on.</summary>
    public UnitManager? Attacker { get; private set; }

    public int AttackerHashCode { get; private set; }

    public Camp AttackerCamp { get; private set; }

    /// <summary>The number of this missile or cannon burst among the shooter's.</summary>
    public int FireId { get; private set; }

    /// <summary>True if it was fired on this client, which then reports its hits.</summary>
    public bool IsLocal { get; private set; }

    protected UnitType AttackerType { get; private set; }

    /// <summary>The attributes of the shooter's plane if that is the local player, whose pilot can increase the damage.</summary>
    protected PlaneProperty? PlayerProperty => Attacker.Exists() && Attacker.Action is PlayerPlaneAction player ? player.PlaneProperty : null;

    /// <summary>The damage message, which is reused for each hit. All projectiles of a class share it, so that hits allocate nothing.</summary>
    protected abstract Dictionary<byte, object?> DamageMessage { get; }

    protected bool HearsContacts => Enabled && !BattleManager.IsGameOver;

    public virtual bool CanHit(UnitManager? defender) => defender.Exists() && defender != Attacker && BattleContext.CanHit(Attacker, defender);

    /// <summary>Reports a hit.</summary>
    public abstract void ApplyDamage(UnitManager defender);

    /// <summary>Ends the flight and returns the projectile to its pool.</summary>
    public abstract void Destroy();

    protected void Arm(UnitManager attacker, int fireId, bool isLocal, float colliderSize)
    {
        Attacker = attacker;
        AttackerHashCode = attacker.HashCode;
        AttackerCamp = attacker.Camp;
        AttackerType = attacker.UnitType;
        (FireId, IsLocal) = (fireId, isLocal);
        MyCollider.Size = new Vector3(colliderSize);
        MyCollider.Enabled = isLocal;
    }

    protected void Disarm() => Enabled = MyCollider.Enabled = false;

    /// <summary>Adds the entries that all projectiles have to the damage message, and sends it.</summary>
    protected void SendDamage(UnitManager defender, DamageSource source, int weaponId, float damage)
    {
        var message = DamageMessage;
        message.Put(CloudMsgKey.HashCode, defender.HashCode);
        message.Put(CloudMsgKey.DamageSource, (byte)source);
        message.Put(CloudMsgKey.WeaponId, weaponId);
        message.Put(CloudMsgKey.Damage, damage);
        message.Put(CloudMsgKey.AttackerHashCode, AttackerHashCode);
        message.Put(CloudMsgKey.ClientTime, (float)Time.RealSinceStartup);
        message.Put(CloudMsgKey.FireId, FireId);
        message.Put(CloudMsgKey.ColliderSize, MyCollider.Size.X);
        message.Put(CloudMsgKey.Position, defender.ViewModel().Position);
        Game.CloudContainer.ApplyDamage(message);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (!HearsContacts) return;
        var (layer, tag) = (other.WorldObject.Layer, other.WorldObject.Tag);
        if (layer == LayerMgr.Layer_Water)
        {
            var point = ImpactPoint(other);
            Destroy();
            ShowWaterHit(point, other);
        }
        else if (tag == LayerMgr.Tag_EnergyShield)
        {
            if (AttackerCamp == Camp.Blue) HitShield(other); // the carrier's own side shoots through it
        }
        else if (layer == LayerMgr.Layer_Terrain || layer == LayerMgr.Layer_Building)
        {
            var shootsPastBuilding = tag == LayerMgr.Tag_Building && BattleContext.IsGroundUnit(AttackerType);
            if (!shootsPastBuilding) HitGround(other);
        }
        else if (layer == LayerMgr.Layer_FightUnit || (layer == LayerMgr.Layer_VirtualTrigger && tag != LayerMgr.Tag_FlyRoad))
        {
            var defender = UnitManager.GetUnitManager(other);
            if (IsEnemyToHit(defender)) HitUnit(other, defender);
        }
        else if (layer == LayerMgr.Layer_PZFightUnit) // solid: friends stop it too
        {
            var defender = UnitManager.GetUnitManager(other);
            if (!defender.Exists() || CanHit(defender)) HitUnit(other, defender);
        }
    }

    protected abstract void ShowWaterHit(Vector3 point, Collider water);

    /// <param name="owner">The unit that the ground or building belongs to, if any.</param>
    protected abstract void ShowGroundHit(Vector3 point, UnitManager? owner);

    /// <param name="point">The projectile's position at the hit.</param>
    protected abstract void ShowUnitHit(Vector3 point, Collider body, UnitManager? defender);

    bool IsEnemyToHit(UnitManager? defender) => CanHit(defender) && BattleContext.IsEnemyCampCur(AttackerCamp, defender!.Camp);

    void HitShield(Collider dome)
    {
        if (Shield.Exist) Shield.Inst.AddInteractionData(ImpactPoint(dome));
        HitGround(dome);
    }

    void HitGround(Collider ground)
    {
        var (point, owner) = (ImpactPoint(ground), UnitManager.GetUnitManager(ground));
        if (IsEnemyToHit(owner)) ApplyDamage(owner!);
        Destroy();
        ShowGroundHit(point, owner);
    }

    void HitUnit(Collider body, UnitManager? defender)
    {
        var point = Transform.Position;
        if (IsEnemyToHit(defender)) ApplyDamage(defender!);
        Destroy();
        ShowUnitHit(point, body, defender);
    }

    /// <summary>
    /// The point where the projectile met a surface. A swept contact is reported when it is already behind the surface, where nobody would see its
    /// explosion.
    /// </summary>
    Vector3 ImpactPoint(Collider surface)
    {
        var (position, forward) = (Transform.Position, Transform.Forward);
        return surface.Raycast(new Ray(position - forward * LongestStep, forward), out var hit, 2 * LongestStep) ? hit.Point : position;
    }
}
