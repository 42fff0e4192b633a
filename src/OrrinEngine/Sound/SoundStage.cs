namespace OrrinEngine;

/// <summary>All sources that play, and where their sound goes.</summary>
static class SoundStage
{
    /// <summary>8 dB less, so that words are understood in a fight.</summary>
    const float VolumeBesidesSpeech = 0.4f;

    const float SecondsToYield = 0.15f;

    static readonly List<AudioSource> playing = [];

    /// <summary>The share of their volume that sources have which are not speech: less while somebody speaks.</summary>
    public static float BesidesSpeech { get; private set; } = 1;

    /// <summary>Null without a sound device: then nothing is mixed, but all else goes on.</summary>
    public static Mixer? Output { get; set; }

    public static void Add(AudioSource source)
    {
        if (!playing.Contains(source)) playing.Add(source);
    }

    /// <summary>Once a frame, after everything has moved.</summary>
    public static void Update()
    {
        var wanted = playing.Exists(static source => source.IsSpeech && source.IsPlaying) ? VolumeBesidesSpeech : 1;
        BesidesSpeech = Mathx.MoveTowards(BesidesSpeech, wanted, (1 - VolumeBesidesSpeech) * Time.UnscaledDelta / SecondsToYield);
        for (var i = playing.Count - 1; i >= 0; i--)
            if (!playing[i].Step(Output))
                playing.RemoveAt(i);
    }

    [ResetState]
    static void Reset()
    {
        playing.Clear();
        BesidesSpeech = 1;
        Output?.Clear();
    }
}
