using Zarn;

/// <summary>The particles and the sound for a newly obtained plane.</summary>
public class NewPlaneParticleController : SceneBehaviour
{
    /// <summary>Set it to true to play the effect once.</summary>
    [Stored] public bool Ready;

    ParticleSystem[] particles = [];

    public void Play()
    {
        if (particles.Length == 0) particles = [.. WorldObject.GetComponentsInChildren<ParticleSystem>()];
        if (Ready && particles.Length > 0)
        {
            if (IsPlaying()) Stop();
            foreach (var system in particles) system.Play();
            UnitsAudioHelper.PlayUIClip("GotNewPlane");
        }

        Ready = false;
    }

    public bool IsPlaying() => particles.Any(system => system.IsPlaying);

    public bool Stop()
    {
        foreach (var system in particles) system.Stop();
        return true;
    }
}
