namespace OrrinEngine;

/// <summary>One sound on its way to the speakers. The frame loop turns its knobs, the mixer reads its samples.</summary>
sealed class Voice
{
    short[] samples = [];
    int channels;
    int rate;
    int frames;
    double position;
    float left, right;
    bool isHeard;

    public float Pitch { get; set; }

    public bool Loop { get; set; }

    /// <summary>Volume for the left and right speaker. Changes are spread over the next buffer, so that nothing clicks.</summary>
    public (float Left, float Right) Loudness { get; set; }

    /// <summary>Fades the sound out and ends it.</summary>
    public bool IsEnding { get; set; }

    /// <summary>Nobody turns its knobs any more: once it is over, the mixer reuses it.</summary>
    public bool IsFree { get; set; }

    public bool IsOver { get; private set; }

    /// <param name="from">Where in the sound to start, in seconds.</param>
    public void Begin(short[] samples, int channels, int rate, double from)
    {
        this.samples = samples;
        this.channels = channels;
        this.rate = rate;
        (frames, position) = (samples.Length / channels, from * rate);
        Pitch = 1;
        Loop = false;
        Loudness = (1, 1);
        (left, right) = (0, 0);
        isHeard = false;
        IsEnding = false;
        IsFree = false;
        IsOver = false;
    }

    /// <summary>Adds the next samples to a stereo buffer.</summary>
    public void AddTo(Span<float> piece, int outputRate)
    {
        var (toLeft, toRight) = IsEnding ? (0, 0) : Loudness;
        if (!isHeard && position == 0) (left, right) = (toLeft, toRight); // a beginning keeps its edge
        isHeard = true;

        var step = Pitch * rate / outputRate;
        var (leftStep, rightStep) = ((toLeft - left) / (piece.Length / 2), (toRight - right) / (piece.Length / 2));
        for (var i = 0; i < piece.Length && !IsOver; i += 2)
        {
            left += leftStep;
            right += rightStep;
            piece[i] += left * Sample(0);
            piece[i + 1] += right * Sample(channels - 1);
            position += step;
            if (position >= frames) Wrap();
        }

        (left, right) = (toLeft, toRight);
        IsOver |= IsEnding;
    }

    void Wrap()
    {
        if (Loop)
            position %= frames;
        else
            IsOver = true;
    }

    /// <summary>The curve through four neighbours, which keeps high tones clean at any pitch.</summary>
    float Sample(int channel)
    {
        var at = (int)position;
        var t = (float)(position - at);
        var b = Value(at, channel);
        if (t == 0) return b;
        var a = Value(at - 1, channel);
        var c = Value(at + 1, channel);
        var d = Value(at + 2, channel);
        return b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));
    }

    float Value(int frame, int channel)
    {
        if ((uint)frame >= (uint)frames)
        {
            if (!Loop) return 0;
            frame = (frame + frames) % frames;
        }

        return samples[frame * channels + channel] / 32768f;
    }
}
