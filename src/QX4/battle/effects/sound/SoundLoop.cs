namespace Zarn;

/// <summary>Plays a sound from the sound table in a loop while its object is active. It follows the player's volume and is silent during a pause.</summary>
public class SoundLoop : SceneBehaviour
{
    /// <summary>The id in the sound table.</summary>
    [Stored] public string ClipId = "";

    /// <summary>Distance in metres at which it is silent.</summary>
    [Stored] public float Range = 1500;

    float fullVolume;

    protected AudioSource Source { get; private set; }

    protected override void OnCreated()
    {
        Source = WorldObject.GetOrAddComponent<AudioSource>();
        Source.Loop = true;
        Source.MinDistance = 0;
        Source.MaxDistance = Range;
        Use(ClipId);
    }

    /// <summary>Starts the sound. This isn't done when the object is enabled, so that pooled copies stay silent.</summary>
    protected override void OnUpdate()
    {
        Source.Volume = TimeEx.IsPaused ? 0 : fullVolume * ProfileAdapter.SoundVolume;
        if (!Source.IsPlaying && Source.Clip.Exists()) Source.Play();
    }

    protected override void OnDisabled() => Source.Stop();

    protected void Use(string clipId) => (Source.Clip, fullVolume) = (UnitsAudioHelper.GetAudioClip(clipId), UnitsAudioHelper.GetAudioVolume(clipId));
}
