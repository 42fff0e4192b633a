using Zarn;
using Zarn.QX4;

namespace Restless;

/// <summary>What a player clicks on: most of the time what leads into the next battle, and now and then anything for a while.</summary>
sealed class Ways(Seat seat, Random random)
{
    const int GroupBattles = 9; // that the group page offers
    const int LongestStroll = 12; // seconds

    /// <summary>Pages on which the player waits for an answer or for the partner, and for the next plane.</summary>
    static readonly string[] waitingPages = ["LoginPage/", "GroupPage/", "HUDPage/"];

    /// <summary>Each player has a favourite among them, and friends take part in each other's.</summary>
    static readonly string[] roomBattles = ["TeamFight", "CaptureTheFlag", "BaseDefence", "Rounds", "LastOneFlying", "Melee", "AirIntercept", "Escort", "Coast"];

    /// <summary>By the beginning of a target's name. The first row counts that fits something on screen; the player chooses among all that it fits.</summary>
    readonly (string Name, Func<bool>? When)[] table =
    [
        ("PopPageAgreement/Accept", null),
        ("ConfirmPage/", null),
        ("WSUnreachPage/", null),
        ("PausePage/", null),
        ("LoginPage/SignIn", () => seat.IsOnline),
        ("LoginPage/PlayOffline", () => !seat.IsOnline),
        ("FlightPage/Close", () => seat.IsOnline),
        ("RoomPage/Back", () => random.Next(2) == 0), // to another flight
        ("RoomPage/Start", null),
        ("FlightPage/" + roomBattles[seat.Seed % roomBattles.Length], () => seat.Room != null && random.Next(4) > 0),
        ("FlightPage/", null),
        ("GroupPage/FoundGroup", () => seat.Leads),
        ("GroupPage/GroupRow_0", () => !seat.Leads),
        ("MainPage/SignIn", () => seat.IsOnline),
        ("MainPage/Group", () => seat.IsOnline),
        ("MainPage/Fly", () => !seat.IsOnline),
        ("RoomResultPage/FlyAgain", () => seat.Room == null || random.Next(2) == 0), // friends try other battles, too
        ("ResultPage/", null),
    ];

    double strollEnd;
    bool isPatient; // if the next battle waits for friends
    int battlesToSkip; // on the group page, until the one that the leader wants

    static Group? Group => GroupMgr.Exist ? GroupMgr.Inst.CurrentGroup : null;

    /// <summary>Null when the player waits.</summary>
    public Target? Choose()
    {
        var targets = Target.FindAll();
        if (targets.Count == 0) return null;
        if (IsOn("CurtainPage/")) return isPatient ? null : Any(targets);
        isPatient = random.Next(4) > 0;
        var now = Time.RealSinceStartup;
        if (now < strollEnd) return Any(targets);
        if (random.Next(50) == 0) strollEnd = now + random.NextDouble() * LongestStroll;

        if (Group != null && IsOn("GroupPage/")) return GoOnTogether(targets);
        foreach (var (name, when) in table)
            if (targets.FindAll(target => target.Name.StartsWith(name, StringComparison.Ordinal)) is [_, ..] found && when?.Invoke() != false) return Any(found);

        if (waitingPages.Any(IsOn)) return null;
        return Any(targets.FindAll(target => target.Name.EndsWith("/Close", StringComparison.Ordinal) || target.Name.EndsWith("/Back", StringComparison.Ordinal)) is [_, ..] exits ? exits : targets);

        bool IsOn(string page) => targets.Exists(target => target.Name.StartsWith(page, StringComparison.Ordinal));
    }

    /// <summary>The leader waits for the partner and chooses a battle, and then both agree. Pressed again, the same button would take that back.</summary>
    Target? GoOnTogether(List<Target> targets)
    {
        if (Group is not { PlayerCount: > 1, IsMatching: false } group || group.IsReady(Identifys.UserId ?? "")) return null;
        var button = battlesToSkip > 0 && GroupMgr.Inst.IsMasterUser() ? "GroupPage/Battle" : "GroupPage/GoOn";
        if (targets.Find(target => target.Name == button) is not { Name: not null } found) return null;
        battlesToSkip = battlesToSkip > 0 ? battlesToSkip - 1 : random.Next(GroupBattles);
        return found;
    }

    Target Any(List<Target> targets) => targets[random.Next(targets.Count)];
}
