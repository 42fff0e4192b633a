using Zarn.Realtime;

namespace Zarn;

/// <summary>Forwards messages of the chat room, and messages to the player, to the scripts.</summary>
public class RealtimeMsgMgr : MonoSingleton<RealtimeMsgMgr>
{
    /// <param name="getHistoryMsg">True also asks for the room's last messages.</param>
    public void JoinChatRoom(string? convId, bool getHistoryMsg) => Ask("JoinCR", new() { ["convId"] = convId, ["getHistoryMsg"] = getHistoryMsg });

    public void GetChatRoomHistoryMsg(string? convId) => Ask("GetCRHistoryMsg", new() { ["convId"] = convId });

    protected override void Construct()
    {
        RealtimeMgr.OnCommandReceived += ProcessCmdInMainThread;
        RealtimeMgr.OnDisconnectedEvent += OnDisconnected;
    }

    protected override void Release()
    {
        RealtimeMgr.OnCommandReceived -= ProcessCmdInMainThread;
        RealtimeMgr.OnDisconnectedEvent -= OnDisconnected;
    }

    void Ask(string command, Dictionary<string, object?> arguments) =>
        RealtimeMgr.Inst.Realtime.RunCommandAsync(command, arguments).OnCommandSuccess(ProcessMsgs);

    void ProcessMsgs(CommandResult reply)
    {
        if (reply.ContainsKey("historyMsg")) GameRuntimeProxy.CallCs2LuaMessage(CrossLanMessageCode.ChatRoomMsgReceived, reply.RawData);
    }

    void ProcessCmdInMainThread(Dictionary<string, object?> push, string text)
    {
        switch ((push.GetValueOrDefault("cmd") as string)?.ToUpperInvariant())
        {
            case "REALTIMEMSG" when !push.ContainsKey("host") || DataUtil.TryGetString(push, "host") == ProfileProxyCache.UserProfile_HostNameMd5:
                GameRuntimeProxy.CallCs2LuaMessage(CrossLanMessageCode.RealtimeMsgReceived, text);
                break;
            case "CHATROOMMSG":
                GameRuntimeProxy.CallCs2LuaMessage(CrossLanMessageCode.ChatRoomMsgReceived, text);
                break;
        }
    }

    /// <summary>Does nothing. Scripts can replace it.</summary>
    void OnDisconnected() { }
}
