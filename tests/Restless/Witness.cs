using Zarn;

namespace Restless;

/// <summary>Tells what an online player is shown: the room that he shares, the result of each battle, and in the hangar what the game server keeps for him.</summary>
sealed class Witness
{
    const string ReadResult = """
        local result = BattleManager and not BattleManager.isLocal and BattleManager.result
        if not result or not result.players then return end
        local lines = {}
        for i, player in ipairs(result.players) do lines[i] = string.format('%d %d %d %d', player.rank, player.kills, player.deaths, player.score) end
        return table.concat(lines, ', ')
        """;

    readonly HashSet<string> rooms = []; // in which the player has been
    Sight sight = new();
    bool hadResult;

    public Witness() => RoomClient.JoinedRoom += () => rooms.Add(RoomClient.Room!.Name);

    public void Look(Moment now)
    {
        if (Identifys.UserId is not { Length: > 0 } player) return;
        sight = Sight.Take(now, sight, rooms);
        new Note(Note.Sight, player, sight.ToString()).Send();
        if (Moment.IsOpen("MainPage")) new Note(Note.Possessions, player, Possessions.Shown).Send();
        if (now.HasResult && !hadResult && LunoEnvManager.Inst.Env.Run(ReadResult) is [string lines]) new Note(Note.Result, player, lines).Send();
        hadResult = now.HasResult;
    }
}
