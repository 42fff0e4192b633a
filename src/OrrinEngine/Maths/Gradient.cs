namespace OrrinEngine;

/// <summary>A colour gradient from 0 to 1. Outside its keys it keeps the first or last colour.</summary>
public sealed class Gradient
{
    [Stored] List<GradientKey> keys = [];

    public Gradient()
    {
    }

    public Gradient(params ReadOnlySpan<GradientKey> keys)
    {
        foreach (var key in keys) Add(key);
    }

    /// <summary>The keys in order of time.</summary>
    public IReadOnlyList<GradientKey> Keys => keys;

    public void Add(GradientKey key)
    {
        var index = 0;
        while (index < keys.Count && keys[index].Time <= key.Time) index++;
        keys.Insert(index, key);
    }

    /// <summary>The gradient's colour at a time; white without keys.</summary>
    public Color Evaluate(float time)
    {
        if (keys.Count == 0) return Color.White;
        var next = 0;
        while (next < keys.Count && keys[next].Time <= time) next++;
        if (next == 0) return keys[0].Color;
        if (next == keys.Count) return keys[^1].Color;
        var (a, b) = (keys[next - 1], keys[next]);
        return Color.Lerp(a.Color, b.Color, (time - a.Time) / (b.Time - a.Time));
    }
}
