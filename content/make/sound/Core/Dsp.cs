using System.Numerics;

namespace SoundMaker;

/// <summary>
/// The tool box of all sound families. A signal is a plain double[] at 44.1 kHz; every operation returns
/// a new signal, so that recipes read from top to bottom like a mixer's channel strip.
/// </summary>
static class Dsp
{
    public const int Rate = 44100;
    public static int Samples(double seconds) => (int)Math.Round(seconds * Rate);
    public static double Db(double db) => Math.Pow(10, db / 20);

    // ---------- level, mixing ----------

    public static double[] Gain(this double[] x, double db)
    {
        double g = Db(db);
        return x.Map(v => v * g);
    }
    public static double[] Map(this double[] x, Func<double, double> f)
    {
        var y = new double[x.Length];
        for (int i = 0; i < y.Length; i++)
            y[i] = f(x[i]);
        return y;
    }
    public static double[] Times(this double[] x, double[] e)
    {
        var y = new double[x.Length];
        for (int i = 0; i < y.Length; i++)
            y[i] = x[i] * (i < e.Length ? e[i] : 0);
        return y;
    }
    public static double[] Times(this double[] x, Func<double, double> envelopeOfSeconds)
    {
        var y = new double[x.Length];
        for (int i = 0; i < y.Length; i++)
            y[i] = x[i] * envelopeOfSeconds(i / (double)Rate);
        return y;
    }

    public static double Rms(this double[] x)
    {
        double s = 0;
        foreach (var v in x)
            s += v * v;
        return Math.Sqrt(s / Math.Max(1, x.Length));
    }
    public static double Peak(this double[] x)
    {
        double m = 0;
        foreach (var v in x)
            m = Math.Max(m, Math.Abs(v));
        return m;
    }
    /// <summary>Scales to an RMS of 1 (0 dB), the common footing on which layers are balanced.</summary>
    public static double[] Unit(this double[] x)
    {
        double r = x.Rms();
        return r < 1e-12 ? x : x.Map(v => v / r);
    }
    public static double[] UnitPeak(this double[] x)
    {
        double r = x.Peak();
        return r < 1e-12 ? x : x.Map(v => v / r);
    }

    /// <summary>Adds <paramref name="part"/> into <paramref name="bus"/>; what would run over the end is cut.</summary>
    public static void Add(this double[] bus, double[] part, double atSeconds = 0, double db = 0)
    {
        int at = Samples(atSeconds);
        double g = Db(db);
        for (int i = Math.Max(0, -at); i < part.Length && at + i < bus.Length; i++)
            bus[at + i] += part[i] * g;
    }

    /// <summary>Adds a part into a loop: what runs over the end goes on at the start, so the seam stays unheard.</summary>
    public static void AddWrapped(this double[] loop, double[] part, double atSeconds = 0, double db = 0)
    {
        int n = loop.Length, at = ((Samples(atSeconds) % n) + n) % n;
        double g = Db(db);
        for (int i = 0, j = at; i < part.Length; i++)
        {
            loop[j] += part[i] * g;
            if (++j == n)
                j = 0;
        }
    }

    public static double[] Sum(params double[][] parts)
    {
        var y = new double[parts.Max(p => p.Length)];
        foreach (var p in parts)
            for (int i = 0; i < p.Length; i++)
                y[i] += p[i];
        return y;
    }

    // ---------- envelopes ----------

    /// <summary>Straight lines in decibels between (seconds, dB) points; silence before the first, the last value after the last.</summary>
    public static double[] EnvDb(double seconds, params (double t, double db)[] p)
    {
        var y = new double[Samples(seconds)];
        for (int i = 0, k = 0; i < y.Length; i++)
        {
            double t = i / (double)Rate;
            if (t < p[0].t)
                continue;
            while (k + 1 < p.Length && p[k + 1].t <= t)
                k++;
            double db = k + 1 == p.Length ? p[k].db : p[k].db + (p[k + 1].db - p[k].db) * (t - p[k].t) / (p[k + 1].t - p[k].t);
            y[i] = db <= -90 ? 0 : Db(db);
        }
        return y;
    }

    /// <summary>A value that moves on a logarithmic scale through (seconds, value) points: for frequencies.</summary>
    public static Func<double, double> Glide(params (double t, double v)[] p) => t =>
    {
        if (t <= p[0].t)
            return p[0].v;
        for (int k = 1; k < p.Length; k++)
            if (t < p[k].t)
                return p[k - 1].v * Math.Pow(p[k].v / p[k - 1].v, (t - p[k - 1].t) / (p[k].t - p[k - 1].t));
        return p[^1].v;
    };

    /// <summary>Raises smoothly over <paramref name="attack"/> seconds, then falls by 60 dB in <paramref name="t60"/> seconds.</summary>
    public static Func<double, double> Hit(double attack, double t60) =>
        t => (t < attack ? 0.5 - 0.5 * Math.Cos(Math.PI * t / attack) : Math.Exp(-6.9078 * (t - attack) / t60));

    // ---------- sources ----------

    public static double[] White(int n, Random r)
    {
        var y = new double[n];
        for (int i = 0; i < n; i += 2)
        {
            double m = Math.Sqrt(-2 * Math.Log(1 - r.NextDouble())), a = 2 * Math.PI * r.NextDouble();
            y[i] = m * Math.Cos(a);
            if (i + 1 < n)
                y[i + 1] = m * Math.Sin(a);
        }
        return y;
    }

    /// <summary>
    /// Noise whose power in each third of an octave follows the curve of (Hz, dB) points, at an RMS of 1.
    /// It is shaped in the frequency domain, so it repeats without any seam when its length is a power of two.
    /// </summary>
    public static double[] Noise(int n, Random r, params (double hz, double db)[] thirdOctaves)
    {
        int m = (int)BitOperations.RoundUpToPowerOf2((uint)n);
        var y = White(m, r).Shape(hz => Curve(thirdOctaves, hz) - 10 * Math.Log10(hz / 1000)).Unit();
        return m == n ? y : y[..n];
    }

    /// <summary>Slowly wandering control signal between about -1 and 1 (RMS 0.5) with movements between the two rates; seamless.</summary>
    public static double[] Wander(int n, Random r, double fromHz, double toHz)
    {
        int m = (int)BitOperations.RoundUpToPowerOf2((uint)n);
        var y = White(m, r).Shape(hz => hz < fromHz || hz > toHz ? -200 : 0).Unit().Map(v => 0.5 * v);
        return m == n ? y : y[..n];
    }

    /// <summary>A sine whose frequency follows a function of time; <paramref name="jitter"/> (radians) is added to its phase.</summary>
    public static double[] Sine(double seconds, Func<double, double> hz, double[]? jitter = null, double phase = 0)
    {
        var y = new double[Samples(seconds)];
        double p = phase;
        for (int i = 0; i < y.Length; i++)
        {
            y[i] = Math.Sin(p + (jitter?[i] ?? 0));
            p += 2 * Math.PI * hz(i / (double)Rate) / Rate;
        }
        return y;
    }

    /// <summary>
    /// A tone for loops: its frequency is moved by a hair so that whole periods fit; jitter makes it breathe
    /// as a rotating machine does.
    /// </summary>
    public static double[] LoopTone(int n, double hz, double[]? phaseJitter = null, double jitter = 1, double phase = 0)
    {
        double cycles = Math.Round(hz * n / Rate);
        var y = new double[n];
        for (int i = 0; i < n; i++)
            y[i] = Math.Sin(2 * Math.PI * (cycles * i / n) + phase + jitter * (phaseJitter?[i] ?? 0));
        return y;
    }

    /// <summary>The pressure wave of a blast: a sharp rise, then a fall through zero into a shallow trough.</summary>
    public static double[] BlastWave(double positiveSeconds, double sharpSeconds = 0.0002)
    {
        var y = new double[Samples(positiveSeconds * 8)];
        for (int i = 0; i < y.Length; i++)
        {
            double t = i / (double)Rate, u = t / positiveSeconds;
            y[i] = (1 - u) * Math.Exp(-1.1 * u) * (1 - Math.Exp(-t / sharpSeconds));
        }
        return y;
    }

    /// <summary>
    /// Something solid that is struck: ringing modes, set off by a short burst of noise. Few modes with a wide
    /// spread ring like a tool, many close ones clatter like sheet metal; <paramref name="fade"/> is what each
    /// mode loses against the one below (dB).
    /// </summary>
    public static double[] Struck(double seconds, Random r, double lowestHz, int modes, double t60, double spread = 1.7,
        double burst = 0.002, double fade = 1.7)
    {
        var y = new double[Samples(seconds)];
        double f = lowestHz;
        for (int k = 0; k < modes && f < 16000; k++)
        {
            double d = t60 * Math.Pow(lowestHz / f, 0.55) * (0.6 + 0.8 * r.NextDouble()), a = Db(-fade * k) * (0.4 + 0.9 * r.NextDouble()),
                ph = 6.28 * r.NextDouble(), beat = f * (1 + 0.002 * r.NextDouble());
            for (int i = 0; i < y.Length; i++)
            {
                double t = i / (double)Rate, e = Math.Exp(-6.9078 * t / d) * (1 - Math.Exp(-t / (0.25 * burst)));
                if (e < 1e-5 && t > burst)
                    break;
                y[i] += a * e * (Math.Sin(2 * Math.PI * f * t + ph) + 0.5 * Math.Sin(2 * Math.PI * beat * t));
            }
            f *= 1 + (spread - 1) * (0.35 + 0.9 * r.NextDouble());
        }
        y = y.UnitPeak();
        y.Add(White(Samples(burst * 5), r).Times(Hit(0.0002, burst * 3)).Highpass(lowestHz).UnitPeak(), 0, -3);
        return y.UnitPeak();
    }

    /// <summary>Sheet metal: dense modes over a short clatter of noise.</summary>
    public static double[] Sheet(double seconds, Random r, double lowestHz, double t60)
    {
        var y = Struck(seconds, r, lowestHz, 44, t60, 1.16, 0.002, 0.35);
        y.Add(Noise(Samples(seconds), r, (lowestHz, -9), (lowestHz * 3, 0), (lowestHz * 8, -1), (lowestHz * 20, -8))
            .Times(Hit(0.0006, t60 * 0.5)).UnitPeak(), 0, -2);
        return y.UnitPeak();
    }

    // ---------- filters ----------

    public static double[] Biquad(this double[] x, double b0, double b1, double b2, double a1, double a2)
    {
        var y = new double[x.Length];
        double s1 = 0, s2 = 0;
        for (int i = 0; i < x.Length; i++)
        {
            double v = b0 * x[i] + s1;
            s1 = b1 * x[i] - a1 * v + s2;
            s2 = b2 * x[i] - a2 * v;
            y[i] = v;
        }
        return y;
    }

    static (double c, double a) Omega(double hz, double q)
    {
        double w = 2 * Math.PI * Math.Min(hz, 0.49 * Rate) / Rate;
        return (Math.Cos(w), Math.Sin(w) / (2 * q));
    }

    public static double[] Lowpass(this double[] x, double hz, double q = 0.7071)
    {
        var (c, a) = Omega(hz, q);
        double n = 1 + a;
        return x.Biquad((1 - c) / 2 / n, (1 - c) / n, (1 - c) / 2 / n, -2 * c / n, (1 - a) / n);
    }
    public static double[] Highpass(this double[] x, double hz, double q = 0.7071)
    {
        var (c, a) = Omega(hz, q);
        double n = 1 + a;
        return x.Biquad((1 + c) / 2 / n, -(1 + c) / n, (1 + c) / 2 / n, -2 * c / n, (1 - a) / n);
    }
    public static double[] Bandpass(this double[] x, double hz, double q)
    {
        var (c, a) = Omega(hz, q);
        double n = 1 + a;
        return x.Biquad(a / n, 0, -a / n, -2 * c / n, (1 - a) / n);
    }
    public static double[] Bell(this double[] x, double hz, double q, double db)
    {
        var (c, a) = Omega(hz, q);
        double A = Math.Pow(10, db / 40), n = 1 + a / A;
        return x.Biquad((1 + a * A) / n, -2 * c / n, (1 - a * A) / n, -2 * c / n, (1 - a / A) / n);
    }
    public static double[] HighShelf(this double[] x, double hz, double db)
    {
        var (c, a) = Omega(hz, 0.7071);
        double A = Math.Pow(10, db / 40), s = 2 * Math.Sqrt(A) * a, n = (A + 1) - (A - 1) * c + s;
        return x.Biquad(A * ((A + 1) + (A - 1) * c + s) / n, -2 * A * ((A - 1) + (A + 1) * c) / n, A * ((A + 1) + (A - 1) * c - s) / n,
            2 * ((A - 1) - (A + 1) * c) / n, ((A + 1) - (A - 1) * c - s) / n);
    }

    /// <summary>Lowpass whose corner frequency moves with time (two poles, stable under fast moves).</summary>
    public static double[] LowpassMoving(this double[] x, Func<double, double> hz, double q = 0.7071) => x.Moving(hz, q).low;
    public static double[] HighpassMoving(this double[] x, Func<double, double> hz, double q = 0.7071) => x.Moving(hz, q).high;
    public static double[] BandpassMoving(this double[] x, Func<double, double> hz, double q) => x.Moving(hz, q).band;

    static (double[] low, double[] band, double[] high) Moving(this double[] x, Func<double, double> hz, double q)
    {
        var l = new double[x.Length];
        var b = new double[x.Length];
        var h = new double[x.Length];
        double s1 = 0, s2 = 0, k = 1 / q, g = 0;
        for (int i = 0; i < x.Length; i++)
        {
            if (i % 16 == 0)
                g = Math.Tan(Math.PI * Math.Clamp(hz(i / (double)Rate), 5, 0.45 * Rate) / Rate);
            double hp = (x[i] - (k + g) * s1 - s2) / (1 + g * (g + k)), bp = g * hp + s1, lp = g * bp + s2;
            s1 = g * hp + bp;
            s2 = g * bp + lp;
            l[i] = lp;
            b[i] = bp * k;
            h[i] = hp;
        }
        return (l, b, h);
    }

    // ---------- character ----------

    /// <summary>Soft overload, as of tape or of a driven loudspeaker; louder passages grow denser instead of clipping.</summary>
    public static double[] Drive(this double[] x, double db)
    {
        double g = Db(db), n = Math.Tanh(g);
        return x.Map(v => Math.Tanh(v * g) / n);
    }

    /// <summary>
    /// Strong sound waves travel faster where the pressure is high and so lean over into shocks: the tearing
    /// crackle of afterburners and rockets. Each sample is read ahead by its own pressure; seamless for loops.
    /// </summary>
    public static double[] Steepen(this double[] x, double samplesAhead)
    {
        int n = x.Length;
        var y = new double[n];
        for (int i = 0; i < n; i++)
        {
            double v = x[i];
            for (int k = 0; k < 4; k++)
                v = 0.5 * v + 0.5 * At(x, i + samplesAhead * v);
            y[i] = v;
        }
        return y;
    }

    /// <summary>The signal at a fractional position (cubic), going round at the ends.</summary>
    public static double At(double[] x, double pos)
    {
        int n = x.Length, i = (int)Math.Floor(pos);
        double f = pos - i;
        double a = x[Mod(i - 1, n)], b = x[Mod(i, n)], c = x[Mod(i + 1, n)], d = x[Mod(i + 2, n)];
        return b + 0.5 * f * (c - a + f * (2 * a - 5 * b + 4 * c - d + f * (3 * (b - c) + d - a)));
    }
    static int Mod(int i, int n)
    {
        i %= n;
        return i < 0 ? i + n : i;
    }

    /// <summary>Plays the signal at a changing speed: pitch, and the rise and fall of things that fly past.</summary>
    public static double[] Speed(this double[] x, Func<double, double> factor, double seconds)
    {
        var y = new double[Samples(seconds)];
        double p = 0;
        for (int i = 0; i < y.Length && p < x.Length - 2; i++)
        {
            y[i] = At(x, p);
            p += factor(i / (double)Rate);
        }
        return y;
    }

    // ---------- spectrum ----------

    public static double Curve((double hz, double db)[] p, double hz)
    {
        if (hz <= p[0].hz)
            return p[0].db + Math.Max(-200, 12 * Math.Log2(Math.Max(hz, 1e-3) / p[0].hz));
        for (int k = 1; k < p.Length; k++)
            if (hz < p[k].hz)
                return p[k - 1].db + (p[k].db - p[k - 1].db) * Math.Log(hz / p[k - 1].hz) / Math.Log(p[k].hz / p[k - 1].hz);
        return p[^1].db - 12 * Math.Log2(hz / p[^1].hz);
    }

    /// <summary>An equaliser drawn as a curve in dB over frequency; without phase shift and seamless for loops (length: a power of two).</summary>
    public static double[] Shape(this double[] x, Func<double, double> dbOfHz)
    {
        int n = x.Length;
        var c = new Complex[n];
        for (int i = 0; i < n; i++)
            c[i] = x[i];
        Fft(c, false);
        c[0] = 0;
        c[n / 2] = 0;
        for (int k = 1; k < n / 2; k++)
        {
            double g = Db(dbOfHz(k * (double)Rate / n));
            c[k] *= g;
            c[n - k] *= g;
        }
        Fft(c, true);
        return Array.ConvertAll(c, v => v.Real);
    }

    public static void Fft(Complex[] a, bool inverse)
    {
        int n = a.Length;
        for (int i = 1, j = 0; i < n; i++)
        {
            int bit = n >> 1;
            for (; (j & bit) != 0; bit >>= 1)
                j ^= bit;
            j ^= bit;
            if (i < j)
                (a[i], a[j]) = (a[j], a[i]);
        }
        var w = new Complex[n / 2];
        double s = inverse ? 2 * Math.PI / n : -2 * Math.PI / n;
        for (int i = 0; i < w.Length; i++)
            w[i] = new Complex(Math.Cos(s * i), Math.Sin(s * i));
        for (int len = 2; len <= n; len <<= 1)
        {
            int half = len / 2, step = n / len;
            for (int i = 0; i < n; i += len)
                for (int k = 0; k < half; k++)
                {
                    var u = a[i + k];
                    var v = a[i + k + half] * w[k * step];
                    a[i + k] = u + v;
                    a[i + k + half] = u - v;
                }
        }
        if (inverse)
            for (int i = 0; i < n; i++)
                a[i] /= n;
    }

    /// <summary>Full convolution, for rooms and landscapes; the result is longer by the response.</summary>
    public static double[] Convolve(this double[] x, double[] response)
    {
        int block = (int)BitOperations.RoundUpToPowerOf2((uint)Math.Max(response.Length * 2, 8192)), step = block - response.Length + 1;
        var h = new Complex[block];
        for (int i = 0; i < response.Length; i++)
            h[i] = response[i];
        Fft(h, false);
        var y = new double[x.Length + response.Length - 1];
        var b = new Complex[block];
        for (int at = 0; at < x.Length; at += step)
        {
            Array.Clear(b);
            for (int i = 0; i < step && at + i < x.Length; i++)
                b[i] = x[at + i];
            Fft(b, false);
            for (int i = 0; i < block; i++)
                b[i] *= h[i];
            Fft(b, true);
            for (int i = 0; i < block && at + i < y.Length; i++)
                y[at + i] += b[i].Real;
        }
        return y;
    }
}
