/*
 * Turns interleaved stereo samples into pixels, with one Fourier spectrum for each column. Draw
 * mixes a window of 2048 frames to mono, fades its ends and calls Transform, which overwrites the
 * buffer with the spectrum. ColorOf then reads that buffer for each pixel, and Bin turns the
 * pixel's height into frequencies. One buffer serves all columns, so a column must be coloured
 * before the next is filled.
 */
namespace Gallery.Sound;

/// <summary>A picture of sound: time to the right, pitch upwards in octaves, loudness as brightness.</summary>
static class Spectrogram
{
    const int Window = 2048;
    const float LowestHz = 40, HighestHz = 16000;
    const float QuietestDb = -90;

    static readonly Gradient colors = new(
        new(0, Color.Parse("#06101C")), new(0.35f, Color.Parse("#5A2A8C")), new(0.65f, Color.Parse("#FF5A48")), new(1, Color.Parse("#FFE9A0")));

    /// <summary>Pixels from the bottom left.</summary>
    /// <param name="samples">Left and right in turns.</param>
    public static Color32[] Draw(float[] samples, int width, int height)
    {
        var picture = new Color32[width * height];
        var spectrum = new Complex[Window];
        for (var x = 0; x < width; x++)
        {
            // Leaving out one window's length keeps the last column inside the sound. A sound
            // shorter than the window gets negative starts, and frames outside it count as
            // silence.
            var start = (int)((samples.Length / 2 - Window) * (float)x / width);
            for (var i = 0; i < Window; i++)
            {
                var frame = start + i;
                var fade = 0.5 - 0.5 * Math.Cos(2 * Math.PI * i / Window);
                spectrum[i] = frame < 0 || frame * 2 >= samples.Length ? 0 : fade * (samples[frame * 2] + samples[frame * 2 + 1]) / 2;
            }

            Transform(spectrum);
            for (var y = 0; y < height; y++) picture[y * width + x] = ColorOf(spectrum, (float)y / height, (float)(y + 1) / height);
        }

        return picture;
    }

    /// <summary>The loudest of the tones that share a pixel.</summary>
    static Color32 ColorOf(Complex[] spectrum, float low, float high)
    {
        // Low pixels can be narrower than one bin, so each gets at least one.
        var (from, to) = (Bin(low), Math.Max(Bin(high), Bin(low) + 1));
        var loudest = 0.0;
        for (var i = from; i < to; i++) loudest = Math.Max(loudest, spectrum[i].Magnitude);
        // A full-scale tone has a magnitude near Window / 4, because the fade halves it and its
        // mirror image takes half of the rest. That gives 0 dB and the last colour; -45 dB gives
        // the middle. The small addend avoids the logarithm of zero.
        var db = 20 * MathF.Log10((float)loudest * 4 / Window + 1e-9f);
        return colors.Evaluate(1 - db / QuietestDb);
    }

    /// <summary>
    /// Height 0 gives bin 1 and height 1 gives bin 743, below the 1024 where the mirrored half
    /// begins.
    /// </summary>
    static int Bin(float height) => (int)(LowestHz * MathF.Pow(HighestHz / LowestHz, height) * Window / Recording.Rate);

    /// <summary>Fast Fourier transform in place.</summary>
    static void Transform(Complex[] values)
    {
        // Puts the values in bit-reversed order, which the passes below need; the length must be a
        // power of two. Of 8 values, 1 and 4 change places, and 3 and 6.
        for (int i = 1, j = 0; i < values.Length; i++)
        {
            var bit = values.Length >> 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j ^= bit;
            if (i < j) (values[i], values[j]) = (values[j], values[i]);
        }

        for (var size = 2; size <= values.Length; size *= 2)
        {
            var turn = Complex.FromPolarCoordinates(1, -2 * Math.PI / size);
            for (var start = 0; start < values.Length; start += size)
            {
                var factor = Complex.One;
                for (var i = start; i < start + size / 2; i++, factor *= turn)
                {
                    var (even, odd) = (values[i], factor * values[i + size / 2]);
                    (values[i], values[i + size / 2]) = (even + odd, even - odd);
                }
            }
        }
    }
}
