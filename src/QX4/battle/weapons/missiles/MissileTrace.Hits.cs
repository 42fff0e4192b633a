using Nexo;
using Zarn.QX4;

namespace Zarn;

/// <summary>The hits and the damage of a missile.</summary>
public partial class MissileTrace
{
    /// <summary>
    /// Which hits are reported online: 0 all; 1 all except those on players whose own client is active; 2 all except those on the local player.
    /// Scripts may set it.
    /// </summary>
    public static int ApplyDamageWhere;

    /// <summary>An enemy missile that touches this one, but is not close enough yet.</summary>
    Collider? observeMissileCollider;

    /// <summary>True online, where missiles can't destroy each other, because each client would see another result.</summary>
    public static bool IsIgnoreMissileHitMissile => BattleContext.IsOnlineMode;

    /// <param name="critMultiplier">The factor that the damage contains: 1.5 or 2 for a critical hit on a plane, otherwise 1.</param>
    public float GetDamage(Vector3 missileForward, Vector3 targetForward, UnitManager target, out float critMultiplier)
    {
        critMultiplier = 1;
        var damage = MissileProperty.Damage + GetPlayerBonus(target);
        if (target.UnitType != UnitType.Plane) return damage;

        var offHeadOn = Mathx.Angle(missileForward, -targetForward);
        critMultiplier = MissileRules.CritMultiplier(constants, MissileProperty.X2DamageProbability, targetInitDistance, offHeadOn);
        var burns = !Mathx.Approximately(MissileProperty.MissileBurnDamage, 0) && Rng.Value < constants.MissileBurnRate;
        return damage * critMultiplier + (burns ? MissileProperty.MissileBurnDamage : 0);
    }

    public override void ApplyDamage(UnitManager defender)
    {
        if (!IsLocal || IsReportedElsewhere(defender)) return;
        var (missileForward, targetForward) = (Transform.Forward, defender.ViewModel().Forward);
        var damage = GetDamage(missileForward, targetForward, defender, out var critMultiplier);

        var message = DamageMessage;
        message.Put(CloudMsgKey.X2Damage, critMultiplier);
        message.Put(CloudMsgKey.TargetInitDistance, targetInitDistance);
        message.Put(CloudMsgKey.MissileForward, missileForward);
        message.Put(CloudMsgKey.TargetForward, targetForward);
        message.Put(CloudMsgKey.MissileExplodePosition, Transform.Position);
        SendDamage(defender, DamageSource.Missile, MissileProperty.Id, damage);
    }

    public void MissileExplosionLong() => ExplodeAt(Transform.Position);

    /// <summary>Shows a small explosion that doesn't block the player's view.</summary>
    public void MissileExplosionShort(Transform bindTrans) => ExplosionManager.MissileExplosion_HitPlayer(bindTrans.Position);

    protected override void OnTriggerEnter(Collider other)
    {
        if (!HearsContacts) return;
        if (other.WorldObject.Layer == LayerMgr.Layer_Weapon)
            MeetMissile(other);
        else if (other.WorldObject.Layer == LayerMgr.Layer_FlameTracer)
            MeetDecoy(other);
        else
            base.OnTriggerEnter(other);
    }

    protected override void OnTriggerStay(Collider other)
    {
        if (other != observeMissileCollider || !HearsContacts || IsIgnoreMissileHitMissile || !IsNear(other)) return;
        observeMissileCollider = null;
        Explode();
    }

    protected override void OnTriggerExit(Collider other)
    {
        if (other == observeMissileCollider) observeMissileCollider = null;
    }

    protected override void ShowWaterHit(Vector3 point, Collider water) => ExplosionManager.MissileExplosion_HitWater(point);

    protected override void ShowGroundHit(Vector3 point, UnitManager? owner) => ExplosionManager.MissileExplosion_HitTerrain(point);

    protected override void ShowUnitHit(Vector3 point, Collider body, UnitManager? defender)
    {
        if (defender.Exists() && defender.IsMyself)
            MissileExplosionShort(defender.ViewModel());
        else
            ExplodeAt(point);
    }

    static void ExplodeAt(Vector3 point) => ExplosionManager.MissileExplosion_HitOther(point, null, "MissileExplosion_HitOther", Vector3.Zero, 3);

    static bool IsReportedElsewhere(UnitManager defender) => BattleContext.IsOnlineMode && ApplyDamageWhere switch
    {
        1 => !defender.IsVirtual && !defender.IsMyself && HasActiveAgent(defender),
        2 => defender.IsMyself,
        _ => false,
    };

    /// <summary>True if the states of a player's plane still arrive.</summary>
    static bool HasActiveAgent(UnitManager player) =>
        BattlefieldMgr.Exist && BattlefieldMgr.Inst.GetPlayerAgent(player.HashCode).OrNull() is { IsInactive: false };

    [ResetState]
    static void Reset() => ApplyDamageWhere = 0;

    /// <summary>The damage bonus from the local player's pilot, as shares of the weapon's damage in the table.</summary>
    float GetPlayerBonus(UnitManager target)
    {
        if (PlayerProperty is not { } plane || CfgDataCollection.GetWeaponAttrCfgData().GetWeaponAttr(MissileProperty.Id) is not { } weapon) return 0;
        var share = weapon.WType switch
        {
            WeaponType.Missile => plane.ToAirMissileDamageAdd + (target.IsGroundOrSeaUnit ? plane.ToSurfExtAirMissileDamageAdd : 0),
            WeaponType.MissileGr => plane.ToGrMissileDamageAdd,
            _ => 0,
        };
        return MathF.Max(share, 0) * weapon.GetAttrValueOrDefault(ParameterType.missileDamage, 0);
    }

    void MeetMissile(Collider other)
    {
        if (IsIgnoreMissileHitMissile || other.GetComponent<MissileTrace>().OrNull() is not { } missile || missile.AttackerCamp == AttackerCamp) return;
        if (!IsNear(other))
        {
            observeMissileCollider = other;
            return;
        }

        if (WorldObject.InstanceId > missile.WorldObject.InstanceId) MissileExplosionLong(); // both end, one of them shows it
        Destroy();
    }

    void MeetDecoy(Collider other)
    {
        if (other.GetComponent<DecoyOne>().OrNull()?.AttackerHashCode != AttackerHashCode) Explode();
    }

    bool IsNear(Collider missile) => Vector3.DistanceSquared(Transform.Position, missile.Transform.Position) < constants.M2MTriggerSqrDis;

    void Explode()
    {
        MissileExplosionLong();
        Destroy();
    }
}
