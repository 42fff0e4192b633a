using Zarn.QX4;

namespace Zarn;

/// <summary>Drives a ground unit along its path of the escort mode. Units of other modes, and those with flag 0, stand still.</summary>
public struct MoveModule
{
    /// <summary>A point counts as reached from this many metres.</summary>
    const float ReachDistance = 1;

    readonly Transform _transform;
    readonly List<Coord>? _path;
    readonly float _speed;
    int _pathIndex;

    public MoveModule(UnitActionBase action, Dictionary<byte, object?> unitData)
    {
        _transform = action.Transform;
        var flag = unitData.GetInt(CloudMsgKey.UnitFlag);
        if (flag == 0 || BattleContext.GameMode != GameMode.NEXO_ESCORTAIRBUS) return;
        var route = CfgDataCollection.GetEscortAirbusCfgData();
        (_path, _speed) = (route.GetEnemyPath(flag), route.GroundUnitSpeed);
    }

    public bool IsMoving { get; private set; }

    /// <summary>Drives on for one frame. True when the unit has just set off or stopped.</summary>
    public bool Step()
    {
        var wasMoving = IsMoving;
        IsMoving = _path != null && _pathIndex < _path.Count;
        if (IsMoving) Drive(_path!);
        return IsMoving != wasMoving;
    }

    void Drive(List<Coord> path)
    {
        var point = path[_pathIndex].Position;
        _transform.Position = Mathx.MoveTowards(_transform.Position, point, _speed * Time.Delta);
        if (Vector3.DistanceSquared(_transform.Position, point) >= ReachDistance * ReachDistance) return;
        _pathIndex++;
        if (_pathIndex < path.Count) _transform.Euler = path[_pathIndex].Angle;
    }
}
