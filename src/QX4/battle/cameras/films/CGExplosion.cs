namespace Zarn;

/// <summary>An explosion in a cutscene, started by an event of its object's clip.</summary>
public class CGExplosion : SceneBehaviour
{
    /// <summary>Seconds until the sprite animation stops.</summary>
    [Stored] public float lastTime = 1;

    [Stored] public ParticleSystem[] particleSystems = [];
    [Stored] public SpriteAnimationControl? spriteAnim;

    /// <param name="poolName">Not used: nothing here is pooled.</param>
    public void Play(string poolName)
    {
        CallLater(nameof(End), lastTime);
        foreach (var particles in particleSystems)
        {
            if (!particles.WorldObject.ActiveInScene) continue;
            particles.Stop();
            particles.Clear();
            particles.Play();
        }

        FaceCamera();
        spriteAnim.OrNull()?.Play();
    }

    public void End() => spriteAnim.OrNull()?.Stop();

    public Camera? GetCamera() => EffectView.Camera;

    protected override void OnUpdate() => FaceCamera();

    void FaceCamera()
    {
        if (spriteAnim.Exists() && GetCamera().OrNull() is { } camera) spriteAnim.Transform.LookAt(camera.Transform.Position);
    }
}
