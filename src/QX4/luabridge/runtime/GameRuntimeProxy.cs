/// <summary>Messages between the game and its scripts' runtime.</summary>
public static class GameRuntimeProxy
{
    public static readonly ScriptTable GameRuntime = new("GameRuntime");

    /// <param name="messageCode">One of <see cref="CrossLanMessageCode"/>.</param>
    public static void CallCs2LuaMessage(int messageCode, string? messageContent) => GameRuntime.Tell("OnCs2LuaMessage", messageCode, messageContent);

    /// <summary>Scripts that want to send messages put a function of their own in its place.</summary>
    public static void OnLua2CsMessage(int messageCode, string? messageContent) { }

    /// <summary>What goes with the event is in <see cref="CsInvokeLuaContext"/>.</summary>
    /// <param name="evtId">One of <see cref="global::CsInvokeLuaEvt"/>.</param>
    public static void CsInvokeLuaEvt(int evtId)
    {
        if (GameRuntime.Has("OnCsInvokeLuaEvt")) GameRuntime.Tell("OnCsInvokeLuaEvt", evtId);
    }
}
