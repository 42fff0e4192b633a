using static SoundMaker.Dsp;

namespace SoundMaker;

/// <summary>
/// Explosions in layers: the blast wave, the fireball that darkens as it cools, the blow in the ground, smaller
/// charges after the first, falling wreckage, and the landscape's answer. Hits on the own plane and splashes too.
/// </summary>
static class Explosions
{
    public static IEnumerable<Clip> Clips() =>
    [
        new("explosion_near_1", Kind.Once, -11, 5, "Plane, vehicle or building blows up nearby; pick one of three",
            () => [Near(5100, 1, 1, 4.2)]),
        new("explosion_near_2", Kind.Once, -11, 5, "The same", () => [Near(5200, 0.8, 0.7, 3.6)]),
        new("explosion_near_3", Kind.Once, -11, 5, "The same, the heaviest", () => [Near(5300, 1.35, 1.2, 5)]),
        new("explosion_far_1", Kind.Once, -17, 4, "Explosion far away (beyond some 800 m)", () => [Far(5400, 1)]),
        new("thunder_1", Kind.Once, -16, 4, "Lightning strikes in a storm; pick one of two", () => [Thunder(5950)]),
        new("thunder_2", Kind.Once, -16, 4, "The same, another one", () => [Thunder(5970)]),
        new("explosion_missile", Kind.Once, -12, 5, "Warhead goes off in the air", () => [AirBurst(5600, 1)]),
        new("flak_burst", Kind.Once, -15, 4, "Shell bursts in the air", () => [AirBurst(5700, 0.4)]),
        new("hit_own_1", Kind.Once, -20, 5, "Rounds strike the own plane", () => [HitLight()]),
        new("hit_own_heavy", Kind.Once, -12, 5, "A missile damages the own plane", () => [HitHeavy()]),
        new("hit_target", Kind.Once, -25, 4, "Own rounds strike an enemy (short report to the player)", () => [HitTarget()]),
        new("splash_large", Kind.Once, -13, 4, "Plane, bomb or missile falls into water", () => [Splash(5910, 1)]),
    ];

    static double[] Fireball(int n, Random r, double size)
    {
        var fire = Noise(n, r, (28, -5), (45, -1), (90, 0), (180, 0), (360, -1), (700, -2), (1400, -4), (2800, -7), (5600, -11),
            (11000, -17))
            .Times(Wander(n, r, 7, 55).Map(v => 1 + v)).Steepen(7).Unit();
        double k = Math.Sqrt(size);
        return fire.LowpassMoving(Glide((0, 17000), (0.12 * k, 11000), (0.5 * k, 4500), (1.3 * k, 1500), (2.6 * k, 500), (4.5, 250)))
            .Times(EnvDb(n / (double)Rate, (0, -6), (0.012, 0), (0.22 * k, -1.5), (0.7 * k, -8), (1.5 * k, -18), (2.8 * k, -34), (5, -60)));
    }

    static double[] Blow(double seconds, Random r, double size)
    {
        double f = 46 / Math.Pow(size, 0.35);
        int n = Samples(seconds);
        var tone = Sine(seconds, Glide((0, f * 2.4), (0.06, f * 1.25), (0.4, f), (1.5, f * 0.75))).Times(Hit(0.003, 0.9 * size));
        var earth = Noise(n, r, (26, -3), (40, 0), (75, 0), (130, -4), (240, -14)).Times(Wander(n, r, 2, 9).Map(v => 1 + 0.8 * v))
            .Times(EnvDb(seconds, (0, -10), (0.03, 0), (0.5 * size, -6), (1.4 * size, -17), (seconds, -50)));
        return Sum(tone, earth.Gain(-9));
    }

    /// <summary>Wreckage: torn metal that rings and tumbles, and a patter of small stuff that thins out.</summary>
    static double[] Debris(double seconds, Random r, double from, int pieces, double patter)
    {
        var y = new double[Samples(seconds)];
        double last = seconds - 0.5;
        for (int i = 0; i < pieces; i++)
        {
            double at = from + (last - from) * Math.Pow(r.NextDouble(), 1.6), low = 160 * Math.Pow(2, 3.6 * r.NextDouble());
            var piece = Sheet(0.5, r, low, 0.12 + 0.25 * r.NextDouble());
            int bounces = 1 + r.Next(3);
            double gap = 0.07 + 0.12 * r.NextDouble(), db = -3 - 11 * r.NextDouble() - 5 * at;
            for (int b = 0; b < bounces; b++)
            {
                y.Add(piece, at, db - 6 * b);
                at += gap;
                gap *= 0.68;
            }
        }
        for (int i = 0; i < patter; i++)
        {
            double at = from * 0.5 + (last - from * 0.5) * Math.Pow(r.NextDouble(), 1.8);
            y.Add(White(Samples(0.02), r).Times(Hit(0.0002, 0.004 + 0.014 * r.NextDouble()))
                .Bandpass(700 * Math.Pow(2, 3.5 * r.NextDouble()), 1.2), at, -6 - 16 * r.NextDouble() - 4 * at);
        }
        return y.Lowpass(9000);
    }

    static double[] Near(int seed, double size, double metal, double s)
    {
        var r = new Random(seed);
        int n = Samples(s);
        var crack = new double[n];
        crack.Add(BlastWave(0.0025 * size, 0.00003));
        crack.Add(BlastWave(0.008 * size, 0.0004), 0.0015, -2);
        crack.Add(White(Samples(0.25), r).Times(Hit(0.0003, 0.09)).LowpassMoving(Glide((0, 18000), (0.05, 6000), (0.2, 1500))).UnitPeak(),
            0, 0);
        // What the first blast sets off: fuel, ammunition.
        for (int i = 0; i < 5; i++)
        {
            double at = 0.07 + 0.75 * size * Math.Pow(r.NextDouble(), 1.4), db = -5 - 9 * at - 4 * r.NextDouble();
            crack.Add(BlastWave(0.002 + 0.004 * r.NextDouble(), 0.0001), at, db);
            crack.Add(White(Samples(0.4), r).Times(Hit(0.001, 0.12 + 0.15 * r.NextDouble()))
                .LowpassMoving(Glide((0, 7000), (0.1, 2000), (0.3, 600))).UnitPeak(), at, db);
        }
        var fire = Fireball(n, r, size);
        var loud = Sum(crack.Drive(6).Gain(-2), fire.Gain(-6)).Drive(9);
        return Sum(loud, Blow(s, r, size).Drive(5).Gain(-6), Debris(s, r, 0.35, (int)(15 * metal), 230 * metal).Gain(-11))
            .In(Space.Outdoors, -12, s);
    }

    static double[] Far(int seed, double size)
    {
        var r = new Random(seed);
        double s = 4.6 * Math.Sqrt(size);
        int n = Samples(s);
        // Distance takes the highs, rounds the front and lets the roll outlast the blow.
        var y = Sum(Fireball(n, r, size * 0.8).Gain(-6), Blow(s, r, size).Gain(-3));
        var late = new double[n];
        late.Add(y, 0, 0);
        late.Add(y.Lowpass(300), 0.19 * size, -7);
        late.Add(y.Lowpass(220), 0.47 * size, -10);
        return late.LowpassMoving(Glide((0, 1500), (0.3, 750), (1.5, 380), (4, 220))).Lowpass(1900).Times(t => 1 - Math.Exp(-t / 0.012))
            .In(Space.Outdoors, -3, s + 0.6);
    }

    /// <summary>A crack, then the rumble of ever farther parts of the bolt.</summary>
    static double[] Thunder(int seed)
    {
        var r = new Random(seed);
        var y = new double[Samples(9)];
        y.Add(Fireball(Samples(4), r, 0.35).Lowpass(2600).UnitPeak(), 0, -3);
        for (var i = 0; i < 7; i++) y.Add(Far(seed + i, 1).Lowpass(900 - 100 * i).UnitPeak(), 0.08 + 0.45 * i + 0.3 * r.NextDouble(), -2.2 * i - 3 * r.NextDouble());
        return y;
    }

    static double[] AirBurst(int seed, double size)
    {
        var r = new Random(seed);
        double s = 1.5 + 1.4 * size;
        int n = Samples(s);
        var y = new double[n];
        y.Add(BlastWave(0.0014 + 0.002 * size, 0.00003), 0, 1);
        y.Add(BlastWave(0.006, 0.0002), 0.0008, -2);
        y.Add(White(Samples(0.5), r).Times(Hit(0.0003, 0.14 + 0.12 * size)).LowpassMoving(Glide((0, 18000), (0.05, 7500), (0.25, 2000)))
            .UnitPeak(), 0, 1);
        var splinters = new double[n];
        for (int i = 0; i < 26 * size + 6; i++)
        {
            double at = 0.03 + 0.5 * r.NextDouble() * r.NextDouble(), f = 2500 + 4500 * r.NextDouble();
            splinters.Add(White(Samples(0.16), r).BandpassMoving(Glide((0, f), (0.15, f * 0.45)), 7).Times(Hit(0.01, 0.13)).UnitPeak(), at,
                -8 * r.NextDouble() - 12 * at);
        }
        return Sum(Sum(y.Drive(6), Fireball(n, r, 0.35 + 0.35 * size).Gain(-6)).Drive(6), Blow(s, r, 0.3 + 0.3 * size).Drive(3).Gain(-6),
            splinters.Gain(-19)).In(Space.Outdoors, -11, s);
    }

    static double[] HitLight()
    {
        var r = new Random(5810);
        const double s = 0.75;
        var y = new double[Samples(s)];
        int rounds = 1 + r.Next(2);
        for (int k = 0; k < rounds; k++)
        {
            double at = k * (0.045 + 0.03 * r.NextDouble()), db = -4 * k;
            // A hole is punched: crack, sheet metal, the blow in the frame.
            y.Add(White(Samples(0.05), r).Times(Hit(0.0002, 0.03)).Highpass(500).Lowpass(9000).UnitPeak(), at, db);
            y.Add(Noise(Samples(0.25), r, (70, -7), (130, -1), (300, 0), (700, -1), (1500, -4), (4000, -9)).Times(Hit(0.0008, 0.14))
                .UnitPeak(), at, db + 1);
            y.Add(Sheet(0.5, r, 240 + 160 * r.NextDouble(), 0.2), at + 0.0006, db);
            y.Add(Sheet(0.3, r, 900 + 600 * r.NextDouble(), 0.1), at + 0.0003, db - 4);
            y.Add(Sine(0.25, Glide((0, 180), (0.03, 98), (0.2, 62))).Times(Hit(0.0015, 0.15)), at, db - 6);
        }
        for (int i = 0; i < 14; i++)
            y.Add(Struck(0.12, r, 1200 * Math.Pow(2, 2 * r.NextDouble()), 12, 0.06, 1.3), 0.05 + 0.5 * r.NextDouble() * r.NextDouble(),
                -20 - 10 * r.NextDouble());
        return y.Drive(9).Lowpass(11000).In(Space.Cockpit, -6, s);
    }

    static double[] HitHeavy()
    {
        var r = new Random(5850);
        const double s = 3.2;
        int n = Samples(s);
        var y = new double[n];
        // Heard through the frame: the burst is dull, everything loose in the cockpit rattles.
        y.Add(BlastWave(0.005, 0.0002), 0, 0);
        y.Add(Sheet(0.9, r, 130, 0.5), 0.001, 0);
        y.Add(Sheet(0.5, r, 480, 0.25), 0.004, -3);
        y.Add(White(Samples(0.2), r).Times(Hit(0.0004, 0.09)).Lowpass(7500).Highpass(300).UnitPeak(), 0, -1);
        var loud = Sum(y.Drive(9), Fireball(n, r, 0.5).Lowpass(3200).Gain(-6), Blow(s, r, 0.8).Drive(4).Gain(-6)).Drive(6);
        var shake = EnvDb(s, (0, -8), (0.06, 0), (0.6, -7), (1.6, -22), (3.2, -55));
        var rattle = new double[n];
        for (double t = 0.05; t < 1.9; t += 0.016 + 0.05 * r.NextDouble())
            rattle.Add(Struck(0.1, r, 600 * Math.Pow(2, 2.4 * r.NextDouble()), 14, 0.05, 1.35), t, -10 * r.NextDouble());
        return Sum(loud, rattle.Times(shake).Gain(-9), Debris(s, r, 0.15, 9, 90).Gain(-13)).In(Space.Cockpit, -8, s);
    }

    static double[] HitTarget()
    {
        var r = new Random(5860);
        var y = new double[Samples(0.3)];
        y.Add(White(Samples(0.02), r).Times(Hit(0.0002, 0.012)).Bandpass(3200, 0.8).UnitPeak(), 0, -4);
        y.Add(Sheet(0.25, r, 1100, 0.16), 0.0005, 0);
        y.Add(Sine(0.12, Glide((0, 420), (0.05, 210))).Times(Hit(0.0008, 0.09)), 0, -4);
        return y.Drive(8).Lowpass(8500).In(Space.Cockpit, -12, 0.3);
    }

    static double[] Splash(int seed, double size)
    {
        var r = new Random(seed);
        double s = 1.4 + 2.2 * size;
        int n = Samples(s);
        var y = new double[n];
        // The slap on the surface and the hollow closing behind it.
        y.Add(White(Samples(0.4), r).Times(Hit(0.0008, 0.10 + 0.12 * size)).LowpassMoving(Glide((0, 11000), (0.05, 3500), (0.3, 900)))
            .UnitPeak(), 0, -1);
        y.Add(Sine(0.7, Glide((0, 130 - 50 * size), (0.1, 62 - 14 * size), (0.3, 74), (0.6, 128))).Times(Hit(0.004, 0.35 + 0.35 * size)),
            0.002, -2);
        y.Add(Noise(n, r, (40, -4), (75, 0), (150, 0), (300, -3), (700, -9)).Times(Hit(0.006, 0.35 + 0.4 * size)).UnitPeak(), 0.001, -1);
        y = y.Drive(5);
        // The column of water rises and falls back.
        double up = 0.05 + 0.16 * size;
        var spray = Noise(n, r, (120, -10), (300, -3), (700, 0), (1500, 0), (3000, -1), (6000, -4), (11000, -10))
            .Times(Wander(n, r, 9, 60).Map(v => 1 + 0.7 * v))
            .LowpassMoving(Glide((0, 2500), (up, 9500), (0.9 * size + 0.2, 6000), (s, 2600)))
                .Times(EnvDb(s, (0, -16), (up, -1), (up * 2.4, -4), (0.55 + size, -13), (s, -44)));
        // Water is grains, not hiss: splinters of spray, and drops that trap a bubble, which rings for a moment and rises in pitch.
        var drops = new double[n];
        double When() => up * 0.6 + (s - up - 0.15) * Math.Pow((r.NextDouble() + r.NextDouble()) / 2, 1.7);
        for (int i = 0; i < 2600 * size + 500; i++)
        {
            double at = When(), f = 700 * Math.Pow(2, 3.8 * r.NextDouble()), d = 0.002 + 0.011 * r.NextDouble();
            drops.Add(White(Samples(d * 2), r).Times(Hit(0.0003, d * 1.6)).Bandpass(f, 2.2), at,
                6 - 26 * Math.Sqrt(r.NextDouble()) - 6 * Math.Max(0, at - 0.6));
        }
        for (int i = 0; i < 900 * size + 200; i++)
        {
            double at = When(), f = 380 * Math.Pow(2, 3.3 * Math.Pow(r.NextDouble(), 0.9)), d = 0.010 + 26 / f * r.NextDouble();
            drops.Add(Sine(Math.Min(0.12, d * 2.5), Glide((0, f), (d, f * 1.25))).Times(Hit(0.0007, d * 1.6)), at,
                2 - 22 * Math.Sqrt(r.NextDouble()) - 6 * Math.Max(0, at - 0.6));
        }
        return Sum(y.Gain(-2), spray.Gain(-15), drops.Gain(-10)).In(Space.Outdoors, -20, s);
    }
}
