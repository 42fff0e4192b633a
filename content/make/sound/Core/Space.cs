using static SoundMaker.Dsp;

namespace SoundMaker;

/// <summary>Responses of places, made of decaying noise per frequency band and a few clear early echoes.</summary>
static class Space
{
    /// <summary>
    /// A place: for each band (centre Hz) the time in which its echo falls by 60 dB and its level. The first
    /// echoes are (seconds, dB). The direct sound is not part of it, and its energy is 1.
    /// </summary>
    public static double[] Place(int seed, double seconds, double startsAfter, (double hz, double t60, double db)[] bands,
        (double at, double db)[] echoes)
    {
        var r = new Random(seed);
        int n = Samples(seconds);
        var y = new double[n];
        foreach (var (hz, t60, db) in bands)
        {
            var band = Noise(n, r, (hz * 0.5, -24), (hz * 0.75, -2), (hz, 0), (hz * 1.4, -2), (hz * 2, -24));
            int s = Samples(startsAfter);
            for (int i = s; i < n; i++)
            {
                double t = (i - s) / (double)Rate;
                y[i] += band[i] * Db(db) * Math.Exp(-6.9078 * t / t60) * (1 - Math.Exp(-t / 0.015));
            }
        }
        y = y.Map(v => v * 0.012);
        foreach (var (at, db) in echoes)
        {
            // An echo from a rough surface is smeared over a few milliseconds and has lost its highs.
            var smear = White(Samples(0.012), r).Times(Hit(0.001, 0.02)).Lowpass(Math.Max(900, 5000 - 9000 * at)).Unit().Map(v => v * 0.08);
            smear[0] += 0.6;
            y.Add(smear.Lowpass(Math.Max(1200, 7000 - 12000 * at)), at, db);
        }
        double energy = Math.Sqrt(y.Sum(v => v * v));
        return y.Map(v => v / energy);
    }

    /// <summary>Open land seen from the air or an airfield: no room, but a long dull roll from ground and hills.</summary>
    public static readonly double[] Outdoors = Place(11, 3.2, 0.03,
        [(60, 1.7, -9), (125, 1.9, -4), (250, 1.9, -1), (500, 1.6, -1), (1000, 1.2, -3), (2000, 0.8, -6), (4000, 0.45, -10),
            (8000, 0.25, -16)],
        [(0.011, -5), (0.047, -13), (0.113, -14), (0.187, -16), (0.31, -18), (0.46, -21)]);

    /// <summary>The small padded space under a canopy.</summary>
    public static readonly double[] Cockpit = Place(12, 0.25, 0.001,
        [(180, 0.16, 0), (400, 0.13, 0), (900, 0.10, -1), (2000, 0.08, -2), (4500, 0.06, -4), (9000, 0.04, -8)],
        [(0.0016, -7), (0.0029, -9), (0.0047, -11), (0.0071, -14)]);

    /// <summary>A large steel hangar: left or right ear by seed.</summary>
    public static double[] Hall(int seed, double t60, double seconds) => Place(seed, seconds, 0.018,
        [(80, t60 * 1.0, -4), (160, t60 * 1.1, -1), (320, t60 * 1.1, 0), (640, t60, 0), (1250, t60 * 0.9, -1), (2500, t60 * 0.7, -3),
            (5000, t60 * 0.45, -6), (10000, t60 * 0.25, -11)],
        [(0.013 + 0.0013 * (seed % 7), -14), (0.023 + 0.0011 * (seed % 5), -15), (0.037 + 0.0017 * (seed % 3), -17), (0.052, -20)]);

    /// <summary>The same for a loop: the echo that outlives the end goes on at the start.</summary>
    public static double[] LoopIn(this double[] x, double[] place, double wetDb)
    {
        var y = (double[])x.Clone();
        y.AddWrapped(x.Convolve(place), 0, wetDb);
        return y;
    }

    /// <summary>The dry sound with the echo of a place mixed under it (dB against the dry sound).</summary>
    public static double[] In(this double[] x, double[] place, double wetDb, double keepSeconds = 99)
    {
        var y = x.Convolve(place).Gain(wetDb);
        for (int i = 0; i < x.Length; i++)
            y[i] += x[i];
        int keep = Samples(keepSeconds);
        return y.Length > keep ? y[..keep] : y;
    }
}
