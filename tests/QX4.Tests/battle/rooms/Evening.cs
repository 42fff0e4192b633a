/*
 * Plays random sequences of actions by a group of friends against one manually advanced server and
 * looks for states that must not occur. Play turns each seed into one step: Act lets a friend do
 * something, the clock moves on a little, and Judge checks the rules that hold between steps. Act
 * and Choose also check what can be seen only around a single action. All checks go through
 * Expect, which keeps the first broken rule in finding, and Play then returns it with the history.
 */
using RoomProtocol;
using RoomServer;
using Servers;
using Key = RoomServer.Key;
using State = QX4.Tests.Battle.Friend.State;
using Table = System.Collections.Generic.Dictionary<byte, object?>;

namespace QX4.Tests.Battle;

/// <summary>An evening of friends who come, load, fight, leave, lose the connection and restart the game, in any order.</summary>
sealed class Evening
{
    // In seconds, with a moment for the server's next ticks.
    const double LongestWait = 120.2;
    const double LongestLoading = 30.2;

    static readonly int[] modes = [Friend.Duel, 101, 103, 105, 106, 107, 108, 109, Friend.FreeFlight, 113, 114];
    static readonly byte[] touches = [Code.CaptureFlag, Code.ReturnFlag, Code.CompletedCaptureFlag, Code.NextRound];

    readonly ManualServer server = new();
    readonly int favourite;
    readonly Friend[] friends;
    /// <summary>
    /// Rooms in the order in which they were first entered; the index plus one is the battle number
    /// in the history.
    /// </summary>
    readonly List<string> rooms = [];
    int ids;
    int crashes;
    string? finding;

    Evening(int favourite, int friends)
    {
        this.favourite = favourite;
        this.friends = [.. Enumerable.Range(0, friends).Select(number => new Friend($"{number}", server))];
    }

    /// <param name="favourite">The mode that the friends choose most often.</param>
    /// <param name="friends">Their number.</param>
    /// <param name="steps">A seed for each thing that somebody does.</param>
    /// <returns>The first thing that must not be, and all that was done until then. Null if nothing was found.</returns>
    public static (string Finding, string History)? Play(int favourite, int friends, int[] steps)
    {
        var (evening, history) = (new Evening(favourite, friends), new List<string>());
        foreach (var seed in steps)
        {
            // A generator of its own for each step means that the same seed yields the same draws
            // wherever it stands, so dropping other steps does not change them, though the state
            // they meet may differ.
            var random = new Random(seed);
            var who = random.Next(friends);
            history.Add($"{who} {evening.Act(evening.friends[who], random)}");
            evening.server.Advance(0.1);
            evening.Judge();
            if (evening.finding != null) return (evening.finding, string.Join('\n', history));
        }

        return null;
    }

    string Act(Friend friend, Random random)
    {
        var game = friend.Game;
        // A case whose guard fails passes the roll on to later cases. A roll of 2 for a connected
        // friend who is loading leads to a new choice one time in six, and otherwise to Load by
        // the next case. Rolls that no case takes let time pass.
        switch (random.Next(20))
        {
            case < 4 when game.IsConnected && (friend.Now == State.Away || random.Next(6) == 0):
                friend.Leave();
                return Choose(friend, random);
            case < 9 when friend.Now == State.Loading:
                friend.Load();
                return "has loaded";
            case 9 when friend.Now != State.Away:
                friend.Leave();
                return "leaves";
            case 10 or 11 when game.IsConnected:
                game.Dispose();
                return "loses the connection";
            case 12 or 13 when !game.IsConnected:
                friend.Rejoin();
                return "tries to rejoin";
            case 14 or 15:
                // Must be evaluated before the restart, since it asks who sees the friend while he
                // is still in his old game.
                var witnesses = friends.Where(other => other.Sees(friend)).ToArray();
                friend.Restart(random.Next(3) == 0 ? null : $"new {++ids}");
                var choice = Choose(friend, random);
                // The local game was taken before the restart, so its Room is the battle he was
                // in. He must be back there, unless no witness is still fighting; with no
                // witnesses at all the check passes.
                Expect(friend.Room == game.Room || Array.TrueForAll(witnesses, other => other.Now != State.Fighting), "a player does not get back to his own plane");
                return $"restarts the game and {choice}";
            case 16 when friend.Now == State.Fighting:
                game.Attack(random.Next(3) == 0 ? 500 : 20, random);
                return "attacks";
            case 17 when friend.Now == State.Fighting:
                game.Raise(Code.ApplyDamage, game.Crash(game.Own, ++crashes));
                return "crashes";
            case 18 when friend.Now == State.Fighting:
                game.Raise(touches[random.Next(touches.Length)], new Table { [Key.HashCode] = game.Own });
                return "touches a flag, or has seen the film";
            default:
                // One time in eight a whole number of seconds from 0 to 59, otherwise less than
                // four, so that both long waits and close timing occur.
                var seconds = random.Next(8) == 0 ? random.Next(60) : random.NextDouble() * 4;
                server.Advance(seconds);
                return $"lets {seconds:0.0} s pass";
        }
    }

    string Choose(Friend friend, Random random)
    {
        var mode = random.Next(4) == 0 ? modes[random.Next(modes.Length)] : favourite;
        // Must be worked out before Choose, which changes who sits where. Being alone is fine in
        // free flight, or if no friend's battle had a seat for him.
        var mayBeAlone = mode == Friend.FreeFlight || !Array.Exists(friends, other => other.HasSeatFor(friend, friends));
        // Usually 1 to 39 seconds, but one time in twenty an hour, for which Judge still accepts
        // no wait of LongestWait or more.
        friend.Choose(mode, waitSeconds: random.Next(20) == 0 ? 3600 : random.Next(1, 40));
        // The friend himself is among those counted, hence more than one.
        Expect(mayBeAlone || friends.Count(other => other.BelongsTo(friend.Room)) > 1, "a friend is alone beside a battle that has a seat for him");
        Expect(!friend.HasGivenUp, "a friend is back in a battle that he has given up");
        if (!rooms.Contains(friend.Room)) rooms.Add(friend.Room);
        return $"chooses {mode} and gets into battle {rooms.IndexOf(friend.Room) + 1}";
    }

    /// <summary>
    /// Runs after every step, so its rules must hold at any moment and not just at the end of a
    /// battle. The order matters when several are broken, because the first one is reported.
    /// </summary>
    void Judge()
    {
        Expect(!server.Log.Exists(line => line.Contains("server fault")), "a server fault");
        foreach (var friend in friends)
        {
            Expect(friend.Now != State.Waiting || friend.SecondsOfWaiting < LongestWait, "a friend waits for too long");
            Expect(friend.Now != State.Loaded || friend.SecondsOfWaiting < LongestLoading, "a battle does not begin");
            Expect(!friend.IsInUnwantedFlight, "a friend flies freely, although he wants to fight");
        }

        foreach (var battle in friends.Where(friend => friend.Now == State.Fighting).GroupBy(friend => friend.Room))
        {
            // One friend's view stands for the whole battle, as the next check demands that all
            // views are equal.
            var pilots = battle.First().Pilots;
            Expect(battle.DistinctBy(friend => friend.View).Count() == 1, "two friends see different battles");
            Expect(battle.Count(friend => friend.Game.IsMaster) == 1, "nobody flies the AI planes");
            Expect(!battle.First().HasEmptySeat, "a seat is empty");
            // A human pilot who is out although he has never died was not given a plane. Being out
            // with a DieCount of 1 or more is normal.
            Expect(!Array.Exists(pilots, pilot => !Friend.IsAi(pilot) && Friend.IsOut(pilot) && pilot.Required<int>(Key.DieCount) == 0), "a friend has come and gets no plane");
            Expect(AreDistinct(pilots, pilot => pilot[Key.NickName]), "two pilots have the same name");
            // The same place is allowed for different DieCounts: two pilots at one Coord with
            // counts 0 and 1 pass, with 0 and 0 they fail. The bytes become hex text because
            // arrays compare by reference, not by content.
            Expect(AreDistinct(pilots, pilot => (pilot[Key.DieCount], Convert.ToHexString(pilot.Required<CustomValue>(Key.Coord).Payload))), "two planes start at the same place");
        }

        // Friends without a result yet are left out, so a result that reaches one friend earlier
        // than another is no finding. Results are compared as text.
        foreach (var battle in friends.Where(friend => friend.BelongsTo(friend.Room) && friend.Game.Result != null).GroupBy(friend => friend.Room))
            Expect(battle.DistinctBy(friend => friend.Game.Result.ToString()).Count() == 1, "two friends have different results");
    }

    /// <summary>
    /// Compares with Equals, so strings and tuples count by content, and two null values count as
    /// the same.
    /// </summary>
    static bool AreDistinct(Table[] pilots, Func<Table, object?> value) => pilots.DistinctBy(value).Count() == pilots.Length;

    void Expect(bool isTrue, string otherwise)
    {
        // Later failures do not replace the first, as they may merely follow from it.
        if (!isTrue) finding ??= otherwise;
    }
}
