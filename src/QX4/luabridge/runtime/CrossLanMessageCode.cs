/// <summary>The subject of a message to the scripts.</summary>
public static class CrossLanMessageCode
{
    /// <summary>
    /// GameRuntimeProxy.CallCs2LuaMessage passes these numbers to the scripts unchanged, so both
    /// sides must agree on them. CsInvokeLuaEvt has a separate numbering, where 1 means something
    /// else.
    /// </summary>
    public const int MiscMsg = 1;
    public const int PlayerLeaveGroup = 2;
    public const int CityBattleQuickFinish = 3;
    public const int PrepareEnterTradeBattle = 4;
    public const int TradeStarted_GW = 5;
    public const int TradeSuccess_GW = 6;
    public const int JoinGroup_GW = 7;
    public const int LeaveGroup_GW = 8;
    public const int InterceptStarted_GW = 9;
    public const int InterceptCanceled_GW = 10;
    public const int RealtimeMsgReceived = 11;
    public const int TradeChannelClose_GW = 12;
    public const int ChatRoomMsgReceived = 13;
    public const int SyncTeam = 14;
    public const int JsonRPC = 15;
    public const int PurchaseIAPSuccess = 16;
    public const int CmdMsgReceived = 17;
    public const int GlobalWarAirRaidQuickFinish = 18;
    /// <summary>
    /// The codes run from 1 to 19 without gaps; a new one must not repeat a number.
    /// </summary>
    public const int KickedOut_GW = 19;
}
