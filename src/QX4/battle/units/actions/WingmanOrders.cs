using Zarn.QX4;

namespace Zarn;

/// <summary>The player's orders to his campaign wingmen, and their replies.</summary>
public static class WingmanOrders
{
    // Command ids.
    public const int Acknowledged = 4;
    public const int Attack = 19;
    public const int Cover = 20;
    public const int Gather = 21;

    /// <summary>True if the player has a living wingman who can receive orders. Only the master client's wingmen can.</summary>
    public static bool CanGive
    {
        get
        {
            if (!GameModeHelper.IsCampaignMode(BattleContext.GameMode) || !BattleContext.IsMasterClient) return false;
            foreach (var unit in BattleContext.GetAllUnits())
                if (IsOwnWingman(unit) && unit.IsAlive)
                    return true;

            return false;
        }
    }

    public static void Give(int commandId)
    {
        if (!CanGive) return;
        Messenger<int, int>.Broadcast(Constant.MSG_OnFightCommand, HashCodeMgr.PlayerHashCode, commandId);
        AudioUtils.OnSendFightCommand(HashCodeMgr.PlayerHashCode, commandId, isCustomCommand: false);
    }

    /// <summary>Displays the reply of a wingman, if it is one of the player's own.</summary>
    public static void Hear(int senderHashCode, int commandId)
    {
        if (commandId != Acknowledged || BattleContext.GetUnit(senderHashCode).OrNull() is not { } wingman || !IsOwnWingman(wingman)) return;
        AudioUtils.OnSendFightCommand(senderHashCode, commandId, isCustomCommand: false);
        if (TextManager.Exist) TextManager.Inst.ShowCommandInfo(wingman.NickName, commandId);
    }

    static bool IsOwnWingman(UnitManager unit) => AICfg.GetLeaderUnit(unit).OrNull()?.IsMyself == true;
}
