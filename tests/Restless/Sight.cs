using System.Text.Json;
using Nexo;
using RoomProtocol;
using Zarn;
using Zarn.QX4;

namespace Restless;

/// <summary>What one player sees of a room that friends share.</summary>
sealed record Sight
{
    /// <summary>A battle that ends sooner may take nobody in.</summary>
    const int WorthJoiningMs = 35_000;

    const string ReadStanding = """
        local standing = BattleManager and BattleManager.standing
        return standing and string.format('%d : %d', require('battle.room.Result').bySide(standing.own, standing.rival)) or ''
        """;

    static readonly JsonSerializerOptions withVectors = new() { IncludeFields = true };

    /// <summary>In milliseconds, by a clock that all games on this machine share.</summary>
    public double Time { get; init; } = Transport.NowMs;

    /// <summary>The room's name, also while the connection to its battle is lost; empty outside rooms.</summary>
    public string Room { get; init; } = "";

    /// <summary>The rooms that the player has left since the game was started.</summary>
    public string[] LeftRooms { get; init; } = [];

    /// <summary>The player waits for others to begin a battle.</summary>
    public bool IsWaiting { get; init; }

    /// <summary>The battle is loaded, and the player connected.</summary>
    public bool IsFighting { get; init; }

    /// <summary>When the player began to wait or to fight, by <see cref="Time"/>. A lost connection begins anew.</summary>
    public double Since { get; init; }

    /// <summary>The AI pilots whose seats a friend can take.</summary>
    public int FreeSeats { get; init; }

    /// <summary>When the battle's clock reads zero, by <see cref="Time"/>. 0 in a battle without an end.</summary>
    public double End { get; init; }

    /// <summary>The points of both sides and the pilots' lines.</summary>
    public string Scores { get; init; } = "";

    /// <summary>The player's own plane by its hash code; 0 without one.</summary>
    public int Plane { get; init; }

    /// <summary>Where the player sees each living plane, by its hash code.</summary>
    public Dictionary<int, Vector3> Planes { get; init; } = [];

    public static Sight Read(string text) => JsonSerializer.Deserialize<Sight>(text, withVectors)!;

    /// <param name="before">What the player saw last.</param>
    /// <param name="entered">All rooms in which the player has been, if only for a moment.</param>
    public static Sight Take(Moment now, Sight before, IEnumerable<string> entered)
    {
        var present = Take(now);
        return present with
        {
            Since = (present.Room, present.IsWaiting, present.IsFighting) == (before.Room, before.IsWaiting, before.IsFighting) ? before.Since : present.Time,
            LeftRooms = [.. entered.Where(room => room != present.Room || before.LeftRooms.Contains(room))],
        };
    }

    public override string ToString() => JsonSerializer.Serialize(this, withVectors);

    static Sight Take(Moment now)
    {
        if (!GameRoomMgr.Exist || RoomClient.IsOffline) return new();
        var game = GameRoomMgr.Inst;
        if (!RoomClient.IsInRoom) return new() { Room = game.IsInBattle ? game.RoomName : "" };
        var room = new Sight { Room = RoomClient.Room!.Name, IsWaiting = NexoHelper.MeetingRoom != null && !game.GameStarted };
        if (!now.IsInBattle || !game.IsInBattle) return room;

        var field = BattlefieldMgr.Inst;
        var lines = field.AllPlayers.Where(pilot => !pilot.IsEarlyExit).OrderBy(pilot => pilot.HashCode).Select(Describe);
        return room with
        {
            IsFighting = true,
            FreeSeats = CountFreeSeats(field),
            End = field.LeftTime < 0 ? 0 : room.Time + field.LeftTime,
            Scores = $"{LunoEnvManager.Inst.Env.Run(ReadStanding)[0]}, {string.Join(", ", lines)}",
            Plane = now.HasPlane && field.Player.OrNull() is { IsAlive: true } own ? own.HashCode : 0,
            Planes = field.AllPlayers.Where(IsSeen).ToDictionary(pilot => pilot.HashCode, pilot => pilot.Bridge!.Position),
        };
    }

    /// <summary>A friend who still loads the battle has a seat already, but no plane.</summary>
    static int CountFreeSeats(BattlefieldMgr field)
    {
        if (field.InOvertime || field.LeftTime is >= 0 and < WorthJoiningMs) return 0;
        var comers = RoomClient.Room!.Players.Count(member => !field.AllPlayers.Exists(pilot => pilot.ActorNr == member.ActorNumber));
        return field.AllPlayers.Count(pilot => pilot.AI != 0 && pilot.LifeCount > 0) - comers;
    }

    static bool IsSeen(PlayerAgent pilot) => pilot.IsAlive && pilot.Bridge?.Model.OrNull()?.WorldObject.ActiveInScene == true;

    static string Describe(PlayerAgent pilot) => $"{pilot.NickName} {pilot.KillCount} {pilot.DieCount} {pilot.Score:0}";
}
