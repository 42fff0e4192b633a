using static SoundMaker.Dsp;

namespace SoundMaker;

/// <summary>
/// The jet engine: the broad noise of the exhaust, torn by shocks when the afterburner is lit, and over it the whistle of
/// compressor and turbine blades.
/// </summary>
static class Engines
{
    const int Loop = 1 << 19; // 11.9 s; a power of two keeps shaped noise seamless
    const double CruiseTone = 2581, AfterburnerTone = 3061.6; // of the blades, in Hz

    public static IEnumerable<Clip> Clips() =>
    [
        new("engine_outside_cruise", Kind.Loop, -19, 4, "Other planes, cruise power", () => [Outside(isLit: false)]),
        new("engine_outside_afterburner", Kind.Loop, -15, 4, "The same, afterburner lit", () => [Outside(isLit: true)]),
        new("engine_own", Kind.Loop, -25, 4, "The player's plane, at pitches from 0.8 (braking) to 2.7 (speeding up)", () => [Own()]),
        new("afterburner_ignite", Kind.Once, -14, 4, "Once, when the afterburner lights (outside and cockpit)", () => [Ignite()]),
    ];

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

    static double[] Outside(bool isLit)
    {
        int n = Loop;
        var r = new Random(isLit ? 2102 : 2101);
        (double, double)[] exhaust = isLit
            ? [(30, -6), (60, -1), (120, 0), (250, -1), (500, -3), (1000, -6), (2000, -9), (4000, -14), (7000, -20), (12000, -29)]
            : [(30, -12), (60, -5), (120, -2), (250, -2), (500, -3), (1000, -5), (2000, -8), (4000, -13), (7000, -20), (12000, -30)];
        // Turbulence is not even: it surges slowly and tears quickly.
        var surge = Wander(n, r, 0.2, 3);
        var tear = Wander(n, r, 12, 90);
        double tearing = isLit ? 0.8 : 0.5;
        var roar = Noise(n, r, exhaust);
        for (int i = 0; i < n; i++)
            roar[i] *= (1 + 0.3 * surge[i]) * (1 + tearing * tear[i]);
        roar = roar.Steepen(isLit ? 5.5 : 2.2).Unit();

        if (isLit)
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
        var whistle = Turbine(n, r, isLit ? AfterburnerTone : CruiseTone, 0).Unit();
        var intake = Noise(n, r, (500, -30), (1500, -8), (3000, 0), (6000, -2), (10000, -8), (15000, -20))
            .Times(Wander(n, r, 0.3, 5).Map(v => 1 + 0.35 * v));
        return Sum(roar, whistle.Gain(isLit ? -12.5 : -5.5), intake.Gain(isLit ? -19 : -14));
    }

    /// <summary>Deep and without treble, so that at its highest pitch it has the afterburner's tone and does not shriek.</summary>
    static double[] Own()
    {
        const double highestPitch = 2.5;
        var r = new Random(2150);
        var roar = Noise(Loop, r, (25, -9), (50, -3), (100, -1), (200, -2), (400, -4), (800, -7), (1600, -11), (3200, -17), (6000, -28), (9000, -60))
            .Times(Wander(Loop, r, 0.2, 2).Map(v => 1 + 0.3 * v))
            .Times(Wander(Loop, r, 8, 50).Map(v => 1 + 0.5 * v));
        var whistle = Turbine(Loop, r, AfterburnerTone / highestPitch, 1.5);
        return Sum(roar.Unit(), whistle.Unit().Gain(-9));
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
}
