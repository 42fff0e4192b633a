using static SoundMaker.Dsp;
using static SoundMaker.SoundFont;

namespace SoundMaker;

/// <summary>
/// Sounds of menus, in stereo. They share the key of the hangar music (D major), so that a click never argues with
/// the tune. The longer ones are small pieces for real instruments.
/// </summary>
static class Interface
{
    const string Instruments = "instruments: FluidR3 GM";

    public static IEnumerable<Clip> Clips() =>
    [
        new("ui_hover", Kind.Once, -36, 5, "Pointer enters a button", Hover),
        new("ui_click", Kind.Once, -28, 5, "Button pressed, tab changed", Click),
        new("ui_confirm", Kind.Once, -23, 5, "Choice accepted, equipment fitted", Confirm, Instruments),
        new("ui_back", Kind.Once, -26, 5, "Back, window closes", Back, Instruments),
        new("ui_error", Kind.Once, -23, 5, "Not possible, not enough money", Error),
        new("ui_notify", Kind.Once, -25, 5, "Message, invitation", Notify, Instruments),
        new("ui_reward", Kind.Once, -18, 5, "Reward, new plane, rise in rank", Reward, Instruments),
        new("mission_won", Kind.Once, -15, 5, "Battle won", Won, Instruments),
        new("mission_lost", Kind.Once, -17, 5, "Battle lost", Lost, Instruments),
    ];

    /// <summary>Spreads a mono sound a little: the right ear hears it a breath later and slightly duller.</summary>
    static double[][] Wide(double[] x, double milliseconds = 0.35)
    {
        var right = new double[x.Length + Samples(milliseconds / 1000)];
        right.Add(x.HighShelf(6000, -1.5), milliseconds / 1000);
        return [[.. x, .. new double[right.Length - x.Length]], right];
    }

    static double[][] Hover()
    {
        var r = new Random(7100);
        var y = new double[Samples(0.12)];
        y.Add(White(Samples(0.02), r).Times(Hit(0.0008, 0.012)).Bandpass(4300, 0.9).UnitPeak(), 0, -6);
        y.Add(Sine(0.1, _ => Synth.Hz(86)).Times(Hit(0.002, 0.05)), 0.001, -9);
        y.Add(Sine(0.1, _ => Synth.Hz(74)).Times(Hit(0.002, 0.06)), 0.001, -12);
        return Wide(y);
    }

    static double[][] Click()
    {
        var r = new Random(7200);
        var y = new double[Samples(0.25)];
        // A good switch: a light touch, then the firm seat a few milliseconds later.
        y.Add(Struck(0.05, r, 2300, 12, 0.022, 1.3, 0.001, 0.8), 0, -8);
        y.Add(Struck(0.08, r, 980, 18, 0.045, 1.22, 0.001, 0.5), 0.009, 0);
        y.Add(Sine(0.12, Glide((0, 330), (0.02, 196), (0.1, 147))).Times(Hit(0.0008, 0.06)), 0.009, -9);
        y.Add(Sine(0.15, _ => Synth.Hz(81)).Times(Hit(0.002, 0.10)), 0.010, -15);
        return Wide(y.Lowpass(9500).In(Space.Cockpit, -15, 0.25));
    }

    static double[][] Confirm()
    {
        var song = new Song(120, 0.7, 7300, false);
        var damped = new Touch(double.NaN, 0.3);
        var bells = song.Part(-20, -11);
        var wood = song.Part(-21, -13);
        var low = song.Part(-30, -30);
        bells.Note(Get(11), 0.02, 0.3, Song.Key("D5"), 0.6, -0.15, damped);
        bells.Note(Get(11), 0.18, 0.5, Song.Key("A5"), 0.75, 0.15, damped);
        bells.Note(Get(8), 0.18, 0.5, Song.Key("D6"), 0.45, 0.3, damped);
        wood.Note(Get(12), 0.02, 0.5, Song.Key("D5"), 0.7, -0.1);
        wood.Note(Get(12), 0.18, 0.5, Song.Key("A5"), 0.85, 0.1);
        low.Add(Wide(Sine(0.2, Glide((0, 196), (0.05, 147))).Times(Hit(0.001, 0.12))), 0.02);
        return song.Mix(0.8);
    }

    static double[][] Back()
    {
        var song = new Song(120, 0.7, 7400, false);
        var wood = song.Part(-22, -12, x => x.Lowpass(5000));
        var air = song.Part(-36, -12);
        wood.Note(Get(12), 0.02, 0.5, Song.Key("A4"), 0.7, 0.12);
        wood.Note(Get(12), 0.19, 0.6, Song.Key("D4"), 0.7, -0.12);
        air.Add([.. Enumerable.Range(0, 2)
            .Select(_ => White(Samples(0.25), song.Chance).BandpassMoving(Glide((0, 3800), (0.22, 700)), 1.2).Times(Hit(0.03, 0.3)))], 0);
        return song.Mix(0.9);
    }

    static double[][] Error()
    {
        var r = new Random(7500);
        var y = new double[Samples(0.5)];
        foreach (double at in new[] { 0.0, 0.13 })
        {
            // Two tones a half step apart: they rub, but softly, as behind a felt.
            var tone = Sum(Synth.Saw(0.16, _ => Synth.Hz(50), 0.2), Synth.Saw(0.16, _ => Synth.Hz(51), 0.6))
                .LowpassMoving(Glide((0, 1500), (0.12, 420)), 0.9).Times(Hit(0.003, 0.2));
            y.Add(tone, at, -4);
            y.Add(Struck(0.1, r, 310, 12, 0.05, 1.35), at, -9);
        }
        return Wide(y.In(Space.Cockpit, -12, 0.5), 0.6);
    }

    static double[][] Notify()
    {
        var song = new Song(120, 1.1, 7600, false);
        var bells = song.Part(-22, -7);
        bells.Note(Get(11), 0.02, 0.5, Song.Key("F#5"), 0.6, 0.2, new Touch(double.NaN, 0.4));
        bells.Note(Get(11), 0.28, 0.8, Song.Key("E6"), 0.55, -0.2, new Touch(double.NaN, 0.5));
        bells.Note(Get(8), 0.28, 1, Song.Key("E6"), 0.35, -0.2);
        return song.Mix(1.2);
    }

    static double[][] Reward()
    {
        var song = new Song(120, 2.1, 7700, false);
        var r = song.Chance;
        var sparkle = song.Part(-22, -6);
        var harp = song.Part(-22, -8);
        var chord = song.Part(-21, -8, x => x.Highpass(120));
        var hit = song.Part(-27, -14);
        string[] run = ["D4", "F#4", "A4", "D5", "F#5", "A5", "D6", "F#6"];
        for (int i = 0; i < run.Length; i++)
            harp.Note(Get(46), 0.05 + i * 0.12, 3, Song.Key(run[i]), 0.55 + 0.05 * i, -0.5 + 0.14 * i);
        foreach (var (b, k) in new[] { (1.0, "A5"), (1.25, "D6"), (1.5, "F#6"), (1.75, "A6"), (2.5, "D7") })
        {
            sparkle.Note(Get(9), b, 2, Song.Key(k), 0.6, 0.3);
            sparkle.Note(Get(8), b + 0.02, 2, Song.Key(k) - 12, 0.6, -0.3);
        }
        foreach (var k in new[] { "D3", "A3", "F#4", "A4", "D5" })
        {
            chord.Note(Get(48), 1.0, 3.4, Song.Key(k), 0.75, k[0] == 'A' ? -0.4 : 0.3, new Touch(0.03, 0.9), 0.05);
            chord.Note(Get(60), 1.0, 2.6, Song.Key(k), 0.6, 0.1, new Touch(double.NaN, 0.7), 0.035);
        }
        hit.Note(Get(47), 1.0, 3, Song.Key("D2"), 0.8);
        hit.Note(Get(0, 128), 1.0, 4, 49, 0.6, 0.3);
        hit.Add(Synth.Riser(0.5, r), 0, -18);
        return song.Mix(2.2);
    }

    static double[][] Won()
    {
        var song = new Song(132, 4.2, 7800, false);
        var horn = Get(60);
        var trumpet = Get(56);
        var trombone = Get(57);
        // Call, answer, and a chord that stands.
        const string call = "D4:.75 A4:.25 D5:1.5 C5:.25 D5:.25 E5:1 | F#5:1.5 E5:.5 D5:.5 E5:.5 F#5:5";
        var lead = song.Part(-18, -8, x => x.Highpass(120).Bell(1800, 0.8, 2));
        lead.Tune(trumpet, 0.1, call, 0.8, 0.15, 0, default, 0.03);
        lead.Tune(horn, 0.1, call, 0.9, -0.2, 0, default, 0.035);
        lead.Tune(trombone, 0.1, call, 0.6, 0.3, -12, default, 0.03);
        var under = song.Part(-21, -8, x => x.Highpass(90));
        foreach (var (b, beats, keys) in new (double, double, string[])[] { (0.85, 2.9, ["D3", "A3", "F#4"]), (4.1, 2, ["G3", "B3", "D4"]),
            (6.1, 1, ["A3", "C#4", "E4"]), (7.1, 5, ["D3", "A3", "D4", "A4", "D5"]) })
            foreach (var k in keys)
            {
                under.Note(Get(48), b, beats, Song.Key(k), 0.8, -0.3, new Touch(0.03, 0.5), 0.05);
                under.Note(trombone, b, beats, Song.Key(k), 0.55, 0.3, default, 0.03);
            }
        var drums = song.Part(-21, -9);
        foreach (var b in new[] { 0.85, 4.1, 6.1, 7.1 })
        {
            drums.Note(Get(47), b, 3, Song.Key(b is 4.1 ? "G2" : b is 6.1 ? "A2" : "D2"), 0.9);
            drums.Note(Get(116, 8), b, 3, 36, 0.8);
        }
        for (int i = 0; i < 8; i++)
            drums.Note(Get(48, 128), 6.1 + i * 0.125, 0.3, 38, 0.3 + 0.05 * i, 0.1);
        foreach (var b in new[] { 0.85, 7.1 })
            drums.Note(Get(16, 128), b, 5, 49, 0.85, 0.3);
        var shine = song.Part(-29, -5);
        for (int i = 0; i < 6; i++)
            shine.Note(Get(9), 7.1 + i * 0.25, 2, Song.Key(new[] { "D5", "A5", "D6", "F#6", "A6", "D7" }[i]), 0.5, 0.3);
        return song.Mix(2.2);
    }

    static double[][] Lost()
    {
        var song = new Song(72, 2.6, 7900, false);
        var tune = song.Part(-20, -6, x => x.Highpass(100));
        tune.Tune(Get(60), 0.1, "A4:1 F4:1 E4:1.5 D4:4", 0.6, -0.15, 0, default, 0.035, 1);
        tune.Tune(Get(42), 0.1, "A3:1 F3:1 E3:1.5 D3:4", 0.5, 0.2, 0, new Touch(0.08, 0.8), 0.1, 1);
        var chords = song.Part(-22, -6, x => x.Highpass(80));
        foreach (var (b, beats, keys) in new (double, double, string[])[] { (0.1, 2, ["D3", "A3", "F4"]), (2.1, 1.5, ["Bb2", "F3", "D4"]),
            (3.6, 4, ["D2", "D3", "A3", "F4"]) })
            foreach (var k in keys)
                chords.Note(Get(49), b, beats, Song.Key(k), 0.6, k[0] == 'D' ? -0.3 : 0.3, new Touch(0.25, 1.2), 0.12);
        var drum = song.Part(-27, -9);
        drum.Note(Get(116, 8), 0.1, 3, 36, 0.7);
        drum.Note(Get(47), 3.6, 3, Song.Key("D2"), 0.6);
        return song.Mix(2.8);
    }
}
