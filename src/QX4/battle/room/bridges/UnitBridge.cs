using Nexo;
using Zarn;
using Zarn.QX4;

/// <summary>
/// Connects a networked <see cref="Unit"/> to its scene unit. It reads and sets the pose, and converts the room's unit data to birth, death and
/// revival. After its last life the scene unit is destroyed, and calls that need it do nothing.
/// </summary>
public class UnitBridge(Unit unit, UnitHierarchyKeeper keeper)
{
    public readonly UnitManager? UnitManager = keeper.UnitManager;

    protected readonly Unit unit = unit;
    bool isInited;
    bool isDie;

    public UnitHierarchyKeeper Keeper { get; } = keeper;

    public WorldObject? WorldObject => Root.OrNull()?.WorldObject;

    public Transform? Model => Keeper.OrNull()?.Model;

    // The model's pose in the world. It has none while Model does not exist.
    public Vector3 Position => Model!.Position;
    public Quaternion Rotation => Model!.Rotation;
    public Vector3 EulerAngles => Model!.Euler;
    public Vector3 Forward => Model!.Forward;

    public float MoveSpeed => UnitManager.OrNull()?.GetSpeed() ?? 0;

    protected Transform? Root => Keeper.OrNull()?.Root;

    /// <summary>The client that drives a plane destroys it at once when it crashes, without waiting for the room.</summary>
    bool HasUnconfirmedCrash => UnitManager.Exists() && UnitManager.Action.Exists() && !Keeper.IsBuild;

    /// <summary>Moves the unit. Does nothing if its parent carries it.</summary>
    public void SetCoord(Coord coord)
    {
        if (Keeper.Exists() && !Keeper.FreezeCoord()) SetPositionAndRotation(coord.Position, Mathx.Euler(coord.Angle));
    }

    /// <summary>Sets position and rotation, and ignores values that aren't finite.</summary>
    public void SetPositionAndRotation(Vector3 position, Quaternion rotation)
    {
        if (position.IsValid() && rotation.IsValid()) Root.OrNull()?.SetPose(position, rotation);
        else if (position.IsValid()) SetPosition(position);
        else if (rotation.IsValid()) SetRotation(rotation);
    }

    public void SetPosition(Vector3 position)
    {
        if (Root.Exists() && UnitManager.Exists() && UnitManager.NeedSyncPos) Root.Position = position;
    }

    public void SetRotation(Quaternion rotation)
    {
        if (Root.Exists()) Root.Rotation = rotation;
    }

    /// <summary>Updates the scene unit from the networked one.</summary>
    public void UpdateUnitData()
    {
        var hasDiedMeanwhile = UnitManager.Exists() && UnitManager.DieCount != unit.DieCount;
        UnitManager.OrNull()?.UpdateUnitData(unit.UnitData);
        if (unit.IsEarlyExit)
        {
            if (UnitManager.Exists()) BattleContext.RemoveUnitFromList(UnitManager);
            Keeper.OrNull()?.ResetUnit();
            isDie = true; // the player may come back
            return;
        }

        if (unit.IsAlive) Live(hasDiedMeanwhile);
        else if (!isDie) Die(unit.Coord);
        isInited = true;
    }

    public void Born(Coord coord)
    {
        if (isInited) Appear(coord); // after a round reset: the entry animation starts from where the plane is
        Build(isRevived: false);
        Appear(coord);
        Announce("UnitBorn");
    }

    public void Revive(Coord coord)
    {
        Appear(coord);
        Build(isRevived: true);
        Announce("UnitRevive");
    }

    public void Die(Coord coord)
    {
        isDie = true;
        Log.Info($"Unit {unit.HashCode} is down: death {unit.DieCount}, credited to {unit.UnitData.GetInt(CloudMsgKey.AttackerHashCode)}");
        UnitManager.OrNull()?.DestroyUnit(unit.UnitData);
        Announce("UnitDie");
    }

    /// <summary>Hides the unit without destroying it, until the next update.</summary>
    public virtual void RoundReset()
    {
        isDie = true;
        WorldObject.OrNull()?.SetActive(false);
    }

    /// <summary>Returns the unit to the start of its life, after a cutscene has moved it.</summary>
    public void ResetToBornCoord()
    {
        Root.OrNull()?.SetPose(unit.Coord.Position, Mathx.Euler(unit.Coord.Angle));
        WorldObject.OrNull()?.SetActive(true);
    }

    /// <summary>Called each time before the scene unit is built.</summary>
    protected virtual void OnBuilding() { }

    void Live(bool hasDiedMeanwhile)
    {
        if (isInited && hasDiedMeanwhile) Die(unit.Coord);

        // The room refuses a crash that a former master reports, so that plane is still flying.
        var isShown = isInited && !isDie && !(unit.IsMirror && HasUnconfirmedCrash);
        if (!isShown && unit.LifeCount < unit.TotalLifeCount) Revive(unit.Coord);
        else if (!isShown) Born(unit.Coord);
        else if (unit.UnitType is UnitType.CannonBattery or UnitType.MissileBattery or UnitType.Building) SetCoord(unit.Coord);
    }

    void Appear(Coord coord)
    {
        SetCoord(coord);
        WorldObject.OrNull()?.SetActive(true);
    }

    /// <summary>A unit whose data cannot be built, such as a plane without a model, stays out of the battle until its next update.</summary>
    void Build(bool isRevived)
    {
        isDie = false;
        if (!UnitManager.Exists()) return;
        try
        {
            OnBuilding();
            if (isRevived) UnitManager.RebuildUnit(unit.UnitData);
            else UnitManager.BuildUnit(unit.UnitData);
        }
        catch
        {
            isDie = true;
            BattleContext.RemoveUnitFromList(UnitManager);
            WorldObject.OrNull()?.SetActive(false);
            throw;
        }
    }

    void Announce(string message) => Messenger<int, int>.Broadcast(message, unit.ActorNr, unit.LifeCount, MessengerMode.DontRequireListener);
}
