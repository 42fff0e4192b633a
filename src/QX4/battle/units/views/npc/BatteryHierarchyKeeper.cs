using Zarn.QX4;

namespace Zarn;

/// <summary>Base of views of units with a turret. A turret stands alone, or belongs to a ship or carrier whose model shows it.</summary>
public abstract class BatteryHierarchyKeeper : UnitHierarchyKeeper
{
    [Stored] public VirtualBarrel? VirtualBarrel;

    /// <summary>The visible model; null if the parent's model shows the battery.</summary>
    [Stored] public WorldObject? ModelObj;

    /// <summary>True if it is mounted on a warship. Set it before the unit is built, because its marker depends on it.</summary>
    public bool IsOnShip { get; set; }

    /// <summary>True in the naval battle, where the ships' models show all turrets and batteries have no model.</summary>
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

    /// <summary>Shows an empty launcher for some seconds after a shot. Only for missile batteries.</summary>
    public virtual void ReloadModel(float delay) { }

    /// <summary>Aims with a turret in the parent unit's model from now on.</summary>
    public virtual void BindVirtualBarrel(VirtualBarrel barrel)
    {
        if (VirtualBarrel.Exists() && VirtualBarrel != barrel) Engine.Destroy(VirtualBarrel.WorldObject);
        if (barrel.Transform.Parent != Transform) Transform.SetParent(barrel.Transform.Parent);
        Transform.SetPose(barrel.Transform.Position, barrel.Transform.Rotation);
        barrel.Transform.SetParent(Transform);
        (VirtualBarrel, Model) = (barrel, barrel.Transform);
    }

    /// <summary>Creates the model once, unless a parent unit shows the battery.</summary>
    protected void BuildModel(string templateName)
    {
        if (ModelObj.Exists() || UnitManager.OrNull() is { HasParent: true } || Loader.GameEctPrefabLoader(templateName).OrNull() is not { } template) return;
        ModelObj = AddCopy(template, Transform, Vector3.Zero);
        (ModelObj.Name, Model) = ("Model", ModelObj.Transform);
        ModelObj.GetComponent<BatteryModelHierarchyKeeper>().OrNull()?.SetUp(VirtualBarrel);
    }

    /// <summary>Creates a copy of an effect, not yet playing; null without a template or parent.</summary>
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
