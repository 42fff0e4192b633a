namespace SoundMaker;

/// <summary>
/// Vorbis codes start and end of a file apart from each other, so a loop that joined perfectly may click a little
/// after coding. As a loop may begin anywhere, some turns of it are coded and the best one is kept.
/// </summary>
static class Seam
{
    public static double[][] Turn(double[][] ch, int by) => [.. ch.Select(c => (double[])[.. c[by..], .. c[..by]])];

    /// <summary>
    /// How far the join stands out, in dB, against the loudest hundredth of all other places. The measure is what
    /// linear prediction from the samples before cannot foresee, which is where a break in the wave shows first.
    /// </summary>
    public static double Click(double[][] ch)
    {
        double worst = -99;
        foreach (var x in ch)
        {
            int n = x.Length;
            const int order = 32, around = 48;
            var ac = new double[order + 1];
            for (int k = 0; k <= order; k++)
                for (int i = k; i < n; i++)
                    ac[k] += x[i] * x[i - k];
            ac[0] = ac[0] * (1 + 1e-9) + 1e-9;
            var a = new double[order + 1];
            a[0] = 1;
            double error = ac[0];
            for (int k = 1; k <= order; k++)
            {
                double s = 0;
                for (int j = 0; j < k; j++)
                    s += a[j] * ac[k - j];
                double reflect = -s / error;
                var old = (double[])a.Clone();
                for (int j = 1; j <= k; j++)
                    a[j] = old[j] + reflect * old[k - j];
                error *= 1 - reflect * reflect;
            }
            var power = new double[n];
            for (int i = 0; i < n; i++)
            {
                double e = 0;
                for (int k = 0; k <= order; k++)
                {
                    int j = i - k;
                    e += a[k] * x[j < 0 ? j + n : j];
                }
                power[i] = e * e;
            }
            var local = new double[n];
            double sum = 0;
            for (int i = -around; i < around; i++)
                sum += power[(i + n) % n];
            for (int i = 0; i < n; i++)
            {
                local[i] = sum;
                sum += power[(i + around) % n] - power[(i - around + n) % n];
            }
            double join = 0;
            for (int i = -around; i <= around; i++)
                join = Math.Max(join, local[(i + n) % n]);
            var rest = local[(2 * around)..^(2 * around)];
            Array.Sort(rest);
            worst = Math.Max(worst, 10 * Math.Log10((join + 1e-15) / (rest[(int)(rest.Length * 0.99)] + 1e-15)));
        }
        return worst;
    }
}
