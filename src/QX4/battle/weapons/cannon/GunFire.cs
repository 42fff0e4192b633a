namespace Zarn;

/// <summary>Makes a muzzle flash flicker: a new size and roll in every frame.</summary>
public class GunFire : SceneBehaviour
{
    LookRandom random;
    Vector3 euler;
    float glowSize;

    /// <summary>Grows with the flash; a glow does not follow its object's scale by itself.</summary>
    [Stored] public Glow Glow;

    protected override void OnCreated() => (random, euler, glowSize) = (LookRandom.New(), Transform.LocalEuler, Glow.Size);

    protected override void OnUpdate()
    {
        var scale = 2 * random.Range(0.5f, 1.5f);
        (Transform.LocalScale, Glow.Size) = (new Vector3(scale), glowSize * scale);
        Transform.LocalEuler = euler with { Z = (int)random.Range(0, 90) };
    }
}
