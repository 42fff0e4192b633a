namespace Zarn;

/// <summary>Restarts the particle system on its object when that first appears.</summary>
[PublicApi]
public class ShurikenControl : SceneBehaviour
{
    protected override void OnStart()
    {
        if (GetComponent<ParticleSystem>().OrNull() is not { } particles) return;
        particles.Clear();
        particles.Play();
    }
}
