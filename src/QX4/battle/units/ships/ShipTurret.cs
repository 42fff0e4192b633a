namespace Zarn;

/// <summary>Connects a battery to a turret of its ship's model. The turret follows the virtual barrel, and burns when the battery is destroyed.</summary>
public class ShipTurret : SceneBehaviour
{
    /// <summary>Degrees by which the barrel of a destroyed turret hangs down.</summary>
    const float Droop = 14;

    Transform yawPart;
    Transform pitchPart;

    /// <summary>The turret's node in the ship's model, to which the battery is moved.</summary>
    [Stored] public Transform Mount;

    [Stored] public VirtualBarrel Barrel;

    /// <summary>The template of the fire, which stays at the turret.</summary>
    [Stored] public WorldObject Fire;

    /// <summary>Height above the turret's node in metres, at which missiles aim. If it were lower, they would hit the deck.</summary>
    [Stored] public float Height;

    /// <summary>Scale of the turret, which makes its movement visible to pilots.</summary>
    [Stored] public float Scale = 1;

    protected override void OnCreated()
    {
        (yawPart, pitchPart) = (PartOfMount("MainGunGroup"), PartOfMount("MainBarrel"));
        Mount.LocalScale = new Vector3(Scale);
        Transform.SetPose(Mount.Position + Vector3.UnitY * Height, Mount.Rotation);
        Barrel.Transform.Position = pitchPart.Position;
        Barrel.muzzleTrans.Position = PartOfMount("Barrel_Out").Position;
        Messenger<UnitManager>.AddListener(MessengerName.MSG_UnitDestroy, OnUnitDestroy);
    }

    protected override void OnLateUpdate()
    {
        var aim = Barrel.barrelTrans!;
        yawPart.Rotation = Mathx.Euler(0, aim.Euler.Y, 0);
        pitchPart.Rotation = aim.Rotation;
    }

    protected override void OnDestroyed() => Messenger<UnitManager>.RemoveListener(MessengerName.MSG_UnitDestroy, OnUnitDestroy);

    /// <summary>Finds a part of the turret by name alone, because a turret that faces sideways has hinge nodes in between.</summary>
    Transform PartOfMount(string name) => TransformHelper.FindChild(Mount, name)!;

    void OnUnitDestroy(UnitManager unit)
    {
        if (UnitManager.GetUnitManager(this) != unit) return; // the battery may have taken over the barrel
        pitchPart.LocalEuler = new Vector3(Droop, 0, 0);
        ExplosionManager.GroundUnitExplosion(Transform.Position);
        UnitsAudioHelper.PlayClip("BombExplosion", Transform.Position);
        Engine.Instantiate(Fire, pitchPart.Position, Mathx.Euler(-90, 0, 0)).Transform.SetParent(Mount);
    }
}
