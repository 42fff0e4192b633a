/*
 * Shows the effects in three groups, each kept going in its own way. Bursts are over quickly, so
 * an Again restarts each at its own interval; fires are left to themselves; trails hang on
 * carriers that Flight moves, since they need motion to show.
 */
namespace Gallery.Effects;

/// <summary>Every ready-made effect in a row: those that burst, those that burn, and those that leave something behind.</summary>
public sealed class ParticlesScene : EffectScene
{
    static readonly (string Name, float Seconds)[] bursts =
        [("CannonHit", 1.5f), ("GroundHit", 3), ("WaterHit", 2), ("Splash", 4), ("MissileExplosion", 5), ("PlaneExplosion", 8)];

    static readonly string[] fires = ["Fire", "MuzzleFlash"];
    static readonly string[] trails = ["MissileSmoke", "Flare", "ColorSmoke", "DamageSmoke"];

    public override string Title => "Particle playground";

    /// <summary>
    /// By then CannonHit is 0.4 s into a new run, WaterHit and Splash 0.9 s, and MissileExplosion
    /// is just short of its restart.
    /// </summary>
    public override float SecondsToPicture => 4.9f;

    public override void Build()
    {
        AddCamera(new Vector3(0, 40, -150), new Vector3(0, 39, 0)).Far = 30000;
        AddMesh(Meshes.Plane(20000), new Material(Shader.Standard) { Color = new Color(0.36f, 0.42f, 0.3f) }, Vector3.Zero);
        var up = new Vector3(-90, 0, 0);
        for (var i = 0; i < bursts.Length; i++)
        {
            var (name, seconds) = bursts[i];
            var effect = Add("effect_" + name);
            // The row runs from x = -72 to 58, each effect 8 m further back than the last;
            // explosions are raised to burst in the air.
            effect.Transform.SetPose(new Vector3(i * 26 - 72, name.EndsWith("Explosion") ? 14 : 0, i * 8), Mathx.Euler(up));
            var again = new WorldObject("Again").AddComponent<Again>();
            (again.Effect, again.Seconds) = (effect, seconds);
        }

        for (var i = 0; i < fires.Length; i++)
            Add("effect_" + fires[i]).Transform.SetPose(new Vector3(i * 14 - 7, 0, -36), Mathx.Euler(i == 0 ? up : new Vector3(-10, 70, 0)));

        for (var i = 0; i < trails.Length; i++)
        {
            var carrier = new WorldObject(trails[i]);
            carrier.Transform.SetPose(new Vector3(-20 + i * 6, 44 + i * 7, 10 + i * 12), Mathx.Euler(0, 90, 0));
            // At 50 m/s and 50° a second, a carrier flies a circle of about 57 m radius in 7.2 s.
            var flight = carrier.AddComponent<Flight>();
            (flight.Speed, flight.Turn) = (50, 50);
            Add("effect_" + trails[i], carrier.Transform);
        }
    }
}
