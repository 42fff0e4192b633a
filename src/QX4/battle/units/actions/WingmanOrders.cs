using Zarn.QX4;

namespace Zarn;

/// <summary>The orders that the player gives to his campaign wingmen, and their answers.</summary>
public static class WingmanOrders
{
    // Command ids.
    public const int Acknowledged = 4;
    public const int Attack = 19;
    public const int Cover = 20;
    public const int Gather = 21;

    /// <summary>Whether the player leads a living wingman who hears him. Only the master client's wingmen do.</summary>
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

    /// <summary>Tells the player what one of his wingmen answers. Those of other players are not heard.</summary>
    public static void Hear(int senderHashCode, int commandId)
    {
        if (commandId != Acknowledged || BattleContext.GetUnit(senderHashCode).OrNull() is not { } wingman || !IsOwnWingman(wingman)) return;
        AudioUtils.OnSendFightCommand(senderHashCode, commandId, isCustomCommand: false);
        if (TextManager.Exist) TextManager.Inst.ShowCommandInfo(wingman.NickName, commandId);
    }

    static bool IsOwnWingman(UnitManager unit) => AICfg.GetLeaderUnit(unit).OrNull()?.IsMyself == true;
}
