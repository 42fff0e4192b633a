using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using RoomServer;

namespace Servers.Realtime;

/// <summary>The battle room of one or more groups, as their clients are sent to it.</summary>
/// <param name="Data">The room property "RoomData": see docs/rooms.md.</param>
/// <param name="ExpireAt">Unix seconds.</param>
public sealed record GroupRoom(string Id, string Data, long ExpireAt)
{
    public const int LifeSeconds = 900;

    const string Planes = "planes";

    /// <summary>Of the AI pilots, for each level that a group can choose. The first is for those that have chosen none.</summary>
    static readonly int[] skills = [4, 3, 6, 10];

    // Keys of the actor properties, as text.
    const string UserId = "6", Camp = "37", GroupMembers = "63", GroupHash = "64", IsMaster = "71", DisplayPosition = "41", Technology = "184", Weapon = "187";

    readonly JsonArray players = JsonNode.Parse(Data)!["players"]!.AsArray();
    readonly long foundedAt = NowMs;

    /// <summary>When players have left the battle of their own accord, in Unix milliseconds.</summary>
    readonly Dictionary<int, long> departures = [];

    static long NowMs => DateTimeOffset.UtcNow.ToUnixTimeMilliseconds();

    /// <summary>When the first of its players came, in Unix seconds; null before that.</summary>
    public long? FirstCameAt { get; set; }

    /// <param name="groups">By group id, the actor properties of the members; the first is the master.</param>
    /// <param name="seconds">0 for the mode's own time.</param>
    public static GroupRoom Create(int mode, int terrain, int roomLevel, long now, IEnumerable<(string GroupId, List<JsonObject> Members)> groups, int seconds = 0)
    {
        var players = groups.SelectMany(group => group.Members.Select((member, index) => Describe(member, group.GroupId, group.Members.Count, index == 0))).ToArray();
        var data = new JsonObject
        {
            ["mode"] = mode,
            ["terrain"] = terrain,
            ["seconds"] = seconds,
            ["level"] = skills[Math.Clamp(roomLevel, 0, skills.Length - 1)],
            ["humans"] = players.Length,
            ["planes"] = players.FirstOrDefault()?[Planes]?.DeepClone(),
            ["players"] = new JsonArray(players),
        };
        foreach (var player in players) player.Remove(Planes);
        var text = data.ToJsonString();
        return new(MatchName.For(Guid.NewGuid().ToString("N"), text), text, now + LifeSeconds);
    }

    /// <summary>For a battle of the territory war. Everybody comes alone: the room keeps a group together afterwards, and here enemies can be in one.</summary>
    public static GroupRoom CreateForWar(int mode, long now, string battleId, IEnumerable<JsonObject> members) =>
        Create(mode, terrain: 0, roomLevel: 0, now, members.Select(member => (battleId, new List<JsonObject> { member })));

    /// <summary>
    /// False for the result of another battle. Players may bring that late, when they fight again: the game server did not answer them, or their games were
    /// killed. Or they have left this battle, and fought another while it goes on.
    /// </summary>
    public bool IsDecidedBy(BattleResult result) =>
        (result.Room ?? Id) == Id && result.EndedAt >= foundedAt && result.Outcomes.Count > 0 && result.Outcomes.All(entry => Find(entry.Player) != null);

    public void Leave(int player) => departures[player] = NowMs;

    /// <summary>The best of the winners who did not leave before the end. For others, AI pilots may have won.</summary>
    /// <returns>With what he fights here; null if there is none.</returns>
    public JsonObject? FindWinner(BattleResult result) =>
        result.Outcomes.Where(entry => entry.Outcome > 0 && departures.GetValueOrDefault(entry.Player, long.MaxValue) > result.EndedAt)
            .Select(entry => Find(entry.Player)).FirstOrDefault();

    /// <returns>With what the player fights here; null for others.</returns>
    public JsonObject? Find(int player) => players.Select(entry => entry!.AsObject()).FirstOrDefault(entry => (string?)entry[UserId] == $"{player}");

    /// <summary>Even seats are one side, odd ones the other.</summary>
    static JsonObject Describe(JsonObject member, string groupId, int count, bool isMaster)
    {
        var player = member.DeepClone().AsObject();
        player[Camp] = (int?)player[DisplayPosition] % 2 == 1 ? 1 : 2;
        player[GroupMembers] = count;
        player[GroupHash] = BinaryPrimitives.ReadInt32LittleEndian(MD5.HashData(Encoding.UTF8.GetBytes(groupId)));
        player[IsMaster] = isMaster;

        // The planes already have the values of their weapons. The pilots travel in the free text "Technology".
        player.Remove(Weapon);
        foreach (var (name, value) in Parse(player[Technology])) player[name] = value?.DeepClone();
        return player;
    }

    static JsonObject Parse(JsonNode? text) => JsonNode.Parse((string?)text is { Length: > 0 } json ? json : "{}") as JsonObject ?? [];
}
