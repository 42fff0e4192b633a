namespace OrrinEngine;

/// <summary>A recorded movement: curves for nodes below the object that plays it.</summary>
public sealed class AnimationClip : DataAsset
{
    [Stored] float length;

    /// <summary>In seconds; up to the last key when nothing else is set.</summary>
    public float Length
    {
        get
        {
            if (length > 0) return length;
            var last = 0f;
            foreach (var track in Tracks) last = MathF.Max(last, track.Length);
            return last;
        }
        set => length = value;
    }

    [Stored] public WrapMode Wrap { get; set; } = WrapMode.Once;

    [Stored] public List<ClipTrack> Tracks { get; set; } = [];

    [Stored] public List<ClipEvent> Events { get; set; } = [];
}
