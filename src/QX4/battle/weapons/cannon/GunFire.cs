namespace Zarn;

/// <summary>Makes a muzzle flash flicker: a new size and roll in every frame.</summary>
public class GunFire : SceneBehaviour
{
    Vector3 euler;

    protected override void OnCreated() => euler = Transform.LocalEuler;

    protected override void OnUpdate()
    {
        Transform.LocalScale = new Vector3(2 * LookRandom.Range(0.5f, 1.5f));
        Transform.LocalEuler = euler with { Z = LookRandom.Range(0, 90) };
    }
}
