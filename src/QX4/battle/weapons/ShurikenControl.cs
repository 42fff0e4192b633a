namespace Zarn;

/// <summary>Starts the particles beside it anew when its object first appears.</summary>
public class ShurikenControl : SceneBehaviour
{
    protected override void OnStart()
    {
        if (GetComponent<ParticleSystem>().OrNull() is not { } particles) return;
        particles.Clear();
        particles.Play();
    }
}
