using Zarn.QX4;

namespace Zarn;

/// <summary>
/// Shows explosions and hits in a battle, with their sounds. The effects come from pools and return automatically. In a scene without a manager, all
/// calls do nothing.
/// </summary>
public class ExplosionManager : MonoSingleton<ExplosionManager>
{
    /// <summary>Metres from the player within which an exploding plane has the near sound.</summary>
    const float NearDistance = 500;

    const string MissileSound = "Missile_exp";

    readonly HashSet<string> reportedMissing = [];
    readonly List<(string Pool, WorldObject Effect, float ReturnTime)> showing = new(128);

    Vector3 boatScale = Vector3.One;

    public static void OtherPlaneExplosion(Vector3 position)
    {
        if (!Exist) return;
        var isNear = Vector3.DistanceSquared(position, BattleContext.PlayerPosition) < NearDistance * NearDistance;
        Show(ExplosionKind.OtherPlane, position, isNear ? "Plane_exp_near" : "Plane_exp_far");
    }

    /// <param name="scale">1 for a fighter, 2 for an airliner.</param>
    public static void PlayerPlaneExplosion(Vector3 position, float scale) => Show(ExplosionKind.PlayerPlane, position, "PlayerPlane_exp", new Vector3(scale));

    /// <summary>Shows any pooled effect, not only the one that the method is named after.</summary>
    /// <param name="efxName">The effect's name; see <see cref="ExplosionKind"/>.</param>
    /// <param name="audioClipId">Null plays the missile's sound, an empty id none.</param>
    /// <param name="scale">Zero for the normal size.</param>
    /// <param name="destroyDelay">Seconds until it returns to its pool.</param>
    public static void MissileExplosion_HitOther(Vector3 position, string? audioClipId, string efxName, Vector3 scale, float destroyDelay) =>
        Show(new ExplosionKind(efxName, 0, destroyDelay), position, audioClipId ?? MissileSound, Mathx.Same(scale, Vector3.Zero) ? null : scale);

    public static void MissileExplosion_HitPlayer(Vector3 position) => Show(ExplosionKind.MissileOnPlayer, position, MissileSound);

    public static void MissileExplosion_HitWater(Vector3 position) => Show(ExplosionKind.MissileOnWater, position, "MissileWater_exp");

    public static void MissileExplosion_HitTerrain(Vector3 position) => Show(ExplosionKind.MissileOnOther, position, MissileSound);

    public static void CannonExplosion_HitWater(Vector3 position) => Show(ExplosionKind.CannonOnWater, position);

    public static void CannonExplosion_HitTerrain(Vector3 position)
    {
        var name = ExplosionKind.CannonOnTerrain.Name;
        Take(name, position, Quaternion.Identity, Vector3.One).OrNull()?.GetComponent<ExplosionParticlesControl>().OrNull()?.Play(name, null);
    }

    /// <param name="rotation">The bullet's rotation.</param>
    public static void CannonExplosion_HitOther(Vector3 position, Quaternion rotation) => Show(ExplosionKind.CannonOnOther, position, rotation: rotation);

    /// <summary>Shows the hit of a laser. The effect moves with its target, and is destroyed with it.</summary>
    public static void LaserExplosion_Hit(Transform? target)
    {
        if (target.Exists()) Show(ExplosionKind.Laser, target.Position).OrNull()?.Transform.SetParent(target);
    }

    /// <summary>Shows the explosion of a ground unit. Does nothing in modes without ground units; the drone carrier's turrets have another explosion.</summary>
    public static void GroundUnitExplosion(Vector3 position)
    {
        if (ExplosionKind.GroundUnit.IsPooledIn(BattleContext.GameMode)) Show(ExplosionKind.GroundUnit, position);
    }

    /// <param name="rotation">The ship's rotation.</param>
    public static void BoatExplosion(Vector3 position, Quaternion rotation)
    {
        if (Exist) Show(ExplosionKind.Boat, position, scale: Inst.boatScale, rotation: rotation);
    }

    /// <summary>Plays a copy of a template below a parent, at the template's own world position. It is destroyed with the parent.</summary>
    public static void PlayOnce(string efxName, Transform? parent)
    {
        if (!Exist) return;
        if (Loader.ExplosionLoader(efxName).OrNull() is { } template)
            Start(Engine.Instantiate(template, template.Transform.Position, template.Transform.Rotation, parent), CameraFacing.Never);
        else
            Inst.ReportMissing(efxName);
    }

    /// <summary>Cancels the return of all visible effects to their pools.</summary>
    [PublicApi]
    public static void CancelDelayInvokerGroup()
    {
        if (Exist) Inst.showing.Clear();
    }

    protected override void Construct()
    {
        // A pool belongs to the scene that is active when it is made, and that may still be the loading page's.
        var active = Scenes.Active;
        Scenes.Active = WorldObject.Scene!;
        foreach (var kind in ExplosionKind.All)
        {
            if (!kind.IsPooledIn(BattleContext.GameMode) || Loader.ExplosionLoader(kind.Name).OrNull() is not { } template) continue;
            PoolManager.Inst.Init(kind.Name, template, kind.Count, hideInHierarchy: false);
            if (kind == ExplosionKind.Boat) boatScale = template.Transform.LocalScale;
        }

        Scenes.Active = active;
    }

    protected override void Release() { }

    protected override void OnUpdate()
    {
        for (var i = showing.Count - 1; i >= 0; i--)
        {
            var (pool, effect, returnTime) = showing[i];
            if (Time.Now <= returnTime) continue;
            showing.RemoveAt(i);
            if (effect.Exists()) PoolManager.DestroyPooled(pool, effect);
        }
    }

    static WorldObject? Show(ExplosionKind kind, Vector3 position, string sound = "", Vector3? scale = null, Quaternion? rotation = null)
    {
        var effect = Take(kind.Name, position, rotation ?? Quaternion.Identity, scale ?? Vector3.One);
        if (!effect.Exists()) return null;

        Start(effect, kind.Facing);
        if (sound != "") UnitsAudioHelper.PlayClip(sound, position);
        Inst.showing.Add((kind.Name, effect, Time.Now + kind.Seconds));
        return effect;
    }

    static WorldObject? Take(string name, Vector3 position, Quaternion rotation, Vector3 scale)
    {
        if (!Exist) return null;
        var effect = PoolManager.CreatePooled(name, position, rotation, scale, null);
        if (!effect.Exists()) Inst.ReportMissing(name);
        return effect;
    }

    static void Start(WorldObject effect, CameraFacing facing) => effect.GetComponent<ExplosionParticleSystem>().OrNull()?.MakeEffect((int)facing);

    void ReportMissing(string name)
    {
        if (reportedMissing.Add(name)) Log.Warning($"This battle has no \"{name}\" to show.", this);
    }
}
