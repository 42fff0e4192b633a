namespace OrrinEngine;

/// <summary>The position from which sounds are heard. If there are several, the one that was enabled last counts.</summary>
public sealed class AudioListener : SceneBehaviour
{
    static readonly List<AudioListener> listeners = [];

    /// <summary>The master volume, from 0 to 1.</summary>
    public static float Volume { get; set; } = 1;

    /// <summary>The active listener. Without one, all sounds are played at full volume.</summary>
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
