using System.Text;
using static SoundMaker.Dsp;

namespace SoundMaker;

/// <summary>
/// Plays the recorded instruments of a SoundFont 2 file (made for FluidR3_GM, MIT licence): sample zones by key and
/// force, loops, volume envelope, tuning, position. Controllers and the modulation envelope are left out.
/// </summary>
sealed class SoundFont
{
    /// <summary>Needed for music and for the interface's musical sounds.</summary>
    public static string File = "/usr/share/sounds/sf2/FluidR3_GM.sf2";
    static readonly Lazy<SoundFont> shared = new(() => new SoundFont(File));
    public static Instrument Get(int program, int bank = 0) => shared.Value.Load(program, bank);

    record struct Header(string Name, uint Start, uint End, uint LoopStart, uint LoopEnd, uint Rate, byte Key, sbyte Cents);
    readonly short[] pcm; readonly Header[] samples;
    readonly byte[] phdr, pbag, pgen, inst, ibag, igen;
    readonly Dictionary<(int, int), Instrument> loaded = [];

    SoundFont(string path)
    {
        if (!System.IO.File.Exists(path))
            throw new FileNotFoundException("Music needs the sound font FluidR3_GM.sf2 (package fluid-soundfont-gm): --font FILE",
                path);
        using var f = new BinaryReader(System.IO.File.OpenRead(path));
        var parts = new Dictionary<string, byte[]>();
        short[]? data = null;
        f.BaseStream.Position = 12;
        while (f.BaseStream.Position + 12 <= f.BaseStream.Length)
        {
            string id = Encoding.ASCII.GetString(f.ReadBytes(4));
            uint size = f.ReadUInt32();
            long end = f.BaseStream.Position + size + (size & 1);
            if (id == "LIST")
            {
                f.ReadBytes(4);
                continue;
            } // its parts follow at once
            if (id == "smpl")
            {
                data = new short[size / 2];
                f.BaseStream.ReadExactly(System.Runtime.InteropServices.MemoryMarshal.AsBytes(data.AsSpan()));
            }
            else if (id is "phdr" or "pbag" or "pgen" or "inst" or "ibag" or "igen" or "shdr")
                parts[id] = f.ReadBytes((int)size);
            f.BaseStream.Position = end;
        }
        pcm = data!;
        phdr = parts["phdr"];
        pbag = parts["pbag"];
        pgen = parts["pgen"];
        inst = parts["inst"];
        ibag = parts["ibag"];
        igen = parts["igen"];
        var s = parts["shdr"];
        samples = new Header[s.Length / 46 - 1];
        for (int i = 0; i < samples.Length; i++)
        {
            int p = i * 46;
            uint U(int o) => BitConverter.ToUInt32(s, p + o);
            samples[i] = new(Text(s, p), U(20), U(24), U(28), U(32), U(36), s[p + 40], (sbyte)s[p + 41]);
        }
    }

    static string Text(byte[] b, int at) => Encoding.ASCII.GetString(b, at, 20).Split('\0')[0];

    /// <summary>One recording with the range in which it plays and its settings (numbers of the SoundFont standard).</summary>
    public sealed class Zone
    {
        public readonly Dictionary<int, short> Set = [];
        public int KeyLow = 0, KeyHigh = 127, ForceLow = 0, ForceHigh = 127;
        public short this[int g, short otherwise = 0] => Set.TryGetValue(g, out var v) ? v : otherwise;
        public Zone Over(Zone? common)
        {
            if (common != null)
            {
                foreach (var (k, v) in common.Set)
                    Set.TryAdd(k, v);
                if (!own.Contains(43))
                    (KeyLow, KeyHigh) = (common.KeyLow, common.KeyHigh);
                if (!own.Contains(44))
                    (ForceLow, ForceHigh) = (common.ForceLow, common.ForceHigh);
            }
            return this;
        }
        readonly HashSet<int> own = [];
        public void Read(byte[] gen, int from, int to)
        {
            for (int i = from; i < to; i++)
            {
                int g = BitConverter.ToUInt16(gen, i * 4);
                byte lo = gen[i * 4 + 2], hi = gen[i * 4 + 3];
                own.Add(g);
                if (g == 43)
                    (KeyLow, KeyHigh) = (lo, hi);
                else if (g == 44)
                    (ForceLow, ForceHigh) = (lo, hi);
                else
                    Set[g] = BitConverter.ToInt16(gen, i * 4 + 2);
            }
        }
    }

    static List<Zone> Zones(byte[] bag, byte[] gen, int from, int to, int link)
    {
        var list = new List<Zone>();
        Zone? common = null;
        for (int b = from; b < to; b++)
        {
            var z = new Zone();
            z.Read(gen, BitConverter.ToUInt16(bag, b * 4), BitConverter.ToUInt16(bag, b * 4 + 4));
            if (z.Set.ContainsKey(link))
                list.Add(z.Over(common));
            else
                common ??= z;
        }
        return list;
    }

    Instrument Load(int program, int bank)
    {
        lock (loaded)
        {
            if (loaded.TryGetValue((program, bank), out var known))
                return known;
            for (int p = 0; p < phdr.Length / 38 - 1; p++)
            {
                if (BitConverter.ToUInt16(phdr, p * 38 + 20) != program || BitConverter.ToUInt16(phdr, p * 38 + 22) != bank)
                    continue;
                var voices = new List<(Zone preset, Zone zone)>();
                foreach (var pz in Zones(pbag, pgen, BitConverter.ToUInt16(phdr, p * 38 + 24), BitConverter.ToUInt16(phdr, p * 38 + 62),
                    41))
                    foreach (var iz in Zones(ibag, igen, BitConverter.ToUInt16(inst, pz[41] * 22 + 20),
                        BitConverter.ToUInt16(inst, pz[41] * 22 + 42), 53))
                        voices.Add((pz, iz));
                return loaded[(program, bank)] = new Instrument(this, Text(phdr, p * 38), voices);
            }
            throw new ArgumentException($"The sound font has no program {program} in bank {bank}");
        }
    }

    /// <summary>How a note is played; NaN leaves the recording's own attack and release.</summary>
    public record struct Touch(double Attack = double.NaN, double Release = double.NaN, double Skip = 0, double Tune = 0);

    public sealed class Instrument
    {
        readonly SoundFont font; readonly List<(Zone preset, Zone zone)> voices; public readonly string Name;
        internal Instrument(SoundFont font, string name, List<(Zone preset, Zone zone)> voices)
        {
            this.font = font;
            Name = name;
            this.voices = voices;
        }

        /// <summary>One note, left and right; key in MIDI numbers, force from 0 to 1.</summary>
        public double[][] Note(double key, double force, double seconds, Touch touch = default)
        {
            if (touch == default)
                touch = new Touch(double.NaN);
            int k = (int)Math.Round(key), v = Math.Clamp((int)(force * 127), 1, 127);
            double[] left = [], right = [];
            foreach (var (pz, z) in voices)
            {
                if (k < pz.KeyLow || k > pz.KeyHigh || v < pz.ForceLow || v > pz.ForceHigh || k < z.KeyLow || k > z.KeyHigh
                    || v < z.ForceLow || v > z.ForceHigh)
                    continue;
                var s = font.samples[z[53]];
                int root = z[58, -1] >= 0 ? z[58] : s.Key;
                double cents = (key - root) * z[56, 100] + 100 * (z[51] + pz[51]) + z[52] + pz[52] + s.Cents + touch.Tune;
                double step = Math.Pow(2, cents / 1200) * s.Rate / Rate;
                long start = s.Start + z[0] + 32768L * z[4], end = s.End + z[1] + 32768L * z[12],
                    loopA = s.LoopStart + z[2] + 32768L * z[45], loopB = s.LoopEnd + z[3] + 32768L * z[50];
                bool loops = (z[54] & 1) == 1 && loopB > loopA + 8;

                static double Time(int timecents) => timecents <= -12000 ? 0.001 : Math.Pow(2, timecents / 1200.0);
                double attack = double.IsNaN(touch.Attack) ? Time(z[34, -12000] + pz[34]) : touch.Attack,
                    hold = Time(z[35, -12000] + pz[35]);
                double decay = Time(z[36, -12000] + pz[36] + (60 - k) * z[40]), sustain = Db(-Math.Clamp((z[37] + pz[37]) / 10.0, 0, 144)),
                    release = double.IsNaN(touch.Release) ? Math.Max(0.03, Time(z[38, -12000] + pz[38])) : touch.Release;
                double level = force * force * Db(-0.4 * (z[48] + pz[48]) / 10.0) / 32768,
                    cutoff = 8.176 * Math.Pow(2, (z[8, 13500] + pz[8]) / 1200.0);
                double longest = loops ? seconds + release : Math.Min(seconds + release, (end - start) / step / Rate);
                var y = new double[Samples(Math.Max(0.01, longest))];
                double pos = start + touch.Skip * s.Rate, env = 0;
                double fall = Math.Exp(-6.9 / (decay * Rate)), off = Math.Exp(-6.9 / (release * Rate));
                for (int i = 0; i < y.Length; i++)
                {
                    double t = i / (double)Rate;
                    if (t < attack)
                        env = t / attack;
                    else if (t < attack + hold)
                        env = 1;
                    else if (env > sustain)
                        env = Math.Max(sustain, env * fall);
                    if (t > seconds)
                    {
                        env *= off;
                    }
                    if (loops && pos >= loopB)
                        pos -= loopB - loopA;
                    if (pos >= end - 2)
                        break;
                    int a = (int)pos;
                    double f = pos - a;
                    var d = font.pcm;
                    double p0 = d[a > 0 ? a - 1 : 0], p1 = d[a], p2 = d[a + 1], p3 = d[a + 2 < d.Length ? a + 2 : a + 1];
                    y[i] = env * level * (p1 + 0.5 * f * (p2 - p0 + f * (2 * p0 - 5 * p1 + 4 * p2 - p3 + f * (3 * (p1 - p2) + p3 - p0))));
                    pos += step;
                }
                if (cutoff < 15000)
                    y = y.Lowpass(Math.Max(60, cutoff));
                // A recording that ends or is cut must not click.
                int tail = Math.Min(y.Length, 200);
                for (int i = 0; i < tail; i++)
                    y[^(i + 1)] *= i / (double)tail;
                double pan = Math.Clamp((z[17] + pz[17]) / 1000.0 + 0.5, 0, 1), gl = Math.Sqrt(2) * Math.Cos(pan * Math.PI / 2),
                    gr = Math.Sqrt(2) * Math.Sin(pan * Math.PI / 2);
                if (y.Length > left.Length)
                {
                    Array.Resize(ref left, y.Length);
                    Array.Resize(ref right, y.Length);
                }
                for (int i = 0; i < y.Length; i++)
                {
                    left[i] += gl * y[i];
                    right[i] += gr * y[i];
                }
            }
            return [left, right];
        }
    }
}
