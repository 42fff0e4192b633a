namespace Zarn;

/// <summary>Plays a loop of the sound table at its object while that is active. It follows the player's volume and is silent in a pause.</summary>
public class SoundLoop : SceneBehaviour
{
    /// <summary>An id of the sound table.</summary>
    [Stored] public string ClipId = "";

    /// <summary>Metres at which it has faded out.</summary>
    [Stored] public float Range = 1500;

    float fullVolume;

    protected AudioSource Source { get; private set; }

    protected override void OnCreated()
    {
        Source = WorldObject.GetOrAddComponent<AudioSource>();
        (Source.Loop, Source.MinDistance, Source.MaxDistance) = (true, 0, Range);
        Use(ClipId);
    }

    /// <summary>Starts here, not when enabled: a copy that is made and parked within one frame stays silent.</summary>
    protected override void OnUpdate()
    {
        Source.Volume = TimeEx.IsPaused ? 0 : fullVolume * ProfileAdapter.SoundVolume;
        if (!Source.IsPlaying && Source.Clip.Exists()) Source.Play();
    }

    protected override void OnDisabled() => Source.Stop();

    protected void Use(string clipId) => (Source.Clip, fullVolume) = (UnitsAudioHelper.GetAudioClip(clipId), UnitsAudioHelper.GetAudioVolume(clipId));
}
