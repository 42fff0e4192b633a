using static SoundMaker.SoundFont;

namespace SoundMaker;

/// <summary>
/// "Scramble": battle music in D minor, 144 beats a minute, 44 bars (73 s). Strings and synthetic bass drive, horns
/// state the theme, a break lets the choir breathe before everything returns.
/// </summary>
static class MusicBattle
{
    public static IEnumerable<Clip> Clips() =>
        [new("music_battle", Kind.Loop, -16, 5, "In battle", Play, "instruments: FluidR3 GM", true)];

    /// <summary>Chord of each bar: root of the bass, then the tones for the others.</summary>
    static readonly Dictionary<string, (int bass, int[] tones)> harmony = new()
    {
        ["Dm"] = (38, [62, 65, 69]),
        ["Bb"] = (34, [62, 65, 70]),
        ["C"] = (36, [60, 64, 67]),
        ["F"] = (41, [60, 65, 69]),
        ["Gm"] = (43, [62, 67, 70]),
        ["A"] = (33, [61, 64, 69]),
        ["Eb"] = (39, [63, 67, 70]),
        ["As"] = (33, [62, 64, 69]),
    };

    static readonly string[] bars = ("Dm Dm Eb Dm  Dm Dm Bb C Dm F Gm A  Dm Dm Bb C Dm F Gm A  " +
        "Bb Bb Gm Gm Eb Eb As A  Dm Bb F C Dm Bb Gm A  Bb C Dm Dm  Dm Eb Dm As").Split(' ', StringSplitOptions.RemoveEmptyEntries);

    const string Theme = "D4:3 F4:.5 G4:.5 | A4:2.5 G4:.5 F4:.5 E4:.5 | F4:1.5 D4:.5 F4:1 Bb4:1 | G4:3 E4:.5 F4:.5 | " +
        "A4:3 D5:1 | C5:1.5 A4:.5 F4:1 A4:1 | Bb4:1.5 A4:.5 G4:1 D4:1 | E4:2 A4:1 C#5:1";
    const string Second = "A4:2 D5:2 | F5:3 E5:.5 D5:.5 | C5:2 F5:1 G5:1 | E5:3 D5:.5 C5:.5 | D5:2 A4:1 D5:1 | F5:2 G5:1 F5:1 | " +
        "G5:2 Bb5:1 A5:1 | A5:2 G5:1 E5:1 | F5:2 D5:1 F5:1 | G5:2 E5:1 G5:1 | A5:4 | A5:2 -:2";

    /// <summary>A short, pushing stroke.</summary>
    static readonly Touch shortBow = new(0.006, 0.09, 0.045);

    static double[][] Play()
    {
        var song = new Song(144, bars.Length, 8100);
        var kicks = Drums(song);
        Cymbals(song);
        Taikos(song);
        Bass(song, kicks);
        Strings(song);
        Horns(song);
        BrassChords(song);
        Violins(song);
        Choir(song);
        Arpeggio(song);
        Swells(song);
        return song.Mix(1.9);
    }

    /// <summary>The first beat of a bar. Bars count from 1, beats from 0.</summary>
    static double BeatOf(int bar) => (bar - 1) * 4;

    static bool IsFull(int bar) => bar is >= 5 and <= 20 or >= 29 and <= 40;

    static bool IsBreak(int bar) => bar is >= 21 and <= 28;

    /// <summary>Tunes a drum to the key: an untuned tom or taiko would growl against the bass.</summary>
    static Touch Tuned(double cents) => new(double.NaN, double.NaN, 0, cents);

    /// <summary>Returns the beats on which the kick strikes.</summary>
    static List<double> Drums(Song song)
    {
        var kit = song.Part(-20.5, -17, x => x.Bell(380, 1, -3).HighShelf(5000, 5));
        var power = Get(16, 128);
        var kick = Synth.Kick(song.Chance);
        var kicks = new List<double>();
        for (int bar = 1; bar <= bars.Length; bar++)
        {
            foreach (double beat in KicksOf(bar).Select(beat => BeatOf(bar) + beat))
            {
                kit.Add(kick, beat, -1);
                kit.Note(power, beat, 0.5, 36, 0.8, 0, Tuned(-222));
                kicks.Add(beat);
            }
            if (IsFull(bar))
                Snare(kit, power, bar);
            HiHat(kit, power, bar);
            if (bar % 8 == 4 && !IsBreak(bar))
                TomFill(kit, power, BeatOf(bar) + 2);
        }
        return kicks;
    }

    static double[] KicksOf(int bar) =>
        IsFull(bar) ? (bar % 2 == 1 ? [0, 0.75, 2, 2.5] : [0, 0.75, 2, 2.75, 3.5])
        : IsBreak(bar) ? [0]
        : bar >= 41 ? [0, 1.5, 3]
        : [0, 2];

    static void Snare(Stem kit, Instrument power, int bar)
    {
        double b = BeatOf(bar);
        foreach (var t in new[] { 1.0, 3.0 })
        {
            kit.Note(power, b + t, 0.6, 38, 0.92, 0.05, Tuned(-78));
            kit.Note(power, b + t, 0.6, 40, 0.6, -0.1, Tuned(-106));
        }
        if (bar % 4 != 0)
            kit.Note(power, b + 3.75, 0.2, 38, 0.35, 0.05, Tuned(-78));
    }

    /// <summary>Sixteenths where everybody plays, else eighths. The break begins without them.</summary>
    static void HiHat(Stem kit, Instrument power, int bar)
    {
        double b = BeatOf(bar);
        if (IsFull(bar))
            for (int s = 0; s < 16; s++)
                kit.Note(power, b + s * 0.25, 0.2, s % 4 == 2 && bar % 2 == 0 ? 46 : 42, s % 4 == 2 ? 0.62 : s % 2 == 0 ? 0.45 : 0.26, 0.35);
        else if (!IsBreak(bar) || bar > 24)
            for (int s = 0; s < 8; s++)
                kit.Note(power, b + s * 0.5, 0.2, 42, s % 2 == 0 ? 0.3 : 0.42, 0.35);
    }

    static void TomFill(Stem kit, Instrument power, double beat)
    {
        int[] toms = [50, 50, 48, 48, 45, 45, 41, 41];
        int[] cents = [-61, -265, -138, 83];
        for (int s = 0; s < 8; s++)
            kit.Note(power, beat + s * 0.25, 0.4, toms[s], 0.6 + 0.045 * s, -0.5 + 0.14 * s, Tuned(cents[s / 2]));
    }

    static void Cymbals(Song song)
    {
        var metal = song.Part(-24.5, -12, x => x.Highpass(300));
        foreach (int bar in new[] { 1, 5, 9, 13, 17, 21, 29, 33, 37, 41 })
            metal.Note(Get(16, 128), BeatOf(bar), 4, bar % 8 == 1 ? 57 : 49, bar is 5 or 13 or 29 ? 0.95 : 0.7, bar % 8 == 1 ? -0.4 : 0.4);
        foreach (int bar in new[] { 4, 12, 28, 44 })
            metal.Add(Get(119).Note(60, 0.8, 2.2), BeatOf(bar + 1) - 2.1 / song.Beat, -1);
    }

    /// <summary>Taikos and timpani: three, three, two.</summary>
    static void Taikos(Song song)
    {
        var taiko = song.Part(-22.5, -9, x => x.Bell(90, 0.9, 2));
        var drum = Get(116);
        var concert = Get(116, 8);
        var timpani = Get(47);
        (double Beat, double Force)[] calm = [(0, 1), (3, 0.6)];
        (double Beat, double Force)[] driving = [(0, 1), (1.5, 0.85), (3, 0.9), (0.75, 0.4), (2.25, 0.4), (3.5, 0.55)];
        for (int bar = 1; bar <= bars.Length; bar++)
        {
            double b = BeatOf(bar);
            double f = IsBreak(bar) ? (bar > 24 ? 0.62 : 0.5) : 0.85;
            foreach (var (t, a) in IsBreak(bar) && bar <= 24 ? calm : driving)
                for (int p = 0; p < 3; p++)
                    taiko.Note(drum, b + t + 0.008 * p, 1.5, p == 1 ? 46 : 55, f * a * (1 - 0.12 * p), -0.5 + 0.5 * p, Tuned(p == 1 ? -16 : 16));
            if (bar is 1 or 5 or 13 or 21 or 29 or 37 or 41)
            {
                taiko.Note(concert, b, 4, 36, 0.95);
                taiko.Note(timpani, b, 3, 38, 0.9, 0.2);
            }
            if (bar is 28 or 44)
                for (int s = 0; s < 16; s++)
                    taiko.Note(timpani, b + s * 0.25, 0.3, 33, 0.3 + 0.04 * s, 0.2);
        }
    }

    /// <summary>The bass gives way for a moment whenever the kick strikes.</summary>
    static void Bass(Song song, List<double> kicks)
    {
        var bass = song.Part(-21, -40);
        for (int bar = 1; bar <= bars.Length; bar++)
        {
            int root = harmony[bars[bar - 1]].bass;
            double b = BeatOf(bar);
            if (IsBreak(bar))
            {
                bass.Add(Synth.Bass(root, 4 * song.Beat, song.Chance, bar > 24 ? 500 + 120 * (bar - 24) : 300), b, -7);
                continue;
            }
            for (int s = 0; s < 16; s++)
                if (s % 4 != 1)
                    bass.Add(Synth.Bass(root + (s is 6 or 14 ? 12 : 0), 0.24 * song.Beat, song.Chance, s % 4 == 0 ? 1900 : 1100), b + s * 0.25,
                        s % 4 == 0 ? 0 : -2.5);
        }
        foreach (var ear in bass.Ears)
            foreach (double k in kicks)
                for (int i = 0, at = Dsp.Samples(k * song.Beat); i < Dsp.Samples(0.13); i++)
                    ear[(at + i) % ear.Length] *= 0.35 + 0.65 * Math.Pow(i / (0.13 * Dsp.Rate), 0.8);
    }

    /// <summary>The engine of the piece.</summary>
    static void Strings(Song song)
    {
        var low = song.Part(-20.2, -11, x => x.Highpass(90).Bell(190, 0.7, 4).HighShelf(2600, 6));
        var high = song.Part(-25, -9, x => x.Highpass(250).HighShelf(4000, 5));
        for (int bar = 1; bar <= bars.Length; bar++)
        {
            double b = BeatOf(bar);
            var tones = harmony[bars[bar - 1]].tones;
            if (!IsBreak(bar))
                LowStrings(low, bar);
            if (bar is >= 13 and <= 20 or >= 29 and <= 40)
                for (int s = 0; s < 8; s++)
                    high.Note(Get(48), b + s * 0.5, 0.3, tones[s % 3] + 12, s % 4 == 0 ? 0.75 : 0.5, -0.45, shortBow);
            if (IsBreak(bar))
                foreach (int k in tones)
                    high.Note(Get(44), b, 4, k + 12, 0.35 + 0.05 * (bar - 20), k % 2 == 0 ? -0.5 : 0.4, new Touch(0.12, 0.5), 0.1);
        }
    }

    static void LowStrings(Stem low, int bar)
    {
        var (root, tones) = harmony[bars[bar - 1]];
        int third = tones.Select(t => (t - root + 120) % 12).First(t => t is 3 or 4 or 5);
        int[] run = [0, 0, 7, 0, 0, 12, 0, 7, 0, 0, 7, 0, third + 12, 12, 7, 0];
        for (int s = 0; s < 16; s++)
        {
            double f = s % 8 is 0 or 3 or 6 ? 0.85 : 0.55;
            int k = root + 12 + run[s];
            low.Note(Get(48), BeatOf(bar) + s * 0.25, 0.17, k, f, -0.25, shortBow);
            low.Note(Get(42), BeatOf(bar) + s * 0.25, 0.17, k, f * 0.8, 0.35, new Touch(0.006, 0.08, 0.12));
        }
    }

    static void Horns(Song song)
    {
        var horns = song.Part(-20, -10, x => x.Highpass(110).Bell(460, 0.7, -4).HighShelf(2000, 5));
        var horn = Get(60);
        var trombone = Get(57);
        var trumpet = Get(56);
        horns.Tune(horn, BeatOf(5), Theme, 0.85, -0.2, 0, default, 0.035);
        horns.Tune(trombone, BeatOf(5), Theme, 0.6, 0.25, -12, default, 0.03);
        horns.Tune(horn, BeatOf(13), Theme, 0.85, -0.2, 0, default, 0.035);
        horns.Tune(trumpet, BeatOf(13), Theme, 0.7, 0.2, 0, default, 0.03);
        horns.Tune(trombone, BeatOf(13), Theme, 0.6, 0.3, -12, default, 0.03);
        horns.Tune(trumpet, BeatOf(29), Second, 0.75, 0.15, 0, default, 0.03);
        horns.Tune(horn, BeatOf(29), Second, 0.9, -0.2, -12, default, 0.035);
        horns.Tune(Get(61), BeatOf(29), Second, 0.55, 0, -12, default, 0.03);
        horns.Tune(horn, BeatOf(25), "Bb4:4 | G4:4 | A4:4 | C#5:2 E5:2", 0.6, -0.2, 0, default, 0.035);
    }

    static void BrassChords(Song song)
    {
        var chords = song.Part(-26, -10, x => x.Highpass(120).Bell(220, 0.8, 3).Bell(600, 0.8, -3).HighShelf(2500, 3));
        for (int bar = 1; bar <= bars.Length; bar++)
        {
            var tones = harmony[bars[bar - 1]].tones;
            if (bar <= 4 || bar > 40)
                foreach (var (t, f) in new[] { (0.0, 1.0), (1.5, 0.8), (3.0, 0.85) })
                    foreach (int k in tones)
                        chords.Note(Get(61), BeatOf(bar) + t, 0.55, k - 12, 0.8 * f, 0.1, new Touch(double.NaN, 0.12), 0.03);
            else if (!IsBreak(bar))
                foreach (int k in tones)
                    chords.Note(Get(60), BeatOf(bar), 3.8, k - 12, 0.5, k % 2 == 0 ? -0.3 : 0.3, default, 0.035);
        }
    }

    /// <summary>They join the horns from the second statement on.</summary>
    static void Violins(Song song)
    {
        var violins = song.Part(-24.5, -8, x => x.Highpass(300).HighShelf(4500, 5));
        var bow = new Touch(0.035, 0.3);
        violins.Tune(Get(48), BeatOf(13), Theme, 0.8, -0.35, 12, bow, 0.05);
        violins.Tune(Get(40), BeatOf(13), Theme, 0.5, -0.15, 12, default, 0.06);
        violins.Tune(Get(48), BeatOf(29), Second, 0.85, -0.35, 0, bow, 0.05);
        violins.Tune(Get(48), BeatOf(29), Second, 0.6, 0.3, 12, bow, 0.05);
    }

    /// <summary>Sings in the break, and an octave higher in the finale.</summary>
    static void Choir(Song song)
    {
        var choir = song.Part(-25, -7, x => x.Highpass(180).Bell(600, 0.8, -3).HighShelf(3000, 4));
        for (int bar = 21; bar <= 40; bar++)
            foreach (int k in harmony[bars[bar - 1]].tones)
                choir.Note(Get(52), BeatOf(bar), 3.9, k + (bar >= 29 ? 12 : 0), bar >= 29 ? 0.75 : 0.55 + 0.03 * (bar - 21),
                    k % 2 == 0 ? -0.4 : 0.4, new Touch(0.05, 0.4), 0.12);
    }

    /// <summary>Plucked electronic notes that answer themselves on the other side.</summary>
    static void Arpeggio(Song song)
    {
        var arp = song.Part(-25.5, -14, x => x.Highpass(350).HighShelf(5000, 4));
        for (int bar = 1; bar <= bars.Length; bar++)
        {
            var tones = harmony[bars[bar - 1]].tones;
            double open = IsBreak(bar) ? 900 + 480 * (bar - 21) : bar <= 4 ? 900 + 500 * bar : 3200;
            for (int s = 0; s < 16; s++)
            {
                int k = tones[s * 2 % 3] + (s % 4 == 3 ? 24 : 12);
                var p = Synth.Pluck(k, 0.3, song.Chance, open, 0.22);
                double b = BeatOf(bar) + s * 0.25;
                arp.Add(p, b, s % 4 == 0 ? 0 : -3, -0.55);
                arp.Add(p, b + 0.75, -8, 0.75);
                arp.Add(p, b + 1.5, -15, -0.75);
            }
        }
    }

    /// <summary>What leads to a new section, and the blow with which it begins.</summary>
    static void Swells(Song song)
    {
        var swell = song.Part(-27, -12);
        foreach (var (bar, length) in new[] { (5, 2), (13, 1), (29, 4), (45, 2) })
            swell.Add(Synth.Riser(length * song.Bar, song.Chance), BeatOf(bar - length), length == 1 ? -5 : 0);
        foreach (int bar in new[] { 1, 21, 29, 41 })
            swell.Add(Synth.Boom(song.Chance), BeatOf(bar), 2);
    }
}
