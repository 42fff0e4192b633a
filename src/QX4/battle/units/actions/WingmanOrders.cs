using Nexo;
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

    /// <summary>True if the player has a living wingman.</summary>
    public static bool CanGive
    {
        get
        {
            if (!GameModeHelper.IsCampaignMode(BattleContext.GameMode)) return false;
            foreach (var unit in BattleContext.GetAllUnits())
                if (IsOwnWingman(unit) && unit.IsAlive)
                    return true;

            return false;
        }
    }

    /// <summary>Gives an order. If another client flies the wingmen, it is sent there with the targets that this one has locked.</summary>
    public static void Give(int commandId)
    {
        if (!CanGive) return;
        if (BattleContext.IsMasterClient) Messenger<int, int>.Broadcast(Constant.MSG_OnFightCommand, HashCodeMgr.PlayerHashCode, commandId);
        else Send(commandId);
        AudioUtils.OnSendFightCommand(HashCodeMgr.PlayerHashCode, commandId, isCustomCommand: false);
    }

    /// <summary>Handles what the room passes on: another player's order to his wingmen, or a wingman's reply.</summary>
    /// <param name="targets">The hash codes of the units that the order is about.</param>
    public static void Hear(int senderHashCode, int commandId, int[] targets)
    {
        if (commandId == Acknowledged) ShowReply(senderHashCode);
        else if (BattleContext.IsMasterClient && !HashCodeMgr.IsPlayer(senderHashCode)) PassOn(senderHashCode, commandId, targets);
    }

    static void Send(int commandId)
    {
        var targets = BattleContext.PlayerUnitManager.OrNull()?.Action is PlayerPlaneAction plane ? plane.OrderTargets : [];
        NexoClient.RaiseEvent(PlaneEventCode.SendCommand, new Dictionary<byte, object?>
        {
            [CloudMsgKey.CommandId] = commandId,
            [CloudMsgKey.HashCode] = HashCodeMgr.PlayerHashCode,
            [CloudMsgKey.TargetHashCode] = targets.Select(unit => unit.HashCode).ToArray(),
        });
    }

    static void PassOn(int leaderHashCode, int commandId, int[] targets)
    {
        var units = targets.Select(BattleContext.GetUnit).ToList();
        foreach (var unit in BattleContext.GetAllUnits())
            if (AICfg.GetLeaderUnit(unit).OrNull() is { } leader && leader.HashCode == leaderHashCode)
                ((AIPlaneAction)unit.Action!).Obey(leader, commandId, units);
    }

    static void ShowReply(int wingmanHashCode)
    {
        if (BattleContext.GetUnit(wingmanHashCode).OrNull() is not { } wingman || !IsOwnWingman(wingman)) return;
        AudioUtils.OnSendFightCommand(wingmanHashCode, Acknowledged, isCustomCommand: false);
        if (TextManager.Exist) TextManager.Inst.ShowCommandInfo(wingman.NickName, Acknowledged);
    }

    static bool IsOwnWingman(UnitManager unit) => AICfg.GetLeaderUnit(unit).OrNull()?.IsMyself == true;
}
