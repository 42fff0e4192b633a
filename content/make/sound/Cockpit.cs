using static SoundMaker.Dsp;

namespace SoundMaker;

/// <summary>Tones and warnings as they come from the small loudspeaker in the helmet, and the noise of flaps and wheels.</summary>
static class Cockpit
{
    public static IEnumerable<Clip> Clips() =>
    [
        new("lock_locked", Kind.Loop, -23, 6, "Seeker holds the target: high steady tone", () => [Locked()]),
        new("missile_warning", Kind.Once, -18, 6, "A missile comes: play again every 0.6 s when far down to every 0.15 s when near",
            () => [MissileWarning()]),
        new("flaps_move", Kind.Once, -26, 4, "Flaps or air brake move", () => [Flaps()]),
        new("runway_roll", Kind.Loop, -22, 4, "Wheels on the runway; volume and pitch follow the speed", () => [Roll()]),
        new("touchdown", Kind.Once, -17, 4, "Wheels meet the runway", () => [Touchdown()]),
    ];

    /// <summary>A small driver, slightly overloaded, in a small padded space; seamless for loops.</summary>
    public static double[] Speaker(double[] x, bool loop)
    {
        double[] Colour(double[] v) => v.Highpass(330).Highpass(250).Lowpass(4600).Bell(1750, 1.1, 4).Bell(3100, 1.6, 3);
        x = x.UnitPeak().Drive(4);
        if (!loop)
            return Colour(x).In(Space.Cockpit, -13);
        return Colour([.. x, .. x, .. x])[(2 * x.Length)..].LoopIn(Space.Cockpit, -13);
    }

    /// <summary>A voice with overtones that fall by <paramref name="slope"/> dB an octave; whole periods fit into a loop.</summary>
    static double[] Reed(double seconds, double hz, double slope)
    {
        int n = Samples(seconds);
        var y = new double[n];
        for (int k = 1; k * hz < 7000; k++)
            y.Add(LoopTone(n, hz * k, phase: k * k), 0, -slope * Math.Log2(k));
        return y;
    }

    static double[] Edge(double seconds, double on, double from = 0, double soft = 0.006)
    {
        int n = Samples(seconds);
        var y = new double[n];
        for (int i = 0; i < n; i++)
        {
            double t = i / (double)Rate - from;
            y[i] = t < 0 || t > on ? 0 : Math.Min(1, Math.Min(t, on - t) / soft) is var u ? u * u * (3 - 2 * u) : 0;
        }
        return y;
    }

    static double[] Hiss(int n, Random r)
    {
        // Any length may loop: the last tenth of a second is blended into what came before the start.
        int fade = Rate / 10;
        var w = Noise(n + fade, r, (400, -10), (1000, -2), (2500, 0), (4500, -6));
        var y = w[fade..];
        for (int i = 0; i < fade; i++)
        {
            double u = i / (double)fade;
            y[n - fade + i] = y[n - fade + i] * Math.Sqrt(1 - u) + w[i] * Math.Sqrt(u);
        }
        return y;
    }

    static double[] Locked()
    {
        const double s = 1.0;
        int n = Samples(s);
        var r = new Random(6200);
        var tone = Sum(Reed(s, 1480, 9), Reed(s, 1487, 9).Gain(-4), Reed(s, 740, 8).Gain(-9))
            .Times(LoopTone(n, 24).Map(v => 0.82 + 0.18 * v));
        return Speaker(Sum(tone.Unit(), Hiss(n, r).Gain(-24)), true);
    }

    static double[] MissileWarning()
    {
        var y = new double[Samples(0.2)];
        y.Add(Reed(0.08, 1245, 6).Times(Edge(0.08, 0.062, 0, 0.003)));
        y.Add(Reed(0.08, 1865, 6).Times(Edge(0.08, 0.066, 0, 0.003)), 0.064);
        return Speaker(y, false);
    }

    /// <summary>Motor with gears: a few locked tones that follow the speed, brush noise, and the load that makes it labour.</summary>
    static double[] Motor(double seconds, Random r, Func<double, double> hz, (double factor, double db)[] tones, double noiseDb)
    {
        int n = Samples(seconds);
        var y = new double[n];
        var load = Wander(n, r, 0.8, 7);
        foreach (var (factor, db) in tones)
            y.Add(Sine(seconds, t => hz(t) * factor, load.Map(v => 1.4 * v * Math.Sqrt(factor)), 6.28 * r.NextDouble())
                .Times(Wander(n, r, 2, 40).Map(v => 1 + 0.8 * v)), 0, db);
        var brush = Noise(n, r, (250, -12), (700, -3), (1800, 0), (4000, -3), (8000, -12))
            .Times(Sine(seconds, t => hz(t) * 0.5).Map(v => 1 + 0.4 * v));
        return Sum(y, brush.Gain(noiseDb)).Times(load.Map(v => 1 + 0.25 * v));
    }

    static double[] Flaps()
    {
        const double s = 1.9;
        var r = new Random(6600);
        var y = new double[Samples(s)];
        y.Add(Struck(0.15, r, 420, 10, 0.06), 0, -9);
        y.Add(Motor(s, r, Glide((0, 60), (0.18, 208), (1.3, 214), (1.5, 70)),
            [(1, -2), (2, -6), (3, -9), (6, 0), (6.1, -6), (12, -9), (24, -13)], -6)
            .Times(EnvDb(s, (0, -50), (0.15, 0), (1.3, 0), (1.52, -50))), 0.02, -14);
        y.Add(Struck(0.3, r, 260, 12, 0.11), 1.42, -4);
        return y.Lowpass(7500).In(Space.Cockpit, -9, s);
    }

    static double[] Roll()
    {
        int n = 1 << 18;
        var r = new Random(6700);
        var y = new double[n];
        var rumble = Noise(n, r, (30, -6), (50, 0), (90, 0), (160, -3), (320, -8), (700, -14), (1600, -19), (4000, -28))
            .Times(Wander(n, r, 3, 22).Map(v => 1 + 0.6 * v));
        // Joints between the slabs: main wheels, then the nose wheel's softer one.
        for (int k = 0; k < 20; k++)
        {
            double at = k * (n / (double)Rate) / 20 + 0.004 * r.NextDouble();
            y.AddWrapped(Noise(Samples(0.16), r, (45, 0), (90, 0), (200, -3), (600, -10), (1500, -18)).Times(Hit(0.003, 0.12)).UnitPeak(),
                at, -2 * r.NextDouble());
            y.AddWrapped(Noise(Samples(0.12), r, (60, 0), (130, 0), (300, -4), (900, -12)).Times(Hit(0.003, 0.08)).UnitPeak(), at + 0.11,
                -7 - 2 * r.NextDouble());
        }
        return Sum(rumble, y.Unit().Gain(-6)).LoopIn(Space.Cockpit, -10);
    }

    static double[] Touchdown()
    {
        const double s = 1.6;
        int n = Samples(s);
        var r = new Random(6800);
        var y = new double[n];
        foreach (var (at, db) in new[] { (0.0, 0.0), (0.085, -2.0), (0.62, -7) }) // left, right, later the nose
        {
            // Rubber grips and lets go hundreds of times a second while the wheel gathers speed.
            var squeal = Sum(Synth.Saw(0.24, Glide((0, 640), (0.05, 930), (0.22, 1120)), 0.1),
                Synth.Saw(0.24, Glide((0, 655), (0.05, 960), (0.22, 1165)), 0.6)).Bandpass(1500, 0.7)
                .Times(Wander(Samples(0.24), r, 20, 200).Map(v => 1 + 1.4 * v)).Times(Hit(0.006, 0.2)).UnitPeak();
            y.Add(squeal, at, db - 5);
            y.Add(Noise(Samples(0.3), r, (500, -8), (1200, 0), (3000, -2), (7000, -10)).Times(Hit(0.004, 0.2)).UnitPeak(), at, db - 6);
            y.Add(Noise(Samples(0.5), r, (35, -3), (60, 0), (110, -1), (250, -8), (700, -16)).Times(Hit(0.006, 0.4)).UnitPeak(), at, db);
            y.Add(Struck(0.3, r, 170, 14, 0.12, 1.4), at + 0.01, db - 9);
        }
        return y.Drive(4).In(Space.Cockpit, -10, s);
    }
}
