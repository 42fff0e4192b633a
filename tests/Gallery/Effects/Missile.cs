/*
 * Hangs on a plane until Fire takes it off its parent, then steers towards the target each frame,
 * and ends with Hit. Having a parent means waiting, and an inactive target means done; OnUpdate
 * does nothing in either case. Target and Delay have to be set before OnStart.
 */
namespace Gallery.Effects;

/// <summary>Waits below a wing, flies to its target and blows it up.</summary>
public sealed class Missile : SceneBehaviour
{
    float speed = 260;
    float sinceStart;

    public WorldObject Target { get; set; } = null!;

    /// <summary>Seconds until it is fired.</summary>
    public float Delay { get; set; } = 1;

    protected override void OnStart() => CallLater(nameof(Fire), Delay);

    protected override void OnUpdate()
    {
        if (Transform.Parent.Exists() || !Target.ActiveInScene) return;
        sinceStart += Time.Delta;
        speed += 260 * Time.Delta;
        var way = Target.Transform.Position - Transform.Position;
        var aim = Mathx.LookRotation(way);
        // The share of the turn grows with the time since firing and is whole after 8.3 s, so the
        // missile leaves nearly straight and homes in harder later.
        Transform.Rotation = Quaternion.Slerp(Transform.Rotation, aim, MathF.Min(1, sinceStart * 0.12f));
        // The step never exceeds the distance left, so a fast missile can't shoot past the target.
        Transform.Position += Transform.Forward * MathF.Min(speed * Time.Delta, way.Length());
        if (way.Length() < 10) Hit();
    }

    void Fire()
    {
        Transform.SetParent(null);
        Engine.Instantiate(Assets.Load<WorldObject>("effect_MissileSmoke").Asset!, Transform.Find("Flame"));
    }

    void Hit()
    {
        var blast = Engine.Instantiate(Assets.Load<WorldObject>("effect_PlaneExplosion").Asset!).GetComponent<Explosion>()!;
        blast.Transform.Position = Target.Transform.Position;
        blast.Drift = Target.Transform.Forward * 45;
        // Also stops OnUpdate from here on, so that the blast comes once.
        Target.SetActive(false);
        // Only the looks are switched off: the object stays active, and smoke and trails already
        // in the air can fade.
        GetComponent<MeshRenderer>()!.Enabled = false;
        foreach (var trail in WorldObject.GetComponentsInChildren<TrailRenderer>()) trail.Emits = false;
        foreach (var smoke in WorldObject.GetComponentsInChildren<ParticleSystem>()) smoke.Stop();
        foreach (var glow in WorldObject.GetComponentsInChildren<Glow>()) glow.Enabled = false;
    }
}
