namespace OrrinEngine;

/// <summary>A curve through keyframes with tangents (cubic Hermite spline). Outside its keys it keeps the first or last value.</summary>
public sealed class AnimationCurve
{
    List<Keyframe> keys = [];

    public AnimationCurve()
    {
    }

    public AnimationCurve(params ReadOnlySpan<Keyframe> keys)
    {
        foreach (var key in keys) AddKey(key);
    }

    /// <summary>The keyframes in order of time.</summary>
    public IReadOnlyList<Keyframe> Keys => keys;

    /// <summary>The keys as files store them, in any order.</summary>
    [Stored]
    List<Keyframe> StoredKeys { get => keys; set => keys = [.. value.OrderBy(key => key.Time)]; }

    /// <summary>The time of the last key.</summary>
    public float Length => keys.Count == 0 ? 0 : keys[^1].Time;

    /// <summary>A straight line between two points.</summary>
    public static AnimationCurve Linear(float time0 = 0, float value0 = 0, float time1 = 1, float value1 = 1)
    {
        var slope = time1 == time0 ? 0 : (value1 - value0) / (time1 - time0);
        return new AnimationCurve(new Keyframe(time0, value0, slope, slope), new Keyframe(time1, value1, slope, slope));
    }

    /// <summary>A curve between two points that starts and ends horizontally.</summary>
    public static AnimationCurve EaseInOut(float time0 = 0, float value0 = 0, float time1 = 1, float value1 = 1) =>
        new(new Keyframe(time0, value0), new Keyframe(time1, value1));

    public static AnimationCurve Constant(float value) => new(new Keyframe(0, value));

    /// <summary>Adds a keyframe and returns its index, or -1 if there already is one at that time.</summary>
    public int AddKey(Keyframe key)
    {
        var index = 0;
        while (index < keys.Count && keys[index].Time < key.Time) index++;
        if (index < keys.Count && keys[index].Time == key.Time) return -1;
        keys.Insert(index, key);
        return index;
    }

    public int AddKey(float time, float value, float inTangent = 0, float outTangent = 0) =>
        AddKey(new Keyframe(time, value, inTangent, outTangent));

    public void Clear() => keys.Clear();

    /// <summary>The curve's value at a time; 0 without keys.</summary>
    public float Evaluate(float time)
    {
        if (keys.Count == 0) return 0;
        if (!(time > keys[0].Time)) return keys[0].Value;
        if (time >= keys[^1].Time) return keys[^1].Value;

        var (low, high) = (0, keys.Count - 1);
        while (high - low > 1)
        {
            var middle = (low + high) / 2;
            if (keys[middle].Time <= time)
                low = middle;
            else
                high = middle;
        }

        return Between(keys[low], keys[high], time);
    }

    static float Between(in Keyframe a, in Keyframe b, float time)
    {
        if (float.IsInfinity(a.OutTangent) || float.IsInfinity(b.InTangent)) return a.Value;
        var span = b.Time - a.Time;
        var t = (time - a.Time) / span;
        var t2 = t * t;
        var t3 = t2 * t;
        return (2 * t3 - 3 * t2 + 1) * a.Value + (t3 - 2 * t2 + t) * span * a.OutTangent +
               (3 * t2 - 2 * t3) * b.Value + (t3 - t2) * span * b.InTangent;
    }
}
