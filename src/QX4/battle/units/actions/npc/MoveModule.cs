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

    readonly Transform _transform;
    readonly List<Coord>? _path;
    readonly float _speed;
    int _pathIndex;
    readonly int? _startMs; // battle time at which it set off, if the room has told it
    float _seconds; // on the way

    public MoveModule(UnitActionBase action, Dictionary<byte, object?> unitData)
    {
        _transform = action.Transform;
        var flag = unitData.GetInt(CloudMsgKey.UnitFlag);
        if (flag == 0 || BattleContext.GameMode != GameMode.NEXO_ESCORTAIRBUS) return;
        var route = CfgDataCollection.GetEscortAirbusCfgData();
        (_path, _speed) = (route.GetEnemyPath(flag), route.GroundUnitSpeed);
        if (unitData.ContainsKey(CloudMsgKey.GameTime)) _startMs = unitData.GetInt(CloudMsgKey.GameTime);
    }

    public bool IsMoving { get; private set; }

    readonly bool HasWay => _path != null && _pathIndex < _path.Count;

    readonly float Lag => _startMs == null ? 0 : (BattlefieldMgr.Inst.LogicGameTime - _startMs.Value) / 1000f - _seconds;

    /// <summary>Moves the unit for one frame. True if it has just started or stopped.</summary>
    public bool Step()
    {
        var wasMoving = IsMoving;
        IsMoving = HasWay;
        if (IsMoving) Drive(_path!, Time.Delta);
        if (HasWay && Lag > MaxLag)
            while (HasWay && Lag > 0)
                Drive(_path!, CatchUpStep);

        return IsMoving != wasMoving;
    }

    void Drive(List<Coord> path, float seconds)
    {
        _seconds += seconds;
        var point = path[_pathIndex].Position;
        _transform.Position = Mathx.MoveTowards(_transform.Position, point, _speed * seconds);
        if (Vector3.DistanceSquared(_transform.Position, point) >= ReachDistance * ReachDistance) return;
        _pathIndex++;
        if (_pathIndex < path.Count) _transform.Euler = path[_pathIndex].Angle;
    }
}
