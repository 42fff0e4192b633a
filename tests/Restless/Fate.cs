using Nexo;
using Zarn;
using Zarn.QX4;

namespace Restless;

/// <summary>Makes rare moments happen more often.</summary>
static class Fate
{
    /// <summary>Lets an enemy shoot the player down while the plane comes in. False if none does.</summary>
    public static bool ShootDownOnEntry()
    {
        if (!EnterAnimMgr.IsAnimPlaying || !BattlefieldMgr.Exist || BattlefieldMgr.Inst.Player.OrNull() is not { IsAlive: true } own) return false;
        if (BattlefieldMgr.Inst.AllUnits.Find(unit => unit.IsAlive && unit.Camp != own.Camp).OrNull() is not { } enemy) return false;
        Zarn.Game.CloudContainer.ApplyDamage(new()
        {
            [CloudMsgKey.HashCode] = own.HashCode,
            [CloudMsgKey.AttackerHashCode] = enemy.HashCode,
            [CloudMsgKey.DamageSource] = (byte)DamageSource.Cannon,
            [CloudMsgKey.Damage] = 1e4f,
        });
        return true;
    }
}
