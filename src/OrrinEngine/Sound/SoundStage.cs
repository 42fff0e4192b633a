namespace OrrinEngine;

/// <summary>All sources that play, and where their sound goes.</summary>
static class SoundStage
{
    /// <summary>8 dB less, so that words are understood in a fight.</summary>
    const float VolumeBesidesSpeech = 0.4f;

    const float SecondsToYield = 0.15f;

    static readonly List<AudioSource> playing = [];

    /// <summary>Volume factor for all sources that aren't speech; below 1 while somebody speaks.</summary>
    public static float BesidesSpeech { get; private set; } = 1;

    /// <summary>The mixer; null without a sound device. Playback then goes on unheard.</summary>
    public static Mixer? Output { get; set; }

    public static void Add(AudioSource source)
    {
        if (!playing.Contains(source)) playing.Add(source);
    }

    /// <summary>Updates volumes and positions. Called once a frame, after everything has moved.</summary>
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
