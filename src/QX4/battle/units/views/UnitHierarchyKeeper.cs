using Nexo;

namespace Zarn;

/// <summary>Base of the views of units. It creates the model, shows, hides or destroys it, and provides its position.</summary>
public abstract class UnitHierarchyKeeper : SceneBehaviour
{
    /// <summary>The root transform, which is moved, shown and hidden as a whole.</summary>
    [Stored] public Transform? Root;

    /// <summary>The model's transform. Missiles aim at its origin, so for ground units it belongs at half the height.</summary>
    [Stored] public Transform? Model;

    /// <summary>The id of the current model; for planes the plane's id.</summary>
    public int UnitId { get; protected set; } = -1;

    /// <summary>Disables the unit's marker and collisions, because its ship is out of control.</summary>
    public bool OutOfControl { get; set; }

    [Stored] public UnitManager? UnitManager;
    [Stored] public MissileTarget? MissileTarget;

    public bool IsBuild { get; private set; }

    public WorldObject? RootObj => Root.OrNull()?.WorldObject;

    /// <summary>Finds the parts that the template doesn't reference.</summary>
    public virtual void BindReferences()
    {
        Root = Root.OrNull() ?? Transform;
        Model = Model.OrNull() ?? Transform;
        UnitManager = UnitManager.OrNull() ?? GetComponent<UnitManager>();
        MissileTarget = MissileTarget.OrNull() ?? GetComponent<MissileTarget>();
    }

    /// <param name="revive">True if the unit has died and begins a new life.</param>
    public virtual void BuildUnit(Dictionary<byte, object?> unitData, bool revive) => IsBuild = true;

    public virtual void DestroyUnit() => IsBuild = false;

    /// <summary>Hides the unit.</summary>
    public virtual void ResetUnit() => RootObj.OrNull()?.SetActive(false);

    /// <summary>Attaches a child unit.</summary>
    /// <param name="slot">The child's place on this unit.</param>
    public virtual void BindChild(UnitHierarchyKeeper child, int slot) { }

    /// <summary>True if the unit's parent moves it. Positions that it receives are then ignored.</summary>
    public virtual bool FreezeCoord() => UnitManager.Exists() && UnitManager.HasParent;

    /// <summary>The offset from the unit's position at which missiles aim.</summary>
    public virtual Vector3 GetTargetPositionOffset() => default;

    public virtual void UpdateUnitData(Dictionary<byte, object?> unitData) { }

    /// <summary>Hides the unit if it will be revived, which is only possible online; otherwise destroys it.</summary>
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
