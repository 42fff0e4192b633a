namespace Zarn;

/// <summary>Plays a pooled effect of particles and animated sprites, and then returns it to its pool.</summary>
public class ExplosionParticlesControl : SceneBehaviour
{
    /// <summary>Duration in seconds of game time.</summary>
    [Stored] public float lastTime = 1;

    [Stored] public ParticleSystem[] particleSystems = [];

    /// <summary>The sprite animations, which are kept turned towards the camera.</summary>
    [Stored] public SpriteAnimationControl[] spriteAnims = [];

    public string poolName = "";

    Transform? bindTrans;

    public static Camera? GetCamera() => EffectView.Camera;

    /// <param name="bindTrans">A node that the effect follows, if any.</param>
    public void Play(string poolName, Transform? bindTrans)
    {
        (this.poolName, this.bindTrans) = (poolName, bindTrans);
        CallLater(nameof(End), lastTime);
        foreach (var system in particleSystems)
        {
            if (!system.WorldObject.ActiveInScene) continue;
            system.Clear(withChildren: false);
            system.Play(withChildren: false);
        }

        foreach (var sprite in spriteAnims) sprite.Play();
        OnUpdate();
    }

    public void End()
    {
        foreach (var sprite in spriteAnims) sprite.Stop();
        PoolManager.DestroyPooled(poolName, WorldObject);
    }

    protected override void OnUpdate()
    {
        if (bindTrans.Exists()) Transform.SetPose(bindTrans.Position, bindTrans.Rotation);
        if (GetCamera().OrNull() is not { } camera) return;
        foreach (var sprite in spriteAnims)
            sprite.Transform.Rotation = Mathx.LookRotation(camera.Transform.Position - sprite.Transform.Position, sprite.Transform.Up);
    }
}
