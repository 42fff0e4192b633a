/*
 * Flies pooled cannon bullets and turns their contacts into damage and sparks. InitBullet arms a
 * bullet that already stands at the muzzle, and OnUpdate then moves it until its flight time is
 * used up. Contacts pass through OnTriggerEnter to the base class, which picks the kind of hit and
 * calls back ApplyDamage, Destroy and one of the Show methods. Bullets share one damage message,
 * filled in two steps just before it is sent.
 */
using Zarn.QX4;

namespace Zarn;

/// <summary>A cannon bullet. It flies straight until it hits something or has reached the cannon's range.</summary>
public class BulletMove : Projectile
{
    /// <summary>Metres around a hit unit in which the sparks show.</summary>
    const float SparkSpread = 10;

    [KeptState("A message that is refilled before each use.")]
    static readonly Dictionary<byte, object?> damageMessage = new(16);

    float flyTime; // seconds left
    float cannonPierceRate;
    /// <summary>
    /// The template's collider size, saved on creation because Arm overwrites it at each launch
    /// from the pool.
    /// </summary>
    Vector3 originColliderSize;
    LookRandom sparkRandom;

    [Stored] public BulletDisplay? BulletDisplay;

    // In campaigns, the size of a bullet from a carrier's battery and from a tank.
    [Stored] public Vector3 droneCarrierBulletColliderSize = new(2);
    [Stored] public Vector3 tankBulletColliderSize = new(2);

    public CannonProperty CannonProperty { get; private set; }

    protected override Dictionary<byte, object?> DamageMessage => damageMessage;

    /// <summary>Initialises a bullet from the pool.</summary>
    /// <param name="isLocal">True if this client reports the hits.</param>
    public void InitBullet(UnitManager attacker, CannonProperty cannonProperty, int fireId, bool isLocal)
    {
        var size = cannonProperty.ColliderSize;
        var aura = BattleContext.GetTeammateFriendCannonPrecisionMaxAdd(attacker.Camp);
        // The team's bonus scales with the cannon's precision: a bonus of 0.5 and a precision of 4
        // widen the collider by 2.
        if (aura > 0) size += aura * CfgDataCollection.GetWeaponAttrCfgData().GetCannonPrecision(cannonProperty.Id);
        Arm(attacker, fireId, isLocal, size);
        // Must follow Arm, which sets the size too. In campaigns this replaces the cannon's size
        // together with the team bonus.
        if (GameModeHelper.IsCampaignMode(BattleContext.GameMode)) MyCollider.Size = CampaignColliderSize(attacker);

        (CannonProperty, flyTime) = (cannonProperty, cannonProperty.Distance / cannonProperty.Speed);
        BulletDisplay.OrNull()?.BindCannon(cannonProperty.Id);
        Enabled = true;
    }

    /// <summary>True if the bullet can hit a unit. Ground units shoot through those of their own side.</summary>
    public override bool CanHit(UnitManager? defender) => base.CanHit(defender)
        && !(BattleContext.IsGroundUnit(AttackerType) && BattleContext.IsGroundUnit(defender!.UnitType) && BattleContext.IsFriendCamp(AttackerCamp, defender.Camp));

    /// <summary>
    /// The pierce bonus is drawn anew on each call, so call this once per hit. Against ground and
    /// sea units the player adds a share of the cannon's table damage: a share of 0.2 of 50 adds
    /// 10. A cannon missing from the table adds nothing.
    /// </summary>
    public float GetDamage(UnitManager target)
    {
        var damage = CannonProperty.Damage;
        if (!Mathx.Approximately(CannonProperty.CannonPierceDamage, 0) && Rng.Value < cannonPierceRate) damage += CannonProperty.CannonPierceDamage;
        if (target.IsGroundOrSeaUnit && PlayerProperty is { ToSurfExtCannonDamageAdd: > 0 and var share })
            damage += share * (CfgDataCollection.GetWeaponAttrCfgData().GetWeaponAttr(CannonProperty.Id)?.GetAttrValueOrDefault(ParameterType.cannonDamage, 0) ?? 0);

        return damage;
    }

    public override void ApplyDamage(UnitManager defender)
    {
        // An invincible unit gets no message, yet the bullet still ends there and shows its
        // sparks.
        if (defender.IsInvincible) return;
        // Comes before SendDamage, which sends the same dictionary.
        if (BattleContext.IsOnlineMode) DescribeForRoom(defender);
        SendDamage(defender, AttackerType == UnitType.Tank ? DamageSource.Tank : DamageSource.Cannon, CannonProperty.Id, GetDamage(defender));
        if (HashCodeMgr.IsPlayer(AttackerHashCode)) Messenger.Broadcast("PlayerCannonHitTarget", MessengerMode.DontRequireListener);
    }

    public override void Destroy()
    {
        // Disarming also makes the base class ignore further contacts, so one bullet can't hit
        // twice.
        Disarm();
        GenericPoolManager<BulletMove>.DestroyPooled(this);
    }

    protected override void OnCreated()
    {
        (originColliderSize, sparkRandom) = (MyCollider.Size, LookRandom.New());
        cannonPierceRate = CfgDataCollection.GetPlaneCommonAttrCfgData().CannonPierceRate;
    }

    protected override void OnUpdate()
    {
        // Tested before the move, so the last step is flown in full and may pass the range by less
        // than one frame's flight.
        if (flyTime <= 0)
        {
            Destroy();
            return;
        }

        Transform.Translate(new Vector3(0, 0, CannonProperty.Speed * Time.Delta));
        flyTime -= Time.Delta;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        // Skips the shooter's own colliders, which could otherwise stop the bullet at the muzzle.
        // Once the shooter is gone, every contact counts.
        if (!Attacker.Exists() || other.Transform.Root != Attacker.ViewRoot()) base.OnTriggerEnter(other);
    }

    protected override void ShowWaterHit(Vector3 point, Collider water) =>
        ExplosionManager.CannonExplosion_HitWater(point with { Y = water.Transform.Position.Y + 1 });

    protected override void ShowGroundHit(Vector3 point, UnitManager? owner)
    {
        if (owner.Exists() && owner.UnitType == UnitType.DroneCarrier)
            ExplosionManager.CannonExplosion_HitOther(point, Transform.Rotation);
        else
            ExplosionManager.CannonExplosion_HitTerrain(point);
    }

    protected override void ShowUnitHit(Vector3 point, Collider body, UnitManager? defender)
    {
        if (defender.Exists() && defender.IsMyself) return; // the HUD shows those
        if (body.WorldObject.Layer == LayerMgr.Layer_FightUnit) point = body.Transform.Position;
        // The cube root spreads the sparks evenly through the sphere instead of crowding its
        // centre: 0.125 gives half the radius, 5 metres.
        ExplosionManager.CannonExplosion_HitOther(point + SparkSpread * MathF.Cbrt(sparkRandom.Value) * sparkRandom.Direction, Transform.Rotation);
    }

    /// <summary>Adds the values to the damage message that only a room reads.</summary>
    void DescribeForRoom(UnitManager defender)
    {
        var message = DamageMessage;
        message.Put(CloudMsgKey.Rotation, defender.ViewModel().Euler);
        message.Put(CloudMsgKey.CannonSpeed, CannonProperty.Speed);
        message.Put(CloudMsgKey.CannonColdTime, CannonProperty.ColdTime);
        message.Put(CloudMsgKey.CannonHotTime, CannonProperty.HotTime);
        message.Put(CloudMsgKey.CannonSparkInterval, CannonProperty.SparkInterval);
        message.Put(CloudMsgKey.CannonExplodePosition, Transform.Position);
    }

    Vector3 CampaignColliderSize(UnitManager attacker) => attacker.UnitType switch
    {
        UnitType.CannonBattery when attacker.HasParent => droneCarrierBulletColliderSize,
        UnitType.Tank => tankBulletColliderSize,
        _ => originColliderSize,
    };
}
