namespace OrrinEngine;

/// <summary>The ears: positioned sounds are heard from here. Of several the one that was switched on last counts.</summary>
public sealed class AudioListener : SceneBehaviour
{
    static readonly List<AudioListener> listeners = [];

    /// <summary>The master volume, from 0 to 1.</summary>
    public static float Volume { get; set; } = 1;

    /// <summary>None: all sounds are heard as if they were near.</summary>
    public static AudioListener? Active => listeners.Count > 0 ? listeners[^1] : null;

    protected internal override void OnEnabled() => listeners.Add(this);

    protected internal override void OnDisabled() => listeners.Remove(this);

    [ResetState]
    static void Reset()
    {
        listeners.Clear();
        Volume = 1;
    }
}
