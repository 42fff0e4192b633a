using RoomProtocol;
using RoomServer;
using Servers;
using Key = RoomServer.Key;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace QX4.Tests.Battle;

/// <summary>Somebody who takes part in an <see cref="Evening"/>, and what his game shows him.</summary>
sealed class Friend(string name, ManualServer server)
{
    public const int Duel = 100;
    public const int FreeFlight = 110;

    const int WorthJoiningSeconds = 31; // a battle that ends sooner takes nobody in

    static readonly int[] campaigns = [113, 114];

    readonly HashSet<string> leftRooms = [];
    readonly HashSet<string> givenUp = [];
    bool hasLoaded;
    double waitsSince; // by the server's clock
    int chosenMode;

    public enum State { Away, Waiting, Loading, Loaded, Fighting }

    public Puppet Game { get; private set; } = new(name, server);

    public string Room => Game.Room;

    public State Now =>
        !Game.IsConnected || !BelongsTo(Room) || Game.Result != null ? State.Away
        : HasPlane(this) ? State.Fighting
        : hasLoaded ? State.Loaded
        : Game.Heard<Table>(Code.StartLoadBattlefield).Any() ? State.Loading
        : State.Waiting;

    /// <summary>Since he chose a battle, or had loaded it.</summary>
    public double SecondsOfWaiting => server.Seconds - waitsSince;

    /// <summary>The players and AI pilots who have not left the battle.</summary>
    public Table[] Pilots => [.. Game.Units.Values.Where(unit => unit.Optional(Key.IsPlayer, false) && unit.Optional(Key.EarlyExit, 0) == 0)];

    /// <summary>The living planes and the scores.</summary>
    public string View => $"{string.Join(' ', Game.Units.Keys.Where(Game.IsAlive))}, {string.Join(' ', Game.Info.OrderBy(entry => entry.Key))}";

    /// <summary>A free flight has no AI pilots, a duel is over when one leaves, and a campaign that is decided needs nobody any more.</summary>
    public bool HasEmptySeat => Mode is not (FreeFlight or Duel) && !IsDecided && Pilots.Length != Battle.Required<Table[]>(Key.ActorProperties).Length;

    public bool IsInUnwantedFlight => Now > State.Waiting && Mode == FreeFlight && chosenMode != FreeFlight;

    /// <summary>True if he has left the battle of his room after he had loaded it. Whoever flies freely comes and goes.</summary>
    public bool HasGivenUp => givenUp.Contains(Room);

    Table Battle => Game.Heard<Table>(Code.StartLoadBattlefield).Last();

    Table Settings => Battle.Required<Table>(Key.GroupProperties);

    int Mode => Settings.Required<int>(Key.GameMode);

    int SecondsLeft => Settings.Required<int>(Key.GameTime) - Game.Heard<Table>(Code.SyncTime).Last().Required<int>(Key.GameTime) / 1000;

    bool IsDecided => campaigns.Contains(Mode) && (Game.Info[Key.RedScore] == 0 || Game.Info[Key.BlueScore] == 0 || Pilots.All(pilot => IsAi(pilot) || IsOut(pilot)));

    public static bool IsAi(Table pilot) => ActorOf(pilot) > 500;

    public static bool IsOut(Table pilot) => pilot.Required<int>(Key.LifeCount) == 0;

    /// <summary>True if he has not left that room for good.</summary>
    public bool BelongsTo(string room) => room != "" && Room == room && !leftRooms.Contains(room);

    /// <summary>True if he fights, and sees the plane of a friend who may have lost the connection. In a free flight nobody keeps it for him.</summary>
    public bool Sees(Friend friend) => Now == State.Fighting && Mode != FreeFlight && friend != this && friend.BelongsTo(Room) && HasPlane(friend);

    /// <summary>True if he fights a battle in which AI pilots have more seats than others are about to take.</summary>
    public bool HasSeatFor(Friend friend, Friend[] all) =>
        Now == State.Fighting && friend != this && !friend.leftRooms.Contains(Room) && Mode != FreeFlight && !IsDecided && SecondsLeft > WorthJoiningSeconds
        && Pilots.Count(pilot => IsAi(pilot) && !IsOut(pilot)) > all.Count(other => other.BelongsTo(Room) && other.Now != State.Fighting);

    public void Choose(int mode, int waitSeconds)
    {
        BeginToWait();
        Game.Meet("friends", $$"""{ "mode": {{mode}}, "humans": {{(mode == FreeFlight ? 1 : 2)}}, "wait": {{waitSeconds}} }""", """{ "7": "Pilot" }""");
        leftRooms.Remove(Room);
        chosenMode = mode;
    }

    public void Load()
    {
        (hasLoaded, waitsSince) = (true, server.Seconds);
        Game.ReportLoaded();
    }

    public void Leave()
    {
        if (Now > State.Loading && Mode != FreeFlight) givenUp.Add(Room);
        if (Now > State.Waiting) Game.Raise(Code.EarlyExit, new Table());
        leftRooms.Add(Room);
        Game.Ask(Operation.Leave, []);
    }

    public void Rejoin()
    {
        BeginToWait();
        Game.Reconnect();
        Game.Rejoin(Room);
        if (Game.Error != 0) leftRooms.Add(Room);
    }

    /// <param name="userId">A new one for a player without an account.</param>
    public void Restart(string? userId) => Game = Game.Restart(userId);

    static int ActorOf(Table unit) => unit.Required<int>(Key.ActorNr);

    bool HasPlane(Friend friend) => Array.Exists(Pilots, pilot => ActorOf(pilot) == friend.Game.ActorNumber);

    void BeginToWait()
    {
        (hasLoaded, waitsSince) = (false, server.Seconds);
        Game.Events.Clear();
        Game.Units.Clear();
    }
}
