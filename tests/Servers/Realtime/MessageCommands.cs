using System.Globalization;
using System.Text.Json;
using Servers.Sdk;

namespace Servers.Realtime;

/// <summary>Conversations with friends and the team.</summary>
static class MessageCommands
{
    /// <summary>Messages in one reply.</summary>
    const int PageSize = 50;

    public static readonly Command[] All =
    [
        new("SyncConvsMsg", "conv:object", call => new { data = call.Json("conv").EnumerateObject().ToDictionary(entry => entry.Name, entry => After(call, int.Parse(entry.Name, CultureInfo.InvariantCulture), entry.Value.GetInt64())) }),
        new("SyncConvMsg", "convId:integer localId:integer", call => Only(call, After(call, call.Number("convId"), call.Long("localId")))),
        new("GetMoreMsg", "convId:integer msgId:integer", call => Only(call, Before(call, call.Number("convId"), call.Long("msgId")))),
        new("SendMsg", "convId:integer data:text", Send),
    ];

    static object Only(RealtimeCall call, object conversation) => new { data = new Dictionary<string, object> { [$"{call.Number("convId")}"] = conversation } };

    static List<ConversationLine> LinesOf(RealtimeCall call, int convId)
    {
        if (!call.World.MembersOf(convId).Contains(call.PlayerId)) throw RealtimeCall.Refuse(RealtimeCode.NotAllowed, "the player is not in that conversation");
        if (!call.World.Conversations.TryGetValue(convId, out var lines)) call.World.Conversations[convId] = lines = [];
        return lines;
    }

    static object After(RealtimeCall call, int convId, long id) => Describe(LinesOf(call, convId), lines => lines.Where(line => line.Id > id).TakeLast(PageSize));

    static object Before(RealtimeCall call, int convId, long id) => Describe(LinesOf(call, convId), lines => lines.Where(line => line.Id < id).TakeLast(PageSize));

    static object Describe(List<ConversationLine> lines, Func<List<ConversationLine>, IEnumerable<ConversationLine>> choose) =>
        new { msgs = choose(lines), minMsgId = lines.Count > 0 ? lines[0].Id : 0 };

    static object? Send(RealtimeCall call)
    {
        var convId = call.Number("convId");
        LinesOf(call, convId).Add(new(++call.World.LastId, call.PlayerId, call["data"], call.NowMs / 1000));
        var members = call.World.MembersOf(convId);
        call.Server.PushAll(call.World, client => members.Contains(client.PlayerId), "syncMsg", new { convId });
        return null;
    }
}
