using static SoundMaker.Dsp;

namespace SoundMaker;

/// <summary>Air that rushes, shakes and bangs: wind round the canopy, buffeting near the stall, the sonic boom, a plane that passes.</summary>
static class Air
{
    const int Loop = 1 << 19;

    public static IEnumerable<Clip> Clips() =>
    [
        new("wind_rush", Kind.Loop, -23, 4, "Air round the own plane; volume and pitch follow the speed", () => [Rush()]),
        new("stall_buffet", Kind.Loop, -20, 4, "Frame shaking near the stall or in hard turns; fade in with the angle of attack",
            () => [Buffet()]),
        new("sonic_boom", Kind.Once, -15, 4, "A plane passes the speed of sound", () => [Boom()]),
        new("jet_flyby", Kind.Once, -13, 4, "A fast plane passes close by (menu, replay, tower view)", () => [FlyBy()]),
    ];

    static double[] Rush()
    {
        int n = Loop;
        var r = new Random(3100);
        var y = new double[n];
        // Each band swells on its own, so that the colour wanders as gusts do.
        foreach (var (hz, db, move) in new[] { (90.0, -9.0, 0.5), (180, -6, 0.5), (350, -3, 0.55), (620, 0, 0.6), (1050, -1, 0.6),
            (1800, -4, 0.6), (3200, -8, 0.6), (5800, -13, 0.5), (10000, -21, 0.4) })
        {
            var swell = Wander(n, r, 0.15, 2.2);
            var flutter = Wander(n, r, 4, 18);
            y.Add(Noise(n, r, (hz / 2.6, -26), (hz / 1.4, -2), (hz, 0), (hz * 1.4, -2), (hz * 2.6, -26)).Times(swell.Map(v => 1 + move * v))
                .Times(flutter.Map(v => 1 + 0.2 * v)), 0, db);
        }
        return y;
    }

    static double[] Buffet()
    {
        int n = Loop;
        var r = new Random(3200);
        // Separated air beats on the frame some ten to fifteen times a second, never evenly.
        var beat = Wander(n, r, 8, 17).Map(v => 0.55 + Math.Max(0, 0.5 + v));
        var swell = Wander(n, r, 0.3, 2);
        var low = Noise(n, r, (28, -6), (45, 0), (80, 0), (140, -3), (260, -9), (500, -15), (1200, -24)).Times(beat).Unit();
        var rattle = Noise(n, r, (300, -20), (700, -4), (1500, 0), (2600, -3), (5000, -12), (9000, -24)).Times(beat.Map(v => v * v * v))
            .Unit();
        var air = Noise(n, r, (150, -12), (400, -2), (900, 0), (2000, -6), (6000, -16)).Times(beat.Map(v => 0.4 + v)).Unit();
        return Sum(low, rattle.Gain(-20), air.Gain(-9)).Times(swell.Map(v => 1 + 0.3 * v)).Unit().Steepen(2.5);
    }

    static double[] Boom()
    {
        const double s = 4.2;
        int n = Samples(s);
        var r = new Random(3300);
        var y = new double[n];
        // Bow shock and tail shock of a fighter arrive a tenth of a second apart.
        foreach (var (at, db) in new[] { (0.01, 0.0), (0.122, -1.5) })
        {
            y.Add(BlastWave(0.0035, 0.00003), at, db);
            y.Add(BlastWave(0.014, 0.0004), at, db - 3);
            y.Add(White(Samples(0.3), r).Times(Hit(0.0003, 0.16)).LowpassMoving(Glide((0, 16000), (0.03, 6000), (0.2, 1200))).Highpass(250)
                .UnitPeak(), at, db - 2);
            y.Add(Noise(Samples(0.5), r, (40, -3), (70, 0), (140, 0), (300, -5), (800, -14)).Times(Hit(0.002, 0.3)).UnitPeak(), at, db - 4);
        }
        var roll = Noise(n, r, (35, -8), (60, -2), (110, 0), (220, -2), (450, -6), (1000, -12), (2500, -22))
            .Times(Wander(n, r, 1.5, 9).Map(v => 1 + 0.9 * v)).Times(EnvDb(s, (0.12, -40), (0.2, -3), (0.6, -9), (1.6, -20), (4.2, -50)));
        return Sum(y.Drive(12), roll.Gain(-17)).In(Space.Outdoors, -14, s);
    }

    static double[] FlyBy()
    {
        int n = 1 << 19;
        var r = new Random(3400);
        var roar = Noise(n, r, (40, -14), (80, -6), (160, -2), (320, 0), (640, 0), (1250, -1), (2500, -3), (5000, -7), (10000, -14),
            (16000, -24)).Times(Wander(n, r, 10, 70).Map(v => 1 + 0.7 * v)).Steepen(4).Unit();
        return Pass(r, roar, [(2250, 0), (2940, -6), (1370, -7), (4500, -12)], -9, 6.5, 2.4, 215, 42);
    }

    /// <summary>
    /// Something that flies past on a straight line: pitch and loudness follow from speed (m/s) and smallest distance (m),
    /// whistles shine forward and the roar backward, far sound has lost its highs.
    /// </summary>
    public static double[] Pass(Random r, double[] roar, (double hz, double db)[] whistles, double whistleDb, double seconds,
        double passesAt, double speed, double near)
    {
        const double sound = 340;
        int n = Samples(seconds);
        double Distance(double t) => Math.Sqrt(Math.Pow((t - passesAt) * speed, 2) + near * near);
        double Doppler(double t) => 1 / (1 + speed / sound * (t - passesAt) * speed / Distance(t));
        double Ahead(double t) => (passesAt - t) * speed / Distance(t);

        var whistle = new double[n];
        foreach (var (hz, db) in whistles)
            whistle.Add(Sine(seconds, t => hz * Doppler(t), Wander(n, r, 0.5, 25).Map(v => 3 * v))
                .Times(Wander(n, r, 0.4, 20).Map(v => 1 + 0.9 * v)), 0, db);
        var forward = whistle.Times(t => Math.Pow(Math.Max(0, 0.55 + 0.45 * Ahead(t)), 2) * near / Distance(t));
        var behind = roar.Speed(t => 0.75 * Doppler(t), seconds)
            .Times(t => (0.42 + 0.58 / (1 + Math.Exp(5 * (Ahead(t) + 0.1)))) * Math.Pow(near / Distance(t), 0.85));
        var mix = Sum(behind, forward.Gain(whistleDb))
            .LowpassMoving(t => Math.Clamp(17000 * Math.Pow(near / Distance(t), 0.7), 1400, 17000));

        // The ground gives the sound back a little later; the sweeping comb is what makes a pass sound real.
        var ground = new double[n];
        for (int i = 0; i < n; i++)
        {
            double d = Distance(i / (double)Rate), from = i - (Math.Sqrt(d * d + 4 * 1.7 * near * 0.7) - d) / sound * Rate;
            int k = (int)from;
            if (k > 0)
                ground[i] = mix[k] + (mix[k + 1 < n ? k + 1 : k] - mix[k]) * (from - k);
        }
        return Sum(mix, ground.Lowpass(5000).Gain(-3.5)).In(Space.Outdoors, -12, seconds)
            .Times(EnvDb(seconds, (0, -30), (0.1 * seconds, 0), (0.8 * seconds, 0), (seconds, -30)));
    }
}
