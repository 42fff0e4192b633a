using static SoundMaker.SoundFont;

namespace SoundMaker;

/// <summary>
/// "First light": calm music for hangar and menus in D major, 76 beats a minute, 28 bars (88 s). Warm pads and harp,
/// a sparse piano tune, strings that take it over, and a pulse so soft that nobody tires of it.
/// </summary>
static class MusicHangar
{
    public static IEnumerable<Clip> Clips() =>
        [new("music_hangar", Kind.Loop, -20, 5, "Hangar, shop and menus", Play, "instruments: FluidR3 GM", true)];

    static readonly Dictionary<string, (int bass, int[] tones)> harmony = new()
    {
        ["D9"] = (38, [57, 61, 64, 66]),
        ["Bm"] = (35, [57, 62, 64, 66]),
        ["G9"] = (43, [57, 59, 62, 66]),
        ["As"] = (33, [59, 62, 64, 69]),
        ["A"] = (33, [57, 61, 64, 71]),
        ["Em"] = (40, [55, 59, 62, 66]),
        ["F#m"] = (42, [57, 61, 64, 68]),
        ["D/F#"] = (42, [57, 62, 64, 69]),
        ["G/D"] = (38, [59, 62, 66, 69]),
    };

    static readonly string[] bars = ("D9 D9 Bm Bm G9 G9 As A  D9 D9 Bm Bm G9 G9 As A  Em F#m G9 D/F# Em G9 As A  D9 G/D D9 As")
        .Split(' ', StringSplitOptions.RemoveEmptyEntries);

    const string Piano = "-:1 F#4:1 A4:1 E5:1 | D5:3 A4:1 | -:1 D5:.5 C#5:.5 B4:1 F#4:1 | A4:3 -:1 | -:1 B4:1 D5:1 F#5:1 | E5:2 D5:1 B4:1 | A4:2.5 B4:.5 D5:1 | C#5:3 -:1";
    const string Strings = "G4:2 B4:1 D5:1 | C#5:3 A4:1 | B4:2 D5:1 F#5:1 | F#5:2.5 E5:.5 D5:1 | B4:3 D5:1 | A4:2 B4:1 D5:1 | E5:3 D5:1 | C#5:4";

    static double[][] Play()
    {
        var song = new Song(76, bars.Length, 8200);
        var r = song.Chance;
        static double B(int bar) => (bar - 1) * 4;

        var pad = song.Part(-25, -8, x => x.Highpass(140).Bell(330, 0.8, -5).HighShelf(2500, 6));
        var bass = song.Part(-27, -30);
        var warm = song.Part(-27, -7, x => x.Highpass(150).Bell(330, 0.8, -5).HighShelf(2500, 8));
        for (int bar = 1; bar <= 28; bar++)
        {
            var (root, tones) = harmony[bars[bar - 1]];
            double open = bar is >= 17 and <= 24 ? 3000 : 2000;
            foreach (int k in new[] { root + 12 }.Concat(tones))
                pad.Add(Synth.Pad(k, 4 * song.Beat, r, 0.9, 1.6, 320, open), B(bar) - 0.15);
            bass.Note(Get(35), B(bar), 2.4, root, 0.6);
            bass.Note(Get(35), B(bar) + 2.5, 1.4, bar % 2 == 0 ? root + 7 : root, 0.45);
            var sub = Dsp.Sine(3.9 * song.Beat, _ => Synth.Hz(root))
                .Times(t => Math.Min(1, t / 0.08) * Math.Clamp((3.9 * song.Beat - t) / 0.3, 0, 1));
            bass.Add([sub, sub], B(bar), -15);
            foreach (int k in new[] { root + 12, root + 19 }.Concat(tones[1..]))
                warm.Note(Get(49), B(bar), 4.1, k, bar >= 17 ? 0.5 : 0.4, k % 2 == 0 ? -0.45 : 0.45, new Touch(0.5, 1.2), 0.25);
        }

        // Harp: broken chords, now and then a pause.
        var harp = song.Part(-27, -8, x => x.Highpass(160).Bell(330, 0.8, -3).HighShelf(2500, 7));
        int[] order = [0, 2, 1, 3, 2, 1, 3, 2];
        for (int bar = 1; bar <= 28; bar++)
            for (int s = 0; s < 8; s++)
                if (!(bar % 4 == 0 && s > 4))
                    harp.Note(Get(46), B(bar) + s * 0.5, 2, harmony[bars[bar - 1]].tones[order[s]] + (s is 3 or 6 ? 12 : 0),
                        s % 4 == 0 ? 0.55 : 0.38, s % 2 == 0 ? 0.25 : 0.5, new Touch(double.NaN, 1.2));

        var piano = song.Part(-23, -9, x => x.Bell(330, 0.8, -3).HighShelf(3000, 5));
        var soft = new Touch(double.NaN, 0.9);
        piano.Tune(Get(0), B(9), Piano, 0.5, -0.12, 0, soft, 0, 1.4);
        piano.Tune(Get(4), B(9), Piano, 0.3, 0.2, 0, soft, 0, 1.4);
        piano.Tune(Get(0), B(1), "-:2 A4:1 E5:1 | F#5:3 -:1 | -:4 | -:1 D5:1 B4:2 | -:4 | -:2 F#5:1 E5:1 | D5:4 | -:4", 0.42, -0.12, 0,
            soft, 0, 1.4);
        piano.Tune(Get(0), B(17), "-:3 B5:1 | A5:4 | -:4 | -:2 A5:1 F#5:1 | -:4 | -:3 F#5:1 | E5:4 | -:4 | -:1 F#4:1 A4:1 E5:1 | D5:4 | -:1 A4:1 E5:1 F#5:1 | E5:4", 0.42, -0.12, 0, soft, 0, 1.4);

        var tune = song.Part(-24, -7, x => x.Highpass(180).Bell(400, 0.8, -3).HighShelf(2500, 8));
        tune.Tune(Get(49), B(17), Strings, 0.7, -0.25, 0, new Touch(0.18, 0.6), 0.12, 1.02);
        tune.Tune(Get(42), B(17), Strings, 0.45, 0.25, -12, new Touch(0.12, 0.5), 0.1, 1.02);
        tune.Tune(Get(60), B(21), "-:4 | -:4 | E4:4 | E4:4", 0.35, 0.1);

        // Small lights: vibraphone and glass, far back in the hall.
        var lights = song.Part(-31, -2, x => x.Highpass(500).HighShelf(3000, 4));
        foreach (var (bar, key) in new[] { (2, "A5"), (4, "F#5"), (6, "D6"), (8, "E5"), (10, "F#5"), (12, "E6"), (14, "B5"), (16, "A5"),
            (18, "E6"), (20, "A5"), (22, "D6"), (24, "C#6"), (26, "B5"), (28, "E6") })
        {
            lights.Note(Get(11), B(bar) + 2.5, 3, Song.Key(key), 0.45, 0.6);
            lights.Note(Get(8), B(bar) + 3, 2, Song.Key(key) + 12, 0.25, -0.6);
        }

        // Pulse: a heart more than a drum.
        var pulse = song.Part(-29.5, -16, x => x.HighShelf(4000, 4));
        var kit = Get(40, 128);
        for (int bar = 5; bar <= 26; bar++)
        {
            foreach (var (t, db) in new[] { (0.0, 0.0), (1.75, -6), (2.0, -2) })
                pulse.Add([.. Synth.Kick(r).Select(k => k.Lowpass(260))], B(bar) + t, db);
            for (int s = 0; s < 8; s++)
                pulse.Note(Get(0, 128), B(bar) + s * 0.5, 0.3, 70, s % 2 == 1 ? 0.34 : 0.2, 0.4);
            if (bar >= 9)
            {
                pulse.Note(kit, B(bar) + 1, 0.5, 38, 0.3, -0.15);
                pulse.Note(kit, B(bar) + 3, 0.5, 38, 0.34, -0.15);
            }
        }
        return song.Mix(3.0);
    }
}
