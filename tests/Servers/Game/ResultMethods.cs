using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Servers.Realtime;
using Servers.Sdk;

namespace Servers.Game;

/// <summary>Takes the results of room battles, which the masters of the groups post.</summary>
static class ResultMethods
{
    const int GoldPerKill = 20, GoldForVictory = 100;

    public static readonly Method[] All = [new("HandleNexoGameResult", "content:text resultId:integer sign:text", Take)];

    static object Take(GameCall call)
    {
        var endedAt = call.Keys.EndOfBattle(call.Number("resultId"), call["content"], call["sign"]);
        Refusal.Unless(endedAt != null, ErrorCode.SignError, "the result is not signed by the room server");

        // Each group of the battle posts it.
        if (call.World.Results.Add(call.Number("resultId"))) Reward(call, JsonNode.Parse(call["content"])!, endedAt!.Value);
        return PlayerMethods.Profile(call);
    }

    static void Reward(GameCall call, JsonNode result, long endedAt)
    {
        var outcomes = new List<(int Player, int Outcome)>();
        foreach (var entry in result["players"]!.AsArray())
        {
            if (!int.TryParse((string?)entry!["userId"], CultureInfo.InvariantCulture, out var id) || call.World.Players.Find(player => player.Id == id) is not { } player) continue;
            var outcome = OutcomeFor(result, entry);
            var own = (bool?)entry["earlyExit"] == true ? -1 : outcome; // whoever has left has not won with the others
            var gold = (int)entry["kills"]! * GoldPerKill + (own > 0 ? GoldForVictory : 0);
            player.Gold += gold;
            var detail = JsonSerializer.Serialize(new object[] { (int)entry["kills"]!, 0, (int)entry["damage"]!, 0, $$"""{"Gold":{{gold}}}""", 0, 0, call.Now });
            player.Reports.Add(new(++call.World.LastId, (int)result["mode"]!, own, detail, (int)call.Now, ReadStatus: 0, id, BattleDetailId: 0));
            outcomes.Add((id, outcome));
        }

        // Who calls has the new profile in the reply.
        call.Realtime.PushAll(call.World, client => client.PlayerId != call.Player.Id && outcomes.Exists(entry => entry.Player == client.PlayerId), "ActiveUpdateProfile", null);

        var battle = new BattleResult((string?)result["room"], endedAt, [.. outcomes.OrderByDescending(entry => entry.Outcome)]);
        WarCommands.Decide(call.Realtime, call.World, battle);
        RaidCommands.Decide(call.Realtime, call.World, battle);
        call.Realtime.EndCalls(call.World, battle);
    }

    /// <summary>As the player's result page says: without sides, only the first two can have drawn.</summary>
    static int OutcomeFor(JsonNode result, JsonNode player)
    {
        var (camp, winner) = ((int)result["winnerCamp"]!, (int)result["winnerHashCode"]!);
        if (camp == 0 && winner == 0) return (int)player["camp"]! != 0 || (int)player["rank"]! <= 2 ? 0 : -1;
        return (camp != 0 ? camp == (int)player["camp"]! : winner == (int)player["hashCode"]!) ? 1 : -1;
    }
}
