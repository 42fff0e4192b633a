using Nexo;

namespace Zarn;

/// <summary>What one sees of a unit: builds its model, hides or destroys it, and knows where it is.</summary>
public abstract class UnitHierarchyKeeper : SceneBehaviour
{
    /// <summary>Is moved, shown and hidden as a whole.</summary>
    [Stored] public Transform? Root;

    /// <summary>Missiles aim at its origin, so on a ground unit that belongs at half its height.</summary>
    [Stored] public Transform? Model;

    /// <summary>Of the model that stands now; a plane's id.</summary>
    public int UnitId { get; protected set; } = -1;

    /// <summary>The ship below it drifts: no marker, no crashes.</summary>
    public bool OutOfControl { get; set; }

    [Stored] public UnitManager? UnitManager;
    [Stored] public MissileTarget? MissileTarget;

    public bool IsBuild { get; private set; }

    public WorldObject? RootObj => Root.OrNull()?.WorldObject;

    /// <summary>Finds the parts of a template, for all that it does not name itself.</summary>
    public virtual void BindReferences()
    {
        Root = Root.OrNull() ?? Transform;
        Model = Model.OrNull() ?? Transform;
        UnitManager = UnitManager.OrNull() ?? GetComponent<UnitManager>();
        MissileTarget = MissileTarget.OrNull() ?? GetComponent<MissileTarget>();
    }

    /// <param name="revive">A new life of a unit that died.</param>
    public virtual void BuildUnit(Dictionary<byte, object?> unitData, bool revive) => IsBuild = true;

    public virtual void DestroyUnit() => IsBuild = false;

    /// <summary>Hides the unit.</summary>
    public virtual void ResetUnit() => RootObj.OrNull()?.SetActive(false);

    /// <summary>Takes in a unit that sits on this one.</summary>
    /// <param name="slot">Its place.</param>
    public virtual void BindChild(UnitHierarchyKeeper child, int slot) { }

    /// <summary>Its parent carries it: places that arrive for it don't count.</summary>
    public virtual bool FreezeCoord() => UnitManager.Exists() && UnitManager.HasParent;

    /// <summary>Where missiles aim, seen from its position.</summary>
    public virtual Vector3 GetTargetPositionOffset() => default;

    public virtual void UpdateUnitData(Dictionary<byte, object?> unitData) { }

    /// <summary>Online a unit with lives left will come back; all others are gone for good.</summary>
    public void DestroyOrHideWorldObject()
    {
        if (UnitManager.Exists() && UnitManager.Action.Exists() && UnitManager.Action.LifeCount > 0 && GameRoomMgr.Inst.IsOnlineGame())
            RootObj.OrNull()?.SetActive(false);
        else
            Engine.Destroy(RootObj);
    }

    public Vector3 GetPosition() => (Model.OrNull() ?? Transform).Position;

    protected override void OnValidate() => BindReferences();
}
