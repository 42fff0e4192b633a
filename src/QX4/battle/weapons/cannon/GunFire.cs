namespace Zarn;

/// <summary>Makes a muzzle flash flicker, with a new size and rotation every frame.</summary>
public class GunFire : SceneBehaviour
{
    LookRandom random;
    Vector3 euler;
    float glowSize;

    /// <summary>The flash's glow, whose size is set here because it doesn't follow its object's scale.</summary>
    [Stored] public Glow Glow;

    protected override void OnCreated()
    {
        random = LookRandom.New();
        euler = Transform.LocalEuler;
        glowSize = Glow.Size;
    }

    protected override void OnUpdate()
    {
        var scale = 2 * random.Range(0.5f, 1.5f);
        (Transform.LocalScale, Glow.Size) = (new Vector3(scale), glowSize * scale);
        Transform.LocalEuler = euler with { Z = (int)random.Range(0, 90) };
    }
}
