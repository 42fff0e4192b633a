namespace Zarn;

/// <summary>The movement of a cabin on the space elevator. Times are in seconds.</summary>
public class SpaceElevatorTweenParams
{
    const string Fire = "elevatorEngineFire";

    static readonly Vector3[] enginePlaces = [new(-17, -57, 0), new(17, -57, 0)];

    /// <summary>The cabin.</summary>
    [Stored] public Transform? Target;

    /// <summary>Speed in metres per second. Multiplied by <see cref="RunTime"/>, it gives the height of the upper end.</summary>
    [Stored] public float Speed;

    [Stored] public float StartDelay;
    [Stored] public float RunTime;
    [Stored] public float TopStayTime;
    [Stored] public float DownStayTime;

    List<ParticleSystem>? particles;

    /// <summary>The running animation.</summary>
    public Sequence? runSequence { get; set; }

    /// <summary>Adds a flame below each of the two engines.</summary>
    public void CreateParticle()
    {
        particles = [];
        foreach (var place in enginePlaces)
        {
            if (Loader.ExplosionLoader(Fire).OrNull() is not { } template) return;
            var fire = Engine.Instantiate(template, Target);
            fire.Transform.LocalPosition = place;
            fire.Transform.LocalEuler = new Vector3(90, 180, 0);
            fire.Transform.LocalScale = new Vector3(100);
            if (fire.GetComponent<ParticleSystem>().OrNull() is not { } particle) continue;
            particle.Stop();
            particles.Add(particle);
        }
    }

    public void PlayParticle() => particles?.ForEach(particle => particle.Play());

    public void StopParticle() => particles?.ForEach(particle => particle.Stop());
}
