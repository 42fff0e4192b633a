using static SoundMaker.Dsp;

namespace SoundMaker;

/// <summary>Tones and warnings as they come from the small loudspeaker in the helmet, and the machinery of gear and flaps.</summary>
static class Cockpit
{
    public static IEnumerable<Clip> Clips() =>
    [
        new("lock_search", Kind.Loop, -25, 6, "Seeker looks for the target: low growl in pulses", () => [Searching()], Anchored: true),
        new("lock_locked", Kind.Loop, -23, 6, "Seeker holds the target: high steady tone", () => [Locked()]),
        new("radar_warning", Kind.Once, -23, 5, "An enemy begins to aim at the own plane", () => [RadarWarning()]),
        new("missile_warning", Kind.Once, -18, 6, "A missile comes: play again every 0.6 s when far down to every 0.15 s when near",
            () => [MissileWarning()]),
        new("stall_warning", Kind.Loop, -21, 6, "Too slow or angle of attack too high", () => [StallHorn()], Anchored: true),
        new("altitude_warning", Kind.Loop, -20, 6, "Ground too close: pull up", () => [PullUp()], Anchored: true),
        new("gear_move", Kind.Once, -22, 4, "Landing gear goes out or in", () => [Gear()]),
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
    static double[] Reed(double seconds, double hz, double slope, double[]? jitter = null)
    {
        int n = Samples(seconds);
        var y = new double[n];
        for (int k = 1; k * hz < 7000; k++)
            y.Add(LoopTone(n, hz * k, jitter?.Map(v => v * k), 1, k * k), 0, -slope * Math.Log2(k));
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

    static double[] Searching()
    {
        const double s = 1.2;
        int n = Samples(s);
        var r = new Random(6100);
        // The growl of a seeker: a rough buzz, cut by the turning sensor some thirty times a second, with a hiss that never quite dies.
        var buzz = Reed(s, 430, 4).Times(LoopTone(n, 30).Map(v => 0.55 + 0.45 * v));
        var hiss = Hiss(n, r);
        var pulse = new double[n];
        foreach (double at in new[] { 0.01, 0.61 })
            pulse.Add(Edge(s, 0.24, at, 0.02));
        return Speaker(Sum(buzz.Unit().Times(pulse.Map(v => 0.13 + v)), hiss.Gain(-17).Times(pulse.Map(v => 0.6 + v))), true);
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

    static double[] RadarWarning()
    {
        var y = new double[Samples(0.6)];
        foreach (var (at, hz, on) in new[] { (0.0, 880.0, 0.07), (0.11, 880, 0.07), (0.22, 1175, 0.16) })
            y.Add(Reed(0.25, hz, 8).Times(Edge(0.25, on, 0, 0.004)), at);
        return Speaker(y, false);
    }

    static double[] MissileWarning()
    {
        var y = new double[Samples(0.2)];
        y.Add(Reed(0.08, 1245, 6).Times(Edge(0.08, 0.062, 0, 0.003)));
        y.Add(Reed(0.08, 1865, 6).Times(Edge(0.08, 0.066, 0, 0.003)), 0.064);
        return Speaker(y, false);
    }

    static double[] StallHorn()
    {
        const double s = 1.0;
        int n = Samples(s);
        var r = new Random(6300);
        var horn = Sum(Reed(s, 392, 4, null), Reed(s, 494, 4).Gain(-2));
        var beat = new double[n];
        for (int k = 0; k < 4; k++)
            beat.Add(Edge(s, 0.17, k * 0.25 + 0.01, 0.012));
        return Speaker(horn.Unit().Times(beat.Map(v => 0.05 + v)), true);
    }

    static double[] PullUp()
    {
        const double s = 1.3;
        int n = Samples(s);
        var y = new double[n];
        foreach (double at in new[] { 0.02, 0.52 })
        {
            var whoop = new double[Samples(0.42)];
            for (int k = 1; k <= 8; k++)
                whoop.Add(Sine(0.42, Glide((0, 390 * k), (0.12, 520 * k), (0.4, 1150.0 * k)))
                    .Times(t => 390 * k * (1 + 5 * t) < 6500 ? 1 : 0.2), 0, -5 * Math.Log2(k));
            y.Add(whoop.Times(Edge(0.42, 0.41, 0, 0.02)), at);
        }
        return Speaker(y, true);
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

    static double[] Gear()
    {
        const double s = 3.6;
        int n = Samples(s);
        var r = new Random(6500);
        var y = new double[n];
        y.Add(Struck(0.4, r, 150, 14, 0.16, 1.45), 0, -2);
        y.Add(Sine(0.2, Glide((0, 110), (0.15, 60))).Times(Hit(0.002, 0.16)), 0, -3); // the doors unlock
        var pump = Motor(s, r, Glide((0.08, 40), (0.3, 148), (1.4, 156), (2.5, 139), (2.75, 60)),
            [(1, 0), (2, -3), (3, -9), (5, -8), (7, -12), (8, -6), (11, -9), (16, -12), (23, -16)], -9)
            .Times(EnvDb(s, (0.07, -40), (0.25, -3), (0.5, 0), (2.45, 0), (2.62, -14), (2.9, -60)));
        y.Add(pump, 0, -11);
        var wind = Noise(n, r, (60, -5), (120, 0), (300, -1), (700, -5), (1800, -11), (5000, -20))
            .Times(Wander(n, r, 5, 16).Map(v => 1 + 0.7 * v)).Times(EnvDb(s, (0.1, -40), (0.7, -6), (1.8, 0), (2.6, -2), (3.6, -36)));
        y.Add(wind, 0, -24);
        foreach (var (at, low, db) in new[] { (2.38, 128.0, -3.0), (2.55, 104, 0), (2.66, 112, -2) }) // three legs lock
        {
            y.Add(Struck(0.5, r, low, 15, 0.2, 1.42), at, db);
            y.Add(Sine(0.25, Glide((0, 95), (0.2, 52))).Times(Hit(0.002, 0.2)), at, db - 1);
        }
        return y.Lowpass(6500).In(Space.Cockpit, -9, s);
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
