namespace Zarn;

/// <summary>Random choices, uniform or weighted.</summary>
public static class RandomUtils
{
    /// <summary>True with the given probability: never at 0, always at 1.</summary>
    public static bool Choose(float prob) => prob >= 1 || (prob > 0 && Rng.Value < prob);

    /// <summary>Draws an index by weight. If all weights are 0, it is the last one.</summary>
    public static int Choose(float[] probs)
    {
        var index = Draw(probs);
        return index >= 0 ? index : probs.Length - 1;
    }

    /// <exception cref="ArgumentException">The lists don't fit, or all weights are 0.</exception>
    public static T Choose<T>(List<T>? gos, List<float>? prob)
    {
        if (!Fit(gos, prob)) throw new ArgumentException("invalid args!");
        var index = Draw(prob!);
        return index >= 0 ? gos![index] : throw new ArgumentException("nothing choose");
    }

    public static T AvgRandomChoose<T>(List<T> gos) => gos[Rng.Range(0, gos.Count)];

    /// <summary>Draws several items by weight. Each comes at most once unless "repeat" is set. Items with weight 0 are never drawn.</summary>
    public static List<T> RandomChoose<T>(List<T>? waitForChoose, List<float>? prob, int chooseCnt, bool repeat = true)
    {
        var chosen = new List<T>();
        if (!Fit(waitForChoose, prob))
        {
            Log.Error("invalid args!");
            return chosen;
        }

        if (!repeat && chooseCnt > waitForChoose!.Count)
        {
            Log.Warning("chooseCnt is too big!");
            chooseCnt = waitForChoose.Count;
        }

        var weights = prob!.ToArray();
        for (var round = 0; round < chooseCnt; round++)
        {
            var index = Draw(weights);
            if (index < 0) break;
            chosen.Add(waitForChoose![index]);
            if (!repeat) weights[index] = 0;
        }

        return chosen;
    }

    static bool Fit<T>(List<T>? items, List<float>? weights) => items?.Count > 0 && items.Count == weights?.Count;

    /// <summary>Draws an index with the given weights; -1 if none is above 0.</summary>
    static int Draw(IReadOnlyList<float> weights)
    {
        var draw = Rng.Range(0, weights.Sum());
        var last = -1;
        for (var i = 0; i < weights.Count; i++)
        {
            if (weights[i] <= 0) continue;
            if (draw < weights[i]) return i;
            draw -= weights[i];
            last = i; // takes the top of the range, and what rounding leaves over
        }

        return last;
    }
}
