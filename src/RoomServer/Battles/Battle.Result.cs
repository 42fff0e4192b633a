using System.Text.Json;

namespace RoomServer;

// The end, and who is told the result.
abstract partial class Battle
{
    string? result;
    Table? signedResult;

    void End(Outcome outcome)
    {
        phase = Phase.Over;
        ReseatRelieved();
        result = Describe(outcome);
        if (server.Settings.SignResult is { } sign) PostResult(result, sign);
        else foreach (var player in Players) SendResult(player, result);
    }

    /// <summary>Sends the signed result to all players. One of each group passes it on to the game server.</summary>
    void PostResult(string content, Func<long, string, string> sign)
    {
        var id = Random.Shared.NextInt64();
        signedResult = new Table { [Key.GameOverContent] = content, [Key.EarlyExit] = false, [Key.ResultId] = id, [Key.Sign] = sign(id, content) };
        foreach (var player in Players) Send(player, Code.GameOverAndPostResult, signedResult);
    }

    /// <summary>Sends the result to somebody who is back after the end, or after he has given up the battle.</summary>
    void TellEnd(Seat player)
    {
        if (signedResult != null && !player.HasLeft && !IsPostedByOther(player)) Send(player, Code.GameOverAndPostResult, signedResult);
        else SendResult(player, result ?? Describe(Outcome.Draw));
        if (player is { HasLeft: false, GroupMessage: { } meeting }) player.Member!.Send(meeting);
    }

    /// <summary>True if another player of the same group is here, who has the signed result and passes it on.</summary>
    bool IsPostedByOther(Seat player) =>
        Seated.Any(other => other != player && other.Member!.IsActive && Equals(other.Actor.GetValueOrDefault(Key.GroupIdHashCode), player.Actor.GetValueOrDefault(Key.GroupIdHashCode)));

    void SendResult(Seat to, string content) => Send(to, Code.GameOver, new Table { [Key.GameOverContent] = content, [Key.EarlyExit] = to.HasLeft });

    string Describe(Outcome outcome) => JsonSerializer.Serialize(new
    {
        room = room.Name,
        mode = match.Mode,
        seconds = NowMs / 1000,
        winnerCamp = outcome.Camp,
        winnerHashCode = outcome.Seat?.HashCode ?? 0,
        redScore = info[Key.RedScore],
        blueScore = info[Key.BlueScore],
        players = Ranking().Select((seat, index) => new
        {
            rank = index + 1,
            hashCode = seat.HashCode,
            userId = seat.UserId,
            nickName = seat.Name,
            camp = seat.Camp,
            isAi = seat.Member == null,
            kills = seat.Kills,
            deaths = seat.Deaths,
            assists = seat.Assists,
            flags = seat.FlagsCaptured,
            damage = (int)seat.DamageDealt,
            score = seat.Score,
            earlyExit = seat.HasLeft,
        }),
    });
}
