using QX4.Tests.Battle;
using Zarn;
using static QX4.Tests.Battle.HitRates;

namespace Benchmarks;

/// <summary>The hit rates of missiles and cannons at several frame rates, beside those that the weapon tables were designed for.</summary>
static class WeaponsBenchmark
{
    static readonly int[] frameRates = [30, 60, 144];

    /// <summary>An answer's time is how many seconds the missile is still away.</summary>
    static readonly (string Title, int Designed, Func<HitRates, int, int> Measure)[] cases =
    [
        ("missile 1 astern 500 m", 100, (rates, n) => rates.Missile(n, 1, Astern, 500)),
        ("missile 1 astern 1600 m", 100, (rates, n) => rates.Missile(n, 1, Astern, 1600)),
        ("missile 1 abeam 500 m", 0, (rates, n) => rates.Missile(n, 1, Abeam, 500)),
        ("missile 1 abeam 800 m", 31, (rates, n) => rates.Missile(n, 1, Abeam, 800)),
        ("missile 1 abeam 1200 m", 92, (rates, n) => rates.Missile(n, 1, Abeam, 1200)),
        ("missile 1 ahead 500 m", 85, (rates, n) => rates.Missile(n, 1, Ahead, 500)),
        ("missile 1 ahead 1200 m", 100, (rates, n) => rates.Missile(n, 1, Ahead, 1200)),
        ("missile 1 astern 1200 m, break at 3 s", 98, (rates, n) => rates.Missile(n, 1, Astern, 1200, Answer.Break, 3)),
        ("missile 1 astern 1200 m, break at 2 s", 0, (rates, n) => rates.Missile(n, 1, Astern, 1200, Answer.Break, 2)),
        ("missile 1 astern 1200 m, break at 1.5 s", 1, (rates, n) => rates.Missile(n, 1, Astern, 1200, Answer.Break, 1.5f)),
        ("missile 1 astern 1200 m, break at 0.7 s", 100, (rates, n) => rates.Missile(n, 1, Astern, 1200, Answer.Break, 0.7f)),
        ("missile 1 astern 1200 m, roll at 1.1 s", 100, (rates, n) => rates.Missile(n, 1, Astern, 1200, Answer.Roll, 1.1f)),
        ("missile 1 astern 1200 m, roll and break at 1.1 s", 0, (rates, n) => rates.Missile(n, 1, Astern, 1200, Answer.RollAndBreak, 1.1f)),
        ("missile 1 astern 1200 m, decoy at 1.5 s", 20, (rates, n) => rates.Missile(n, 1, Astern, 1200, Answer.Decoy, 1.5f)),
        ("missile 1 ahead 1600 m, break at 1.1 s", 22, (rates, n) => rates.Missile(n, 1, Ahead, 1600, Answer.Break, 1.1f)),
        ("missile 1 ahead 1600 m, decoy at 1.5 s", 23, (rates, n) => rates.Missile(n, 1, Ahead, 1600, Answer.Decoy, 1.5f)),
        ("missile 2 astern 1800 m, break at 1.5 s", 0, (rates, n) => rates.Missile(n, 2, Astern, 1800, Answer.Break, 1.5f)),
        ("missile 3 astern 1200 m, break at 1.5 s", 100, (rates, n) => rates.Missile(n, 3, Astern, 1200, Answer.Break, 1.5f)),
        ("missile 3 astern 1200 m, roll and break at 1.1 s", 0, (rates, n) => rates.Missile(n, 3, Astern, 1200, Answer.RollAndBreak, 1.1f)),
        ("cannon 21 astern 400 m", 98, (rates, n) => rates.Cannon(n / 5, 21, 400)),
        ("cannon 21 astern 600 m", 78, (rates, n) => rates.Cannon(n / 5, 21, 600)),
        ("cannon 21 astern 800 m", 51, (rates, n) => rates.Cannon(n / 5, 21, 800)),
        ("cannon 24 astern 400 m", 87, (rates, n) => rates.Cannon(n / 5, 24, 400)),
        ("cannon 24 astern 800 m", 43, (rates, n) => rates.Cannon(n / 5, 24, 800)),
    ];

    /// <param name="shots">Missiles for each figure; at least 5.</param>
    /// <param name="title">Measures only the hit rates whose title contains it.</param>
    public static void Run(int shots, string title = "")
    {
        var range = new FiringRange();
        Log.MinimumLevel = LogLevel.Warning;
        Console.WriteLine($"{$"hits in percent, of {shots} missiles",-50} designed{string.Concat(frameRates.Select(rate => $"{rate,5} fps"))}");
        foreach (var (name, designed, measure) in cases.Where(row => row.Title.Contains(title)))
        {
            var measured = frameRates.Select(rate =>
            {
                range.FrameTime = () => 1.0 / rate;
                return measure(new HitRates(range), shots);
            });
            Console.WriteLine($"{name,-50} {designed,8}{string.Concat(measured.Select(percent => $"{percent,9}"))}");
        }

        if (title != "") return;
        range.FrameTime = () => 1.0 / 60;
        CompareChoices(new HitRates(range), shots);
    }

    /// <summary>The damage that a player does in a minute with each weapon that he can choose. None may be the best in every column.</summary>
    static void CompareChoices(HitRates rates, int shots)
    {
        Console.WriteLine($"\n{"damage a minute",-16}{"400 m",9}{"700 m",9}{"900 m",9}{"1100 m",9}{"1300 m",9}");
        foreach (var (id, get) in WeaponsOf(WeaponType.Cannon))
        {
            var perMinute = 60 * get(ParameterType.cannonDamage) * get(ParameterType.cannonFrequency)
                / (1 + get(ParameterType.cannonCoolingTime) / get(ParameterType.cannonOverheatThreshold));
            Print($"cannon {id}", from distance in (float[])[400, 700, 900, 1100, 1300] select perMinute * rates.Cannon(Math.Max(1, shots / 5), id, distance) / 100);
        }

        Console.WriteLine($"\n{"",-16}{"flies on",9}{"breaks",9}{"far away",9}   from astern at 1200 m, breaking at 1.5 s, and at 2800 m");
        foreach (var (id, get) in WeaponsOf(WeaponType.Missile))
        {
            var perMinute = 60 * 2 * get(ParameterType.missileDamage) * get(ParameterType.reloadMissileTime); // one on each side
            var isInRange = get(ParameterType.missileLockRange) >= 2800;
            Print($"missile {id}",
            [
                perMinute * rates.Missile(shots, id, Astern, 1200) / 100, perMinute * rates.Missile(shots, id, Astern, 1200, Answer.Break, 1.5f) / 100,
                isInRange ? perMinute * rates.Missile(shots, id, Astern, 2800) / 100 : 0,
            ]);
        }
    }

    static IEnumerable<(int Id, Func<ParameterType, float> Get)> WeaponsOf(WeaponType type) =>
        from id in CfgDataCollection.GetWeaponAttrCfgData().GetWeaponList(type)
        where CfgDataCollection.GetWeaponPriceCfgData().GetWeaponWares(id) != null
        select (id, (Func<ParameterType, float>)(name => CfgDataCollection.GetWeaponAttrCfgData().GetWeaponAttr(id)!.GetAttrValueOrDefault(name, 0)));

    static void Print(string weapon, IEnumerable<float> values) => Console.WriteLine($"{weapon,-16}{string.Concat(values.Select(value => $"{value,9:0}"))}");
}
