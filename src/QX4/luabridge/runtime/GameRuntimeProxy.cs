/// <summary>Messages between the game and the runtime of its scripts.</summary>
[LuaPatch]
public static class GameRuntimeProxy
{
    static readonly ScriptTable gameRuntime = new("GameRuntime");

    public static LuaTable? GameRuntime => gameRuntime.Table;

    [PublicApi] public static Action<LuaTable, int, string?>? LuaOnCs2LuaMessage => gameRuntime.Optional<Action<LuaTable, int, string?>>("OnCs2LuaMessage");

    public static Action<LuaTable, int>? LuaOnCsInvokeLuaEvt => gameRuntime.Optional<Action<LuaTable, int>>("OnCsInvokeLuaEvt");

    /// <param name="messageCode">One of <see cref="CrossLanMessageCode"/>.</param>
    public static void CallCs2LuaMessage(int messageCode, string? messageContent) => gameRuntime.Tell("OnCs2LuaMessage", messageCode, messageContent);

    /// <summary>Does nothing. Scripts that want to send messages replace this method.</summary>
    [PublicApi]
    public static void OnLua2CsMessage(int messageCode, string? messageContent) { }

    /// <summary>Raises an event in the scripts. Its arguments are in <see cref="CsInvokeLuaContext"/>.</summary>
    /// <param name="evtId">One of <see cref="global::CsInvokeLuaEvt"/>.</param>
    public static void CsInvokeLuaEvt(int evtId) => LuaOnCsInvokeLuaEvt?.Invoke(gameRuntime.Table!, evtId);
}
