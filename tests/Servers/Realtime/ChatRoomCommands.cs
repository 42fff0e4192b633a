namespace Servers.Realtime;

/// <summary>Chat rooms, which come into being when somebody joins them.</summary>
static class ChatRoomCommands
{
    const int KeptLines = 50;

    public static readonly Command[] All =
    [
        new("JoinCR", "convId:text getHistoryMsg:flag", Join),
        new("GetCRHistoryMsg", "convId:text", call => History(call)),
        new("SendCRMsg", "convId:text data:text", Send),
    ];

    static object? Join(RealtimeCall call)
    {
        call.Connection.ChatRoom = call["convId"];
        return call.Flag("getHistoryMsg") ? History(call) : null;
    }

    static object History(RealtimeCall call) => new { convId = call["convId"], historyMsg = LinesOf(call) };

    static object? Send(RealtimeCall call)
    {
        if (call.Connection.ChatRoom != call["convId"]) throw RealtimeCall.Refuse(RealtimeCode.Gone, "the sender has not joined the room");
        var lines = LinesOf(call);
        var line = new ChatLine(call.PlayerId, call["data"], call.NowMs / 1000);
        lines.Add(line);
        if (lines.Count > KeptLines) lines.RemoveAt(0);
        call.Server.PushAll(call.World, client => client.ChatRoom == call["convId"], "ChatRoomMsg", new { convId = call["convId"], from = line.From, data = line.Data, timestamp = line.Timestamp });
        return null;
    }

    static List<ChatLine> LinesOf(RealtimeCall call)
    {
        if (!call.World.ChatRooms.TryGetValue(call["convId"], out var lines)) call.World.ChatRooms[call["convId"]] = lines = [];
        return lines;
    }
}
