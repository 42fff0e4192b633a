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

    public void Add(Voice voice)
    {
        lock (door) voices.Add(voice);
    }

    public void Clear()
    {
        lock (door) voices.Clear();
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
            foreach (var voice in voices) voice.AddTo(piece, Rate);
            voices.RemoveAll(static voice => voice.IsOver);
        }

        foreach (ref var sample in piece)
            if (MathF.Abs(sample) > Knee)
                sample = MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh((MathF.Abs(sample) - Knee) / (1 - Knee)), sample);
    }
}
