namespace OrrinEngine;

/// <summary>All sources that play, and where their sound goes.</summary>
static class SoundStage
{
    static readonly List<AudioSource> playing = [];

    /// <summary>Null without a sound device: then nothing is mixed, but all else goes on.</summary>
    public static Mixer? Output { get; set; }

    public static void Add(AudioSource source)
    {
        if (!playing.Contains(source)) playing.Add(source);
    }

    /// <summary>Once a frame, after everything has moved.</summary>
    public static void Update()
    {
        for (var i = playing.Count - 1; i >= 0; i--)
            if (!playing[i].Step(Output))
                playing.RemoveAt(i);
    }

    [ResetState]
    static void Reset()
    {
        playing.Clear();
        Output?.Clear();
    }
}
