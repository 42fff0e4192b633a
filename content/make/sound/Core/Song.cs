using static SoundMaker.Dsp;

namespace SoundMaker;

/// <summary>
/// A piece of music as a mixing desk: parts (stems) with instruments, each brought to a loudness of its own, placed in
/// a hall, then summed and held together. In a loop every tail that outlives the end goes on at the start.
/// </summary>
sealed class Song
{
    public readonly double Beat, Bar; public readonly int Length; public readonly bool Loop; public readonly Random Chance;
    readonly List<Stem> stems = [];

    public Song(double beatsPerMinute, double bars, int seed, bool loop = true, int beatsPerBar = 4)
    {
        Beat = 60 / beatsPerMinute;
        Bar = Beat * beatsPerBar;
        Length = Samples(bars * Bar);
        Loop = loop;
        Chance = new Random(seed);
    }

    public Stem Part(double lufs, double hallDb, Func<double[], double[]>? colour = null)
    {
        var s = new Stem(this, lufs, hallDb, colour);
        stems.Add(s);
        return s;
    }

    /// <summary>Everything together: left and right.</summary>
    public double[][] Mix(double hallT60)
    {
        double[][] sum = [new double[Length], new double[Length]], hall = [new double[Length], new double[Length]];
        foreach (var s in stems)
        {
            var ear = s.Ears.Select(e => s.Colour == null ? e : Around(e, s.Colour)).ToArray();
            double g = s.Lufs - Master.Loudness(ear, true);
            for (int c = 0; c < 2; c++)
            {
                sum[c].Add(ear[c], 0, g);
                hall[c].Add(ear[c], 0, g + s.HallDb);
            }
        }
        for (int c = 0; c < 2; c++)
        {
            // The hall answers mostly from the side of the source, a little from the other.
            var from = Sum(hall[c], hall[1 - c].Gain(-8));
            var wet = Around(from, x => x.Highpass(170).Lowpass(9500)).Convolve(Space.Hall(7000 + c, hallT60, hallT60 * 1.15));
            if (Loop)
                sum[c].AddWrapped(wet);
            else
                sum[c].Add(wet);
        }
        return Glue(Narrow(sum));
    }

    /// <summary>Width that survives a phone: lows in the middle, the rest a little closer together than recorded.</summary>
    double[][] Narrow(double[][] ch)
    {
        var side = Around([.. ch[0].Zip(ch[1], (a, b) => 0.36 * (a - b))], x => x.Highpass(140));
        var middle = ch[0].Zip(ch[1], (a, b) => 0.5 * (a + b)).ToArray();
        return [Sum(middle, side), Sum(middle, side.Map(v => -v))];
    }

    /// <summary>Applies something that needs a run-up so that the seam of a loop is not touched.</summary>
    public double[] Around(double[] x, Func<double[], double[]> f)
    {
        if (!Loop)
            return f(x);
        int lead = Math.Min(x.Length, 2 * Rate);
        return f([.. x[^lead..], .. x])[lead..];
    }

    /// <summary>Gentle compression of the whole: 2 to 1 above the average level, slow enough to let the drums through.</summary>
    double[][] Glue(double[][] ch)
    {
        int n = ch[0].Length;
        var level = new double[n];
        for (int i = 0; i < n; i++)
            level[i] = 0.5 * (ch[0][i] * ch[0][i] + ch[1][i] * ch[1][i]);
        double mean = level.Average(), up = Math.Exp(-1 / (0.025 * Rate)), down = Math.Exp(-1 / (0.18 * Rate));
        var gain = Around(level, Follow);
        return [.. ch.Select(c => c.Times(gain))];

        double[] Follow(double[] x)
        {
            var y = new double[x.Length];
            double e = mean;
            for (int i = 0; i < y.Length; i++)
            {
                double k = x[i] > e ? up : down;
                e = k * e + (1 - k) * x[i];
                y[i] = e > mean ? Math.Pow(mean / e, 0.25) : 1;
            }

            return y;
        }
    }

    public static double Key(string name)
    {
        int at = "C.D.EF.G.A.B".IndexOf(name[0]), i = 1;
        while (i < name.Length && (name[i] is '#' or 'b'))
            at += name[i++] == '#' ? 1 : -1;
        return at + 12 * (int.Parse(name[i..]) + 1);
    }
}

sealed class Stem(Song song, double lufs, double hallDb, Func<double[], double[]>? colour)
{
    public readonly double Lufs = lufs, HallDb = hallDb; public readonly Func<double[], double[]>? Colour = colour;
    public readonly double[][] Ears = [new double[song.Length], new double[song.Length]];

    public void Add(double[][] sound, double beat, double db = 0, double pan = 0)
    {
        for (int c = 0; c < 2; c++)
        {
            double g = db + 20 * Math.Log10(Math.Max(1e-3,
                Math.Sqrt(2) * (c == 0 ? Math.Cos((pan + 1) * Math.PI / 4) : Math.Sin((pan + 1) * Math.PI / 4))));
            if (song.Loop)
                Ears[c].AddWrapped(sound[c], beat * song.Beat, g);
            else
                Ears[c].Add(sound[c], beat * song.Beat, g);
        }
    }

    /// <summary>One note; people play neither exactly in time nor evenly. Slow instruments begin early by <paramref name="early"/> seconds.</summary>
    public void Note(SoundFont.Instrument i, double beat, double beats, double key, double force, double pan = 0,
        SoundFont.Touch touch = default, double early = 0)
    {
        double late = 0.005 * (song.Chance.NextDouble() - 0.5) * 2 - early,
            f = Math.Clamp(force * (0.94 + 0.12 * song.Chance.NextDouble()), 0.02, 1);
        Add(i.Note(key, f, beats * song.Beat, touch), beat + late / song.Beat, 0, pan);
    }

    /// <summary>A tune in writing: notes as "D4:1.5" (length in beats), rests as "-:1"; bars may be parted by |.</summary>
    public void Tune(SoundFont.Instrument i, double beat, string notes, double force, double pan = 0, double shift = 0,
        SoundFont.Touch touch = default, double early = 0, double held = 0.96)
    {
        foreach (var word in notes.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            if (word == "|")
                continue;
            var (name, beats) = word.Split(':') is [var a, var b] ? (a, double.Parse(b)) : (word, 1.0);
            if (name != "-")
                Note(i, beat, beats * held, Song.Key(name) + shift, force, pan, touch, early);
            beat += beats;
        }
    }
}

/// <summary>Voices that no sound font has: saw-tooth pads, plucks and basses, kick, swells.</summary>
static class Synth
{
    /// <summary>A saw-tooth without the false tones that a plain one has when sampled.</summary>
    public static double[] Saw(double seconds, Func<double, double> hz, double phase)
    {
        var y = new double[Samples(seconds)];
        double p = phase;
        for (int i = 0; i < y.Length; i++)
        {
            double d = hz(i / (double)Rate) / Rate, v = 2 * p - 1;
            if (p < d)
            {
                double t = p / d;
                v -= t + t - t * t - 1;
            }
            else if (p > 1 - d)
            {
                double t = (p - 1) / d;
                v -= t * t + t + t + 1;
            }
            y[i] = v;
            p += d;
            if (p >= 1)
                p -= 1;
        }
        return y;
    }

    public static double Hz(double key) => 440 * Math.Pow(2, (key - 69) / 12);

    /// <summary>Many slightly detuned saws spread over both ears, under a filter that opens and closes.</summary>
    public static double[][] Pad(double key, double seconds, Random r, double attack, double release, double dark, double bright,
        double detune = 9)
    {
        double all = seconds + release;
        var ears = new double[2][];
        for (int c = 0; c < 2; c++)
        {
            var y = new double[Samples(all)];
            for (int v = 0; v < 4; v++)
            {
                double cents = detune * (v - 1.5 + 0.6 * (r.NextDouble() - 0.5)), drift = 6.28 * r.NextDouble(), f = Hz(key + cents / 100);
                y.Add(Saw(all, t => f * (1 + 0.0012 * Math.Sin(2.1 * t + drift)), r.NextDouble()));
            }
            ears[c] = y.LowpassMoving(t => dark + (bright - dark) * Math.Sin(Math.PI * Math.Min(1, t / all)), 0.8)
                .Times(t => Math.Min(1, t / attack) * (t > seconds ? Math.Pow(Math.Max(0, 1 - (t - seconds) / release), 2) : 1)).Gain(-12);
        }
        // Each ear hears some of the other, else the pad would vanish on a single loudspeaker.
        return [Sum(ears[0], ears[1].Gain(-5)), Sum(ears[1], ears[0].Gain(-5))];
    }

    public static double[][] Pluck(double key, double seconds, Random r, double bright, double t60)
    {
        double f = Hz(key);
        var ears = new double[2][];
        for (int c = 0; c < 2; c++)
            ears[c] = Sum(Saw(seconds, _ => f * (c == 0 ? 0.9975 : 1.0025), r.NextDouble()),
                Saw(seconds, _ => f * 2.001, r.NextDouble()).Gain(-9)).LowpassMoving(t => 250 + bright * Math.Exp(-t * 9 / t60 * 0.6), 1.3)
                .Times(Hit(0.002, t60)).Gain(-9);
        return ears;
    }

    public static double[][] Bass(double key, double seconds, Random r, double bright)
    {
        double f = Hz(key), end = seconds;
        var saw = Sum(Saw(seconds, _ => f, 0.3), Saw(seconds, _ => f * 1.004, 0.7))
            .LowpassMoving(t => 130 + bright * Math.Exp(-t * 11), 1.6);
        var y = Sum(saw.Gain(-6), Sine(seconds, _ => f).Gain(-3)).Drive(6)
            .Times(t => Math.Min(1, t / 0.003) * Math.Clamp((end - t) / 0.02, 0, 1));
        return [y, y];
    }

    public static double[][] Kick(Random r)
    {
        var y = Sum(Sine(0.34, Glide((0, 260), (0.018, 98), (0.07, 56), (0.3, 46))).Times(Hit(0.0006, 0.36)),
            White(Samples(0.02), r).Times(Hit(0.0002, 0.007)).Highpass(1800).Gain(-12)).Drive(4);
        return [y, y];
    }

    /// <summary>Noise that climbs towards a downbeat.</summary>
    public static double[][] Riser(double seconds, Random r) =>
        [.. Enumerable.Range(0, 2).Select(_ => White(Samples(seconds), r).BandpassMoving(Glide((0, 350), (seconds, 7500)), 1.1)
            .Times(t => Math.Pow(t / seconds, 2.2)))];

    public static double[][] Boom(Random r)
    {
        var y = Sum(Sine(2.4, Glide((0, 96), (0.12, 47), (2, 35))).Times(Hit(0.002, 1.7)).Drive(6),
            Noise(Samples(2.4), r, (60, 0), (200, -2), (700, -9), (3000, -18)).Times(Hit(0.001, 0.9)).Gain(-12));
        return [y, y];
    }
}
