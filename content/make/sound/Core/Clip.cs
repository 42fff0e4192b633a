namespace SoundMaker;

enum Kind
{
    Once, Loop
}

/// <summary>One file to make: what it is for, how loud it should be, and the recipe.</summary>
/// <param name="Name">File name without ending.</param>
/// <param name="Loudness">LUFS: of the whole for loops, of the loudest 0.4 s for one-shots; NaN where the recipe sets the level itself.</param>
/// <param name="Quality">Vorbis quality (0-10).</param>
/// <param name="Use">What the game plays it for.</param>
/// <param name="Recipe">Gives one signal (mono) or two (left, right).</param>
/// <param name="Source">Recordings that went into it; empty for pure synthesis.</param>
/// <param name="Anchored">For loops that must begin with their first beat, shot or tone; others may begin anywhere.</param>
record Clip(string Name, Kind Kind, double Loudness, double Quality, string Use, Func<double[][]> Recipe, string Source = "",
    bool Anchored = false);

static class Master
{
    /// <summary>Highest sample after mastering; Vorbis adds up to about a decibel on top.</summary>
    const double Ceiling = -1.8;

    /// <summary>Removes what is too low to hear, sets the loudness, holds the peaks, and clears both ends of a one-shot.</summary>
    public static double[][] Finish(Clip clip, double[][] ch, out double held)
    {
        bool loop = clip.Kind == Kind.Loop;
        ch = [.. ch.Select(c => loop ? LoopHighpass(c) : c.Highpass(22))];
        if (!loop)
            ch = Trim(ch);
        if (double.IsNaN(clip.Loudness))
            return Limit(ch, Dsp.Db(Ceiling), loop, out held);
        double gain = Dsp.Db(clip.Loudness - Loudness(ch, loop));
        held = 0;
        for (int pass = 0; pass < 4; pass++)
        {
            var louder = ch.Select(c => c.Map(v => v * gain)).ToArray();
            var limited = Limit(louder, Dsp.Db(Ceiling), loop, out held);
            double miss = clip.Loudness - Loudness(limited, loop);
            if (Math.Abs(miss) < 0.1 || held > 8 || pass == 3)
                return limited;
            gain *= Dsp.Db(miss);
        }
        return ch;
    }

    static double[] LoopHighpass(double[] c)
    {
        // Going round twice lets the filter settle, so that the second round joins itself.
        var twice = c.Concat(c).ToArray().Highpass(22);
        return twice[c.Length..];
    }

    static double[][] Trim(double[][] ch)
    {
        double peak = ch.Max(c => c.Peak()), floor = peak * 0.0006;
        int n = ch[0].Length, a = 0, b = n;
        while (a < n && ch.All(c => Math.Abs(c[a]) < floor))
            a++;
        while (b > a && ch.All(c => Math.Abs(c[b - 1]) < floor))
            b--;
        a = Math.Max(0, a - 20);
        int fadeIn = Math.Min(30, b - a), fadeOut = Math.Min((b - a) / 4, Dsp.Samples(0.12));
        return [.. ch.Select(c =>
        {
            var y = c[a..b];
            for (int i = 0; i < fadeIn; i++) y[i] *= i / (double)fadeIn;
            for (int i = 0; i < fadeOut; i++)
            {
                double u = i / (double)fadeOut;
                y[^(i + 1)] *= u * u * (3 - 2 * u);
            }

            return y;
        })];
    }

    /// <summary>Lookahead limiter: the gain slopes down before each peak and recovers after it; loops are limited round the seam.</summary>
    static double[][] Limit(double[][] ch, double ceiling, bool loop, out double held)
    {
        int n = ch[0].Length, look = Dsp.Samples(0.002), pad = Dsp.Samples(0.5);
        var need = new double[n + 2 * pad];
        for (int j = 0; j < need.Length; j++)
        {
            int i = j - pad;
            need[j] = 1;
            if (loop)
                i = ((i % n) + n) % n;
            else if (i < 0 || i >= n)
                continue;
            foreach (var c in ch)
            {
                // The curve between two samples may stand higher than both.
                double a = c[i], b = c[(i + 1) % n], before = c[(i + n - 1) % n], after = c[(i + 2) % n];
                double p = Math.Max(Math.Abs(a), Math.Abs(0.625 * (a + b) - 0.125 * (before + after)));
                if (p > ceiling)
                    need[j] = Math.Min(need[j], ceiling / p);
            }
        }

        // Lowest need within reach, then recovery over some 80 ms, then a moving average that turns steps into slopes.
        var low = new double[need.Length];
        var window = new LinkedList<int>();
        double g = 1, recover = 1 - Math.Exp(-1 / (0.08 * Dsp.Rate));
        for (int i = 0, j = 0; i < need.Length; i++)
        {
            for (; j <= i + look && j < need.Length; j++)
            {
                while (window.Last is { } l && need[l.Value] >= need[j])
                    window.RemoveLast();
                window.AddLast(j);
            }
            while (window.First!.Value < i - look)
                window.RemoveFirst();
            g = Math.Min(need[window.First!.Value], g + (1 - g) * recover);
            low[i] = g;
        }
        var gain = new double[n];
        double sum = 0;
        for (int i = pad - look; i <= pad + look; i++)
            sum += low[i];
        for (int i = 0; i < n; i++)
        {
            gain[i] = sum / (2 * look + 1);
            sum += low[i + pad + look + 1] - low[i + pad - look];
        }
        held = -20 * Math.Log10(gain.Min());
        return [.. ch.Select(c => c.Times(gain))];
    }

    /// <summary>Loudness after ITU-R BS.1770: gated over the whole of a loop, or the loudest 0.4 s of a one-shot.</summary>
    public static double Loudness(double[][] ch, bool whole)
    {
        int win = Dsp.Samples(0.4), hop = win / 4;
        var k = ch.Select(c => Weigh(whole
            && c.Length < 6 * win ? [.. c, .. c, .. c, .. c] : c.Length < win ? [.. c, .. new double[win - c.Length]] : c)).ToArray();
        int n = k[0].Length;
        var e = new List<double>();
        for (int at = 0; at + win <= n; at += hop)
        {
            double s = 0;
            foreach (var c in k)
                for (int i = at; i < at + win; i++)
                    s += c[i] * c[i];
            e.Add(s / win);
        }
        double L(double v) => -0.691 + 10 * Math.Log10(v + 1e-15);
        if (!whole)
            return L(e.Max());
        var loud = e.Where(v => L(v) > -70).ToList();
        if (loud.Count == 0)
            return -99;
        double gate = L(loud.Average()) - 10;
        return L(loud.Where(v => L(v) > gate).Average());
    }

    static double[] Weigh(double[] x)
    {
        static double[] Pass(double[] x, double f, double q, double vh, double vb, double vl)
        {
            double k = Math.Tan(Math.PI * f / Dsp.Rate), a0 = 1 + k / q + k * k;
            return x.Biquad((vh + vb * k / q + vl * k * k) / a0, 2 * (vl * k * k - vh) / a0, (vh - vb * k / q + vl * k * k) / a0,
                2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0);
        }
        double h = Math.Pow(10, 3.999843853973347 / 20);
        var y = Pass(x, 1681.974450955533, 0.7071752369554196, h, Math.Pow(h, 0.4996667741545416), 1);
        return Pass(y, 38.13547087602444, 0.5003270373238773, 1, 0, 0);
    }
}
