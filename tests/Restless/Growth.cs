using Zarn;

namespace Restless;

/// <summary>Measures in the hangar what each battle has left behind.</summary>
sealed class Growth(Func<double> measure)
{
    const int Battles = 5; // whose least value is compared with that of as many before
    const double Tolerance = 1.02;

    readonly List<double> values = [];
    bool wasInBattle;

    /// <summary>True when the measure has risen over ten battles, although it may go up and down between two of them.</summary>
    public bool IsSeen(Moment now)
    {
        if (now.IsInBattle) wasInBattle = true;
        if (!wasInBattle || now.IsInBattle || !Moment.IsOpen("MainPage")) return false;
        wasInBattle = false;
        values.Add(measure());
        return values.Count >= 2 * Battles && values[^Battles..].Min() > values[^(2 * Battles)..^Battles].Max() * Tolerance;
    }
}
