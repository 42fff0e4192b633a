namespace SoundMaker;

/// <summary>Makes one file: recipe, mastering, Vorbis, and a look at what came out.</summary>
static class Workshop
{
    /// <summary>How far the join of a loop may stand out, in dB: below the first no better one is looked for, above the second it clicks.</summary>
    const double GoodSeam = -6, AudibleSeam = 2;

    const int MostTurns = 12;

    public static Measured Make(Clip clip, string folder, int serial)
    {
        var ogg = Path.Combine(folder, clip.Name + ".ogg");
        var signal = Master.Finish(clip, clip.Recipe(), out _);
        var click = clip.Kind == Kind.Loop ? Join(clip, ref signal, Code) : 0;
        var heard = Code(signal);
        var peak = heard.Max(ear => ear.Peak());
        return new(clip, heard.Length, heard[0].Length / (double)Dsp.Rate, Master.Loudness(heard, clip.Kind == Kind.Loop), 20 * Math.Log10(peak),
            new FileInfo(ogg).Length, Fault());

        double[][] Code(double[][] sound)
        {
            var wav = Path.GetTempFileName();
            try
            {
                Files.WriteWav(wav, sound);
                Files.Encode(wav, ogg, clip.Quality, serial);
                return Files.Decode(ogg);
            }
            finally
            {
                File.Delete(wav);
            }
        }

        string Fault()
        {
            if (heard[0].Length != signal[0].Length) return "length changed";
            if (peak >= 0.999) return "clipped";
            if (heard.Max(ear => Math.Abs(ear.Average())) > 0.003) return "not centred";
            if (clip.Kind == Kind.Loop) return click > AudibleSeam ? "clicks at the seam" : "";
            return heard.Max(ear => ear[^Math.Min(ear.Length, 100)..].Peak()) > 0.003 * peak ? "breaks off" : "";
        }
    }

    /// <summary>Turns a loop until Vorbis joins its end and beginning without a click; gives what is left of it.</summary>
    static double Join(Clip clip, ref double[][] signal, Func<double[][], double[][]> code)
    {
        // What must begin on its first beat may turn only by a few milliseconds.
        var length = signal[0].Length;
        var step = clip.Anchored ? -Dsp.Samples(0.0011) : length / 13;
        var (best, least) = (signal, double.MaxValue);
        for (var turn = 0; turn < MostTurns && least > GoodSeam; turn++)
        {
            var turned = Seam.Turn(signal, (turn * step + length) % length);
            var click = Seam.Click(code(turned));
            if (click < least) (best, least) = (turned, click);
        }

        signal = best;
        return least;
    }
}
