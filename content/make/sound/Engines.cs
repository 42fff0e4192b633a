using static SoundMaker.Dsp;

namespace SoundMaker;

/// <summary>
/// The jet engine. Outside one hears the exhaust: broad noise, torn by shocks when the afterburner is lit,
/// and over it the whistle of compressor and turbine blades. Under the canopy the frame carries the lows,
/// the whistle is muffled, and air conditioning and instruments hiss along.
/// The blade tone of cruise lies 1.45 times above idle and that of the afterburner 1.72 times: a game that
/// plays each loop at (wanted tone / own tone) hears one engine while it fades between the loops.
/// </summary>
static class Engines
{
    const int Loop = 1 << 19; // 11.9 s; a power of two keeps shaped noise seamless
    const double IdleTone = 1780;

    public static IEnumerable<Clip> Clips() =>
    [
        new("engine_outside_idle", Kind.Loop, -23, 4, "Other planes and outside view, throttle near idle", () => [Outside(0)]),
        new("engine_outside_cruise", Kind.Loop, -19, 4, "The same, cruise power", () => [Outside(1)]),
        new("engine_outside_afterburner", Kind.Loop, -15, 4, "The same, afterburner lit", () => [Outside(2)]),
        new("engine_own", Kind.Loop, -25, 4, "The player's plane, at pitches from 0.8 (braking) to 2.7 (speeding up)", () => [Own()]),
        new("engine_cockpit_idle", Kind.Loop, -27, 4, "Cockpit view, throttle near idle", () => [Inside(0)]),
        new("engine_cockpit_cruise", Kind.Loop, -24, 4, "The same, cruise power", () => [Inside(1)]),
        new("engine_cockpit_afterburner", Kind.Loop, -20, 4, "The same, afterburner lit", () => [Inside(2)]),
        new("afterburner_ignite", Kind.Once, -14, 4, "Once, when the afterburner lights (outside and cockpit)", () => [Ignite()]),
        new("engine_spool_up", Kind.Once, -20, 4, "Engine start on the ground or in the hangar", () => [SpoolUp()]),
    ];

    static double Tone(int power) => IdleTone * (power == 0 ? 1 : power == 1 ? 1.45 : 1.72);

    /// <summary>Blade and shaft tones. None is a pure sine: turbulence lets each one waver in pitch and strength.</summary>
    static double[] Turbine(int n, Random r, double bladeHz, double muffled)
    {
        var y = new double[n];
        double shaft = bladeHz / 23;
        void Whistle(double hz, double db, double purity)
        {
            if (hz > 15000)
                return;
            var phase = Wander(n, r, 0.3, 9);
            var strength = Wander(n, r, 0.2, 6);
            var haze = Wander(n, r, 1, 0.006 * hz + 8);
            var haze2 = Wander(n, r, 1, 0.006 * hz + 8);
            var sine = LoopTone(n, hz, phase, 2.2, 6.28 * r.NextDouble());
            var cosine = LoopTone(n, hz, phase, 2.2, 6.28 * r.NextDouble());
            double g = Db(db - muffled * Math.Log2(Math.Max(1, hz / 300)));
            for (int i = 0; i < n; i++)
                y[i] += g * (purity * sine[i] * (1 + 0.7 * strength[i]) + (1 - purity) * 1.6 * (sine[i] * haze[i] + cosine[i] * haze2[i]));
        }
        Whistle(bladeHz, 0, 0.75);
        Whistle(bladeHz * 1.304, -5, 0.45);
        Whistle(bladeHz * 0.609, -8, 0.4);
        Whistle(bladeHz * 2, -11, 0.4);
        Whistle(bladeHz * 2.609, -16, 0.3);
        Whistle(bladeHz * 3.04, -20, 0.3);
        Whistle(bladeHz - shaft, -13, 0.5);
        Whistle(bladeHz + shaft, -15, 0.5);
        for (int k = 1; k <= 9; k++)
            Whistle(shaft * k, -17 - 6 * r.NextDouble(), 0.7); // the buzz of the turning shaft
        return y;
    }

    static double[] Outside(int power)
    {
        int n = Loop;
        var r = new Random(2100 + power);
        (double, double)[] exhaust = power switch
        {
            0 => [(30, -16), (60, -9), (120, -5), (250, -4), (500, -5), (1000, -6), (2000, -7), (4000, -9), (7000, -14), (12000, -24)],
            1 => [(30, -12), (60, -5), (120, -2), (250, -2), (500, -3), (1000, -5), (2000, -8), (4000, -13), (7000, -20), (12000, -30)],
            _ => [(30, -6), (60, -1), (120, 0), (250, -1), (500, -3), (1000, -6), (2000, -9), (4000, -14), (7000, -20), (12000, -29)],
        };
        // Turbulence is not even: it surges slowly and tears quickly.
        var surge = Wander(n, r, 0.2, 3);
        var tear = Wander(n, r, 12, 90);
        double tearing = power switch
        {
            0 => 0.25,
            1 => 0.5,
            _ => 0.8
        };
        var roar = Noise(n, r, exhaust);
        for (int i = 0; i < n; i++)
            roar[i] *= (1 + 0.3 * surge[i]) * (1 + tearing * tear[i]);
        roar = roar.Steepen(power switch
        {
            0 => 0,
            1 => 2.2,
            _ => 5.5
        }).Unit();

        if (power == 2)
        {
            // Crackle: separate shocks riding on the roar, in irregular volleys.
            var crackle = new double[n];
            var volley = Wander(n, r, 0.7, 7);
            for (int i = 0; i < 5200; i++)
            {
                double at = r.NextDouble() * n / Rate,
                    strong = Math.Pow(r.NextDouble(), 2.5) * Math.Max(0, 0.45 + volley[(int)(at * Rate) % n]);
                crackle.AddWrapped(BlastWave(0.0006 + 0.0016 * r.NextDouble(), 0.00004), at, 20 * Math.Log10(strong + 1e-4));
            }
            roar = Sum(roar, crackle.Unit().Gain(-9)).Unit();
        }
        roar = roar.Map(v => 3.2 * Math.Tanh(v / 3.2)); // a plane that near overloads the air as it does a microphone
        var whistle = Turbine(n, r, Tone(power), 0).Unit();
        var intake = Noise(n, r, (500, -30), (1500, -8), (3000, 0), (6000, -2), (10000, -8), (15000, -20))
            .Times(Wander(n, r, 0.3, 5).Map(v => 1 + 0.35 * v));
        return Sum(roar, whistle.Gain(power switch
        {
            0 => -1.5,
            1 => -5.5,
            _ => -12.5
        }), intake.Gain(power switch
        {
            0 => -8,
            1 => -14,
            _ => -19
        }));
    }

    /// <summary>Deep and without treble, so that at its highest pitch it has the afterburner's tone and does not shriek.</summary>
    static double[] Own()
    {
        const double highestPitch = 2.5;
        var r = new Random(2150);
        var roar = Noise(Loop, r, (25, -9), (50, -3), (100, -1), (200, -2), (400, -4), (800, -7), (1600, -11), (3200, -17), (6000, -28), (9000, -60))
            .Times(Wander(Loop, r, 0.2, 2).Map(v => 1 + 0.3 * v))
            .Times(Wander(Loop, r, 8, 50).Map(v => 1 + 0.5 * v));
        var whistle = Turbine(Loop, r, Tone(2) / highestPitch, 1.5);
        return Sum(roar.Unit(), whistle.Unit().Gain(-9));
    }

    static double[] Inside(int power)
    {
        int n = Loop;
        var r = new Random(2200 + power);
        // What the frame passes on, with the resonances of floor, seat and canopy.
        (double, double)[] frame = power switch
        {
            0 => [(35, -14), (60, -7), (95, -2), (130, -5), (190, -3), (260, -8), (400, -10), (700, -15), (1200, -19), (2500, -25),
                (5000, -34), (10000, -46)],
            1 => [(35, -10), (60, -4), (95, 0), (130, -3), (190, -2), (260, -6), (400, -8), (700, -13), (1200, -18), (2500, -24),
                (5000, -33), (10000, -45)],
            _ => [(30, -5), (55, 0), (80, 1), (120, -2), (190, -1), (260, -5), (400, -7), (700, -12), (1200, -17), (2500, -23),
                (5000, -32), (10000, -44)],
        };
        var shake = Wander(n, r, 6, 24);
        var surge = Wander(n, r, 0.2, 2.5);
        double shaking = power switch
        {
            0 => 0.15,
            1 => 0.25,
            _ => 0.7
        };
        var body = Noise(n, r, frame);
        for (int i = 0; i < n; i++)
            body[i] *= (1 + shaking * shake[i]) * (1 + 0.25 * surge[i]);
        if (power == 2)
            body = body.Steepen(7).Unit();
        var whistle = Turbine(n, r, Tone(power), 3.2).Unit();
        var air = Noise(n, r, (200, -22), (500, -10), (1200, -3), (2500, 0), (5000, -3), (9000, -10), (14000, -22))
            .Times(Wander(n, r, 0.1, 1.5).Map(v => 1 + 0.15 * v));
        var instruments = Sum(LoopTone(n, 400, Wander(n, r, 0.1, 1), 0.5), LoopTone(n, 800).Gain(-7), LoopTone(n, 1200).Gain(-12),
            LoopTone(n, 2000).Gain(-20));
        return Sum(body, whistle.Gain(power switch
        {
            0 => -5,
            1 => -6,
            _ => -10
        }), air.Gain(power switch
        {
            0 => -10,
            1 => -12,
            _ => -15
        }), instruments.Gain(power switch
        {
            0 => -27,
            1 => -31,
            _ => -37
        }));
    }

    static double[] Ignite()
    {
        var r = new Random(2300);
        const double s = 2.6;
        int n = Samples(s);
        // Fuel lights with a thud, the flame settles, and the noise falls back to where the loop takes over.
        var thud = Sine(s, Glide((0, 95), (0.12, 52), (0.6, 38))).Times(Hit(0.004, 0.7)).Drive(9);
        var flame = Noise(n, r, (30, -9), (60, -4), (150, -1), (400, 0), (1000, -2), (3000, -5), (8000, -10))
            .Times(Wander(n, r, 10, 70).Map(v => 1 + 0.8 * v)).Steepen(6)
            .LowpassMoving(Glide((0, 1200), (0.06, 9000), (0.5, 3500), (2.6, 1500)))
                .Times(EnvDb(s, (0, -40), (0.05, -2), (0.16, 0), (0.5, -5), (1.2, -11), (2.2, -24), (2.6, -45)));
        return Sum(thud.Gain(-6), flame.Gain(-3)).Drive(4).In(Space.Outdoors, -12, 3.2);
    }

    static double[] SpoolUp()
    {
        const double s = 8.5;
        int n = Samples(s);
        var r = new Random(2400);
        // One second of turbine at idle pitch would repeat; a long loop played ever faster does not.
        var turbine = Turbine(1 << 19, r, IdleTone, 0).Unit();
        var rise = Glide((0, 0.05), (1.2, 0.16), (3.5, 0.48), (6, 0.86), (8.5, 1));
        var whistle = turbine.Speed(rise, s).Times(EnvDb(s, (0, -45), (0.8, -22), (3, -9), (6, -3), (8.5, -3)));
        var air = Noise(n, r, (60, -10), (150, -3), (500, -3), (1500, -2), (4000, -4), (9000, -12))
            .LowpassMoving(Glide((0, 150), (2, 500), (5, 3000), (8.5, 9000)))
            .Times(EnvDb(s, (0, -50), (1.5, -24), (3.2, -14), (6.5, -3), (8.5, 0)));
        var light = Noise(n, r, (30, -6), (70, 0), (150, -2), (400, -9), (1200, -18))
            .Times(EnvDb(s, (2.9, -60), (3.05, -9), (3.6, -13), (6, -8), (8.5, -6)));
        return Sum(whistle, air.Gain(-3), light).In(Space.Outdoors, -16, s).Times(EnvDb(s, (0, 0), (7, 0), (8.5, -20)));
    }
}
