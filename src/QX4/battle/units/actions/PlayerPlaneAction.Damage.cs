namespace Zarn;

/// <summary>Damage to the player's plane, and repairs.</summary>
public partial class PlayerPlaneAction
{
    public override void ApplyDamage(int attackerHashCode, float damage, DamageSource damageSource, out float damageReduce)
    {
        var attacker = BattleContext.GetUnit(attackerHashCode);
        damage = ModifyDamage(damage, attacker.OrNull()?.UnitType ?? UnitType.Plane, damageSource, out damageReduce);
        base.ApplyDamage(attackerHashCode, damage, damageSource, out _);
        RollForInjury(attacker, damageSource);
    }

    /// <summary>Reduces damage by the plane's protection.</summary>
    /// <param name="damageReduce">How much of a missile's damage the plane was spared during a manoeuvre, all protection included; otherwise 0.</param>
    public float ModifyDamage(float damage, UnitType attackerType, DamageSource damageSource, out float damageReduce)
    {
        damageReduce = 0;
        if (PlaneProperty is not { } plane) return damage;
        var isFromSurface = UnitUtils.IsFromGroundOrSea(attackerType, damageSource);
        switch (damageSource)
        {
            case DamageSource.Cannon:
                return (1 - plane.JPSHJM - (isFromSurface ? plane.FromSurfJPSHJM : 0)) * damage;
            case DamageSource.Missile:
                var left = (1 - plane.DDSHJM - (isFromSurface ? plane.FromSurfDDSHJM : 0)) * damage;
                if (!IsAerobatic) return left;
                left = MathF.Max(left - plane.DamageReduce, 0);
                damageReduce = damage - left;
                return left;
            default:
                return damage;
        }
    }

    /// <summary>Restores armour over time, until the room reports the hit points again.</summary>
    void RecoverArmor()
    {
        if (PlaneProperty is not { } plane) return;
        var rate = plane.ArmorRecoverPerSec + plane.ArmorRecover;
        if (rate > 0 && HP < plane.HP) HP = MathF.Min(HP + rate * Time.Delta, plane.HP);
    }
}
