namespace OrrinEngine;

/// <summary>Adds up all voices for two speakers.</summary>
sealed class Mixer
{
    public const int Rate = 44100;

    /// <summary>Above this, peaks are bent instead of cut off.</summary>
    const float Knee = 0.8f;

    /// <summary>Loudness glides over a piece: short enough to follow, long enough not to click.</summary>
    const int PieceLength = 2 * 512;

    readonly Lock door = new();
    readonly List<Voice> voices = [];
    readonly List<Voice> ended = []; // some still belong to whoever plays them

    /// <summary>Adds a sound. Its voice is the caller's until <see cref="Voice.IsFree"/>.</summary>
    /// <param name="from">Where in the sound to start, in seconds.</param>
    public Voice Play(short[] samples, AudioClip clip, double from)
    {
        lock (door)
        {
            var unused = ended.FindIndex(static voice => voice.IsFree);
            var voice = unused < 0 ? new Voice() : ended[unused];
            if (unused >= 0) ended.RemoveAt(unused);
            voice.Begin(samples, clip.Channels, clip.Rate, from);
            voices.Add(voice);
            return voice;
        }
    }

    public void Clear()
    {
        lock (door)
        {
            voices.Clear();
            ended.Clear();
        }
    }

    /// <summary>Mixes the next samples, left and right alternating.</summary>
    public void Fill(Span<float> sound)
    {
        for (; sound.Length > PieceLength; sound = sound[PieceLength..]) FillPiece(sound[..PieceLength]);
        FillPiece(sound);
    }

    void FillPiece(Span<float> piece)
    {
        piece.Clear();
        lock (door)
        {
            for (var i = voices.Count - 1; i >= 0; i--)
            {
                voices[i].AddTo(piece, Rate);
                if (!voices[i].IsOver) continue;
                ended.Add(voices[i]);
                voices.RemoveAt(i);
            }
        }

        foreach (ref var sample in piece)
            if (MathF.Abs(sample) > Knee)
                sample = MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh((MathF.Abs(sample) - Knee) / (1 - Knee)), sample);
    }
}
