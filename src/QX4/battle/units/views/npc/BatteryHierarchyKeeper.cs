using Zarn.QX4;

namespace Zarn;

/// <summary>The view of a unit with a turret. It stands alone, or sits on a ship or carrier whose model shows the turret.</summary>
public abstract class BatteryHierarchyKeeper : UnitHierarchyKeeper
{
    [Stored] public VirtualBarrel? VirtualBarrel;

    /// <summary>The visible model; null where the parent's model shows the battery.</summary>
    [Stored] public WorldObject? ModelObj;

    /// <summary>It is mounted on a warship. To be set before the unit is built, because its marker asks then.</summary>
    public bool IsOnShip { get; set; }

    /// <summary>In the naval battle the ships' models show all turrets, and battery views build nothing.</summary>
    protected static bool IsNavalBattle => BattleContext.GameMode == GameMode.LABS_NAVAL_BATTLE;

    public override void BindReferences()
    {
        base.BindReferences();
        VirtualBarrel = WorldObject.GetComponentInChildren<VirtualBarrel>(includeInactive: true);
    }

    public override void DestroyUnit()
    {
        if (IsBuild)
        {
            DestroyOrHideWorldObject();
            if (Model.Exists()) ExplosionManager.GroundUnitExplosion(Model.Position);
        }
        else
        {
            RootObj.OrNull()?.SetActive(false);
        }

        base.DestroyUnit();
    }

    /// <summary>Shows an empty launcher for some seconds after a shot. Only missile batteries have one.</summary>
    public virtual void ReloadModel(float delay) { }

    /// <summary>Takes the place of a barrel in the parent unit's model, and aims with it from now on.</summary>
    public virtual void BindVirtualBarrel(VirtualBarrel barrel)
    {
        if (VirtualBarrel.Exists() && VirtualBarrel != barrel) Engine.Destroy(VirtualBarrel.WorldObject);
        if (barrel.Transform.Parent != Transform) Transform.SetParent(barrel.Transform.Parent);
        Transform.SetPose(barrel.Transform.Position, barrel.Transform.Rotation);
        barrel.Transform.SetParent(Transform);
        (VirtualBarrel, Model) = (barrel, barrel.Transform);
    }

    /// <summary>Builds the model once, unless a parent unit shows the battery.</summary>
    protected void BuildModel(string templateName)
    {
        if (ModelObj.Exists() || UnitManager.OrNull() is { HasParent: true } || Loader.GameEctPrefabLoader(templateName).OrNull() is not { } template) return;
        ModelObj = AddCopy(template, Transform, Vector3.Zero);
        (ModelObj.Name, Model) = ("Model", ModelObj.Transform);
        ModelObj.GetComponent<BatteryModelHierarchyKeeper>().OrNull()?.SetUp(VirtualBarrel);
    }

    /// <summary>A copy of an effect that waits to be played; null without a template or a parent.</summary>
    protected static ParticleSystem? AddStopped(WorldObject? template, Transform? parent, Vector3 localPosition)
    {
        if (!template.Exists() || !parent.Exists()) return null;
        var effect = AddCopy(template, parent, localPosition).GetComponent<ParticleSystem>();
        effect.OrNull()?.Stop();
        effect.OrNull()?.Clear();
        return effect;
    }

    static WorldObject AddCopy(WorldObject template, Transform parent, Vector3 localPosition)
    {
        var copy = Engine.Instantiate(template, parent);
        (copy.Transform.LocalPosition, copy.Transform.LocalRotation) = (localPosition, Quaternion.Identity);
        return copy;
    }
}
