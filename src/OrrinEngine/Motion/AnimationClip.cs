namespace OrrinEngine;

/// <summary>A keyframe animation with curves for the nodes below the object that plays it.</summary>
public sealed class AnimationClip : DataAsset
{
    [Stored] float length;

    /// <summary>Length in seconds; by default the time of the last key.</summary>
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
