using Zarn.QX4;

namespace Zarn;

/// <summary>Shows what bursts in a battle. Its effects wait in pools; without a battle nothing happens.</summary>
public class ExplosionManager : MonoSingleton<ExplosionManager>
{
    /// <summary>Of the calls that give effects back.</summary>
    const int DelayInvokerGroup = 20190726;

    const float SecondsOfPlane = 8;

    /// <summary>Metres from the player up to which a bursting plane is heard in full.</summary>
    const float NearDistance = 500;

    readonly HashSet<string> missing = [];

    /// <summary>Another plane than the player's bursts.</summary>
    public static void OtherPlaneExplosion(Vector3 position)
    {
        if (!Exist) return;
        var isNear = Vector3.DistanceSquared(position, BattleContext.PlayerPosition) < NearDistance * NearDistance;
        Inst.Show("OtherPlaneExplosion", position, 1, CameraFacing.Always, isNear ? "Plane_exp_near" : "Plane_exp_far", SecondsOfPlane);
    }

    /// <param name="scale">1 for a fighter, 2 for an airliner.</param>
    public static void PlayerPlaneExplosion(Vector3 position, float scale)
    {
        if (Exist) Inst.Show("PlayerPlaneExplosion", position, scale, CameraFacing.Once, "PlayerPlane_exp", SecondsOfPlane);
    }

    /// <summary>Effects that are out stay out.</summary>
    public static void CancelDelayInvokerGroup()
    {
        if (Exist && Invoker.Exist) Invoker.Inst.CancelInvokeEventByGroupId(DelayInvokerGroup);
    }

    protected override void Construct()
    {
        // pools go with the scene that they are made in, and the active one may still be the loading page's
        var active = Scenes.Active;
        Scenes.Active = WorldObject.Scene!;
        MakePool("OtherPlaneExplosion", 2);
        MakePool("PlayerPlaneExplosion", 1);
        Scenes.Active = active;
    }

    protected override void Release()
    {
        if (Invoker.Exist) Invoker.Inst.CancelInvokeEventByGroupId(DelayInvokerGroup);
    }

    static void MakePool(string name, int count)
    {
        var template = Loader.ExplosionLoader(name);
        if (template.Exists()) PoolManager.Inst.Init(name, template, count, hideInHierarchy: false);
    }

    /// <param name="seconds">Until it is over.</param>
    void Show(string name, Vector3 position, float scale, CameraFacing facing, string sound, float seconds)
    {
        var effect = PoolManager.CreatePooled(name, position, Quaternion.Identity, new Vector3(scale), null);
        if (!effect.Exists())
        {
            if (missing.Add(name)) Log.Warning($"This battle has no \"{name}\" to show.", this);
            return;
        }

        effect.GetComponent<ExplosionParticleSystem>().OrNull()?.MakeEffect((int)facing);
        UnitsAudioHelper.PlayClip(sound, position);
        Invoker.Inst.InvokeDelay(() => PoolManager.DestroyPooled(name, effect), seconds, DelayInvokerGroup);
    }
}
