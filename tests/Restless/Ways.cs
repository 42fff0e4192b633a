using Zarn;
using Zarn.QX4;

namespace Restless;

/// <summary>Which of the things on screen a player clicks on. Chance decides, but what leads into a battle with the partner is likelier.</summary>
sealed class Ways(Seat seat, Random random)
{
    const double Usual = 1;

    /// <summary>By the beginning of a target's name. The first row that fits counts.</summary>
    readonly (string Name, double Weight, Func<bool>? When)[] table =
    [
        ("PopPageAgreement/Decline", 0, null),
        ("PopPageAgreement", 10, null),
        ("LoginPage/Quit", 0, null),
        ("LoginPage/PlayOffline", 10, () => seat.Settings == null),
        ("LoginPage/PlayOffline", 0.2, null),
        ("LoginPage/SignIn", 10, null),
        ("MainPage/Quit", 0.1, null),
        ("MainPage/Group", 40, () => seat.Settings != null),
        ("MainPage/Fly", 30, () => seat.Settings == null),
        ("MainPage/Planes", 0.3, null),
        ("GroupPage/FoundGroup", 30, () => seat.Leads),
        ("GroupPage/FoundGroup", 0.3, null),
        ("GroupPage/GroupRow_0", 60, () => !seat.Leads),
        ("GroupPage/Close", 0.3, null),
        ("GroupPage/Leave", 0.2, null),
        ("GroupPage/Kick", 0.1, null),
        ("GroupPage/Battle", 60, () => IsTogether), // as many times that each battle is equally likely
        ("GroupPage/GoOn", 10, () => IsTogether),
        ("GroupPage/GoOn", 0.2, null),
        ("ConfirmPage", 5, null),
        ("RoomResultPage/FlyAgain", 5, null),
        ("PausePage/Quit", 0, null),
    ];

    static bool IsTogether => GroupMgr.Exist && GroupMgr.Inst.CurrentGroup is { PlayerCount: > 1 };

    /// <summary>Null when there is nothing to click on.</summary>
    public Target? Choose()
    {
        var targets = Target.FindAll();
        var weights = targets.ConvertAll(WeightOf);
        var left = random.NextDouble() * weights.Sum();
        for (var i = 0; i < targets.Count; i++)
            if ((left -= weights[i]) < 0) return targets[i];

        return null;
    }

    double WeightOf(Target target)
    {
        foreach (var (name, weight, when) in table)
            if (target.Name.StartsWith(name, StringComparison.Ordinal) && when?.Invoke() != false) return weight;

        return Usual;
    }
}
