using Zarn;

namespace Restless;

/// <summary>Measures in the hangar what each battle over the island has left behind. The last landscape stays loaded, and others need more memory.</summary>
sealed class Growth(Func<double> measure)
{
    const int Battles = 5; // whose least value is compared with that of as many before
    const double Tolerance = 1.02;

    readonly List<double> values = [];
    bool wasOverIsland;

    /// <summary>True when the measure has risen over ten battles, although it may go up and down between two of them.</summary>
    public bool IsSeen(Moment now)
    {
        if (now.IsInBattle) wasOverIsland = BattleContext.TerrainName == TerrainName.HD;
        if (!wasOverIsland || now.IsInBattle || !Moment.IsOpen("MainPage")) return false;
        wasOverIsland = false;
        values.Add(measure());
        return values.Count >= 2 * Battles && values[^Battles..].Min() > values[^(2 * Battles)..^Battles].Max() * Tolerance;
    }
}
