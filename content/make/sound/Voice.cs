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
    ];

    /// <summary>What the player's pilot says on the radio, as a man and as a woman. The HUD's texts for them are in voices.json.</summary>
    public static IEnumerable<Clip> PilotClips() =>
    [
        .. PilotLine("pilot_start", "Weapons hot. Let's go!", "A fight begins"),
        .. PilotLine("pilot_kill_1", "Splash one!", "The player shoots a plane down"),
        .. PilotLine("pilot_kill_2", "Bandit down!", "The same"),
        .. PilotLine("pilot_kill_3", "Good kill. Who's next?", "The same"),
        .. PilotLine("pilot_destroyed", "Target destroyed.", "The player destroys another unit"),
        .. PilotLine("pilot_wounds", "That one hurt them!", "The player wounds an enemy pilot"),
        .. PilotLine("pilot_wounded", "I'm hit! Give me a moment.", "The own pilot is wounded"),
        .. PilotLine("pilot_overtime", "It's not over yet!", "Overtime begins"),
        .. PilotLine("pilot_win", "The sky is ours!", "Battle won"),
        .. PilotLine("pilot_draw", "We'll call it even.", "Battle drawn"),
        .. PilotLine("pilot_lose", "We'll get them next time.", "Battle lost"),
        .. PilotLine("pilot_order", "All planes, listen up!", "The player gives a command"),
    ];

    static Clip[] PilotLine(string name, string text, string use) => [Line(name + "_male", text, use, "rms"), Line(name + "_female", text, use)];

    static Clip Line(string name, string text, string use, string voice = "slt") =>
        new(name, Kind.Once, -18, 5, $"{use}: \"{text}\"", () => [Speak(text, voice)], $"voice: flite {voice}");

    static double[] Speak(string text, string voice)
    {
        var (speech, rate) = Files.Speech(text, voice);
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
