using Nexo;
using Zarn.QX4;

namespace Zarn;

/// <summary>Moves a ground unit along its path in the escort mode. Units in other modes, and those with flag 0, don't move.</summary>
public struct MoveModule
{
    /// <summary>A point counts as reached from this many metres.</summary>
    const float ReachDistance = 1;

    /// <summary>
    /// Seconds by which a unit may lag behind the room's clock. One that lags more catches up at once: its client has joined late, or stood still.
    /// </summary>
    const float MaxLag = 2;

    const float CatchUpStep = 0.1f;

    readonly Transform transform;
    readonly List<Coord>? path;
    readonly float speed;
    int pathIndex;
    readonly int? startMs; // battle time at which it set off, if the room has told it
    float seconds; // on the way

    public MoveModule(UnitActionBase action, Dictionary<byte, object?> unitData)
    {
        transform = action.Transform;
        var flag = unitData.GetInt(CloudMsgKey.UnitFlag);
        if (flag == 0 || BattleContext.GameMode != GameMode.NEXO_ESCORTAIRBUS) return;
        var route = CfgDataCollection.GetEscortAirbusCfgData();
        (path, speed) = (route.GetEnemyPath(flag), route.GroundUnitSpeed);
        if (unitData.ContainsKey(CloudMsgKey.GameTime)) startMs = unitData.GetInt(CloudMsgKey.GameTime);
    }

    public bool IsMoving { get; private set; }

    readonly bool HasWay => path != null && pathIndex < path.Count;

    readonly float Lag => startMs == null ? 0 : (BattlefieldMgr.Inst.LogicGameTime - startMs.Value) / 1000f - seconds;

    /// <summary>Moves the unit for one frame. True if it has just started or stopped.</summary>
    public bool Step()
    {
        var wasMoving = IsMoving;
        IsMoving = HasWay;
        if (IsMoving) Drive(path!, Time.Delta);
        if (HasWay && Lag > MaxLag)
            while (HasWay && Lag > 0)
                Drive(path!, CatchUpStep);

        return IsMoving != wasMoving;
    }

    void Drive(List<Coord> path, float seconds)
    {
        this.seconds += seconds;
        var point = path[pathIndex].Position;
        transform.Position = Mathx.MoveTowards(transform.Position, point, speed * seconds);
        if (Vector3.DistanceSquared(transform.Position, point) >= ReachDistance * ReachDistance) return;
        pathIndex++;
        if (pathIndex < path.Count) transform.Euler = path[pathIndex].Angle;
    }
}
