using static SoundMaker.Dsp;

namespace SoundMaker;

/// <summary>
/// The calm voice of the cockpit. It is a speech synthesiser's (flite, voice "slt"), as the real thing often was,
/// heard through the helmet's loudspeaker.
/// </summary>
static class Voice
{
    public static IEnumerable<Clip> Clips() =>
    [
        Line("voice_pull_up", "Pull up! Pull up!", "Ground ahead"),
        Line("voice_altitude", "Altitude. Altitude.", "Too low"),
        Line("voice_missile", "Missile! Missile!", "Missile launched at the own plane"),
        Line("voice_stall", "Stall. Stall.", "Stall"),
        Line("voice_damage", "Warning. Damage critical.", "Own plane badly hit"),
        Line("voice_target_destroyed", "Target destroyed.", "Enemy shot down"),
    ];

    static Clip Line(string name, string text, string use) =>
        new(name, Kind.Once, -18, 5, $"{use}: \"{text}\"", () => [Speak(text)], "voice: flite slt");

    static double[] Speak(string text)
    {
        var (speech, rate) = Files.Speech(text);
        double factor = rate / (double)Rate;
        var y = speech[0].Speed(_ => factor, speech[0].Length / (double)rate).Highpass(120);
        int first = Array.FindIndex(y, v => Math.Abs(v) > 0.03 * y.Peak());
        y = y[Math.Max(0, first - Samples(0.015))..]; // a warning must not dawdle
        // Even level first, so that the overload of the small loudspeaker colours every syllable alike.
        var level = y.Map(Math.Abs).Lowpass(14);
        level = [.. level.Reverse()];
        level = [.. level.Lowpass(14).Reverse()];
        double floor = 0.5 * level.Average();
        var even = new double[y.Length];
        for (int i = 0; i < y.Length; i++)
            even[i] = y[i] / Math.Pow(Math.Max(floor, level[i]), 0.8);
        return Cockpit.Speaker(even, false);
    }
}
