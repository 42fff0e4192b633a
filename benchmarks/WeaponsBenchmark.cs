using QX4.Tests.Battle;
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
    public static void Run(int shots)
    {
        var range = new FiringRange();
        Log.MinimumLevel = LogLevel.Warning;
        Console.WriteLine($"{$"hits in percent, of {shots} missiles",-50} designed{string.Concat(frameRates.Select(rate => $"{rate,5} fps"))}");
        foreach (var (title, designed, measure) in cases)
        {
            var measured = frameRates.Select(rate =>
            {
                range.FrameTime = () => 1.0 / rate;
                return measure(new HitRates(range), shots);
            });
            Console.WriteLine($"{title,-50} {designed,8}{string.Concat(measured.Select(percent => $"{percent,9}"))}");
        }
    }
}
