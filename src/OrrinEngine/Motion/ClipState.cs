namespace OrrinEngine;

/// <summary>The playback state of one clip in a player.</summary>
public sealed class ClipState
{
    readonly ClipPlayer player;
    readonly Transform?[] nodes;

    internal ClipState(ClipPlayer player, string name, AnimationClip clip)
    {
        this.player = player;
        Name = name;
        Clip = clip;
        Length = clip.Length;
        nodes = new Transform?[clip.Tracks.Count];
    }

    public string Name { get; }

    public AnimationClip Clip { get; }

    public float Length { get; }

    /// <summary>Seconds played, over all loops.</summary>
    public float Time { get; set; }

    /// <summary>Time as a share of the length: 0 at the start, 1 at the end, more in later loops.</summary>
    public float NormalizedTime
    {
        get => Length > 0 ? Time / Length : 0;
        set => Time = value * Length;
    }

    /// <summary>The playback speed: 1 as recorded, negative backwards.</summary>
    public float Speed { get; set; } = 1;

    /// <summary>What happens at the end of the clip. By default the clip itself decides.</summary>
    public WrapMode Wrap { get; set; }

    /// <summary>The wrap mode in effect: this state's own, or else the clip's.</summary>
    public WrapMode ActualWrap => Wrap != WrapMode.Default ? Wrap : Clip.Wrap != WrapMode.Default ? Clip.Wrap : WrapMode.Once;

    /// <summary>Puts all nodes where the clip has them at its present time.</summary>
    internal void Apply()
    {
        var time = ClipTime(Time);
        for (var i = 0; i < nodes.Length; i++)
        {
            var track = Clip.Tracks[i];
            if (!nodes[i].Exists()) nodes[i] = track.Path == "" ? player.Transform : player.Transform.Find(track.Path);
            if (nodes[i].OrNull() is { } node) track.Apply(node, time);
        }
    }

    /// <summary>Moves on, shows the pose and calls the events on the way. False at the end.</summary>
    internal bool Advance(float delta)
    {
        var before = Time;
        Time += delta * Speed;
        var isOver = ActualWrap == WrapMode.Once && (Speed < 0 ? Time <= 0 : Time >= Length);
        if (isOver) Time = Speed < 0 ? 0 : Length;
        Apply();
        CallEvents(before, Time);
        return !isOver;
    }

    /// <summary>Calls the events at the clip's very start. Later ones are called when the clip passes them.</summary>
    internal void CallFirstEvents()
    {
        foreach (var moment in Clip.Events)
            if (moment.Time == Time)
                Call(moment);
    }

    float ClipTime(float time) => ActualWrap switch
    {
        WrapMode.Loop when Length > 0 => time - MathF.Floor(time / Length) * Length,
        WrapMode.PingPong when Length > 0 => Mathx.PingPong(time, Length),
        _ => Math.Clamp(time, 0, Length),
    };

    void CallEvents(float from, float to)
    {
        foreach (var moment in Clip.Events)
            if (Passes(moment.Time, from, to))
                Call(moment);
    }

    bool Passes(float moment, float from, float to)
    {
        if (to < from) // backwards is forwards in the mirror
        {
            moment = Length - moment;
            from = Length - from;
            to = Length - to;
        }

        return ActualWrap switch
        {
            WrapMode.Loop when Length > 0 => Comes(moment, Length),
            WrapMode.PingPong when Length > 0 => Comes(moment, Length * 2) || Comes(Length * 2 - moment, Length * 2),
            _ => moment > from && moment <= to,
        };

        // The last time that it came by must lie on the way.
        bool Comes(float first, float every) => first + MathF.Floor((to - first) / every) * every > from;
    }

    void Call(ClipEvent moment)
    {
        foreach (var component in player.WorldObject.Components.ToArray())
            if (component is SceneBehaviour behaviour && behaviour.Call(moment.Method, moment.Argument))
                return;

        Log.Warning($"Clip \"{Name}\" calls \"{moment.Method}\", which no component has.", player);
    }
}
