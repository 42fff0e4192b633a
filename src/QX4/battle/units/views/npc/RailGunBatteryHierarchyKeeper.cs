/*
 * Creates a stopped muzzle flash with the object, moves it to the muzzle once a barrel is bound,
 * and replays it on Fire.
 */
namespace Zarn;

/// <summary>The view of a rail gun, with its muzzle flash.</summary>
public class RailGunBatteryHierarchyKeeper : BatteryHierarchyKeeper
{
    const float FlashScale = 20;

    ParticleSystem? fireParticle;

    public void Fire() => fireParticle.OrNull()?.Play();

    public override void BindVirtualBarrel(VirtualBarrel barrel)
    {
        base.BindVirtualBarrel(barrel);
        if (!fireParticle.Exists()) return;
        var flash = fireParticle.Transform;
        flash.SetParent(barrel.muzzleTrans);
        // Set after the change of parent, these local values count from the muzzle.
        flash.LocalPosition = Vector3.Zero;
        flash.LocalRotation = Quaternion.Identity;
        flash.LocalScale = new Vector3(FlashScale);
    }

    protected override void OnCreated() => fireParticle = AddStopped(Loader.ExplosionLoader("RailGunFiring"), Transform, Vector3.Zero);
}
