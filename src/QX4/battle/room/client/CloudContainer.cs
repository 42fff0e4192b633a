using Nexo;
using Zarn.QX4;

namespace Zarn;

/// <summary>Reports the actions of units to the room. Offline there is no room, and damage is applied directly.</summary>
public partial class CloudContainer
{
    public void ApplyDamage(Dictionary<byte, object?> table)
    {
        if (BattleContext.IsOnlineMode)
            NexoClient.RaiseEvent(PlaneEventCode.ApplyDamage, table);
        else
            ApplyHere(table);
    }

    [PublicApi]
    public void ApplyDamageByLua(int hashCode, byte damageSource, int weaponId, float damage, int attackerHashCode, float clientTime, int fireId)
    {
        if (BattleContext.IsOnlineMode && GameRoomMgr.Inst.IsOnlineGame()) return;
        ApplyDamage(new()
        {
            [CloudMsgKey.HashCode] = hashCode,
            [CloudMsgKey.DamageSource] = damageSource,
            [CloudMsgKey.WeaponId] = weaponId,
            [CloudMsgKey.Damage] = damage,
            [CloudMsgKey.AttackerHashCode] = attackerHashCode,
            [CloudMsgKey.ClientTime] = clientTime,
            [CloudMsgKey.FireId] = fireId,
        });
    }

    static void ApplyHere(Dictionary<byte, object?> table)
    {
        var unit = BattleContext.GetUnit(table.GetInt(CloudMsgKey.HashCode));
        if (unit.Exists() && unit.IsAlive) Hurt(unit, table);
        Messenger<Dictionary<byte, object?>>.Broadcast("UnitDecreaseHP", table, MessengerMode.DontRequireListener);
    }

    /// <summary>Applies the damage, and tells the local player's plane when it is the one that dealt or took it.</summary>
    static void Hurt(UnitManager unit, Dictionary<byte, object?> table)
    {
        var (attackerHashCode, damage) = (table.GetInt(CloudMsgKey.AttackerHashCode), table.GetFloat(CloudMsgKey.Damage));
        var source = table.GetEnum(CloudMsgKey.DamageSource, DamageSource.Unknown);
        var attacker = BattleContext.GetUnit(attackerHashCode);
        var shooter = attacker.OrNull()?.Action as PlayerPlaneAction;
        shooter.OrNull()?.OnOutputDamage(damage, source, unit);
        if (table.GetFloat(CloudMsgKey.X2Damage) > 1) shooter.OrNull()?.OnCriticalHit();

        unit.ApplyDamage(attackerHashCode, damage, source, out var damageReduce);
        table.Put(CloudMsgKey.DamageReduce, damageReduce);
        if (unit.IsAlive)
        {
            (unit.Action as PlayerPlaneAction).OrNull()?.OnApplyDamage(damage, source, attacker);
            return;
        }

        unit.DestroyUnit();
        if (!shooter.Exists() || unit == attacker) return; // a crash is no kill
        AudioUtils.OnDestroyTargetUnit(unit.UnitType);
        if (source == DamageSource.Cannon) shooter.OnSkillTriggerEvtDestroyTargetByCannon();
        if (source == DamageSource.Missile) shooter.OnSkillTriggerEvtDestroyTargetByMissile();
    }
}
