using Nexo;
using Zarn.QX4;

namespace Zarn;

/// <summary>Through here units tell what they do. Offline there is nobody to tell, and damage is done at once.</summary>
public partial class CloudContainer
{
    public void ApplyDamage(Dictionary<byte, object?> table)
    {
        if (BattleContext.IsOnlineMode)
            NexoClient.RaiseEvent(PlaneEventCode.ApplyDamage, table);
        else
            ApplyHere(table);
    }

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
        if (unit.Exists() && unit.IsAlive)
        {
            var source = table.GetEnum(CloudMsgKey.DamageSource, DamageSource.Unknown);
            unit.ApplyDamage(table.GetInt(CloudMsgKey.AttackerHashCode), table.GetFloat(CloudMsgKey.Damage), source, out var damageReduce);
            table[CloudMsgKey.DamageReduce] = damageReduce;
            if (!unit.IsAlive) unit.DestroyUnit();
        }

        Messenger<Dictionary<byte, object?>>.Broadcast("UnitDecreaseHP", table, MessengerMode.DontRequireListener);
    }
}
