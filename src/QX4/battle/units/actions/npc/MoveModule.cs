using Nexo;
using Zarn.QX4;

namespace Zarn;

/// <summary>Drives a ground unit along its path of the escort mode. Units of other modes, and those with flag 0, stand still.</summary>
public struct MoveModule
{
    /// <summary>A point counts as reached from this many metres.</summary>
    const float ReachDistance = 1;

    /// <summary>Seconds of a step of the way that was missed.</summary>
    const float MissedStep = 0.1f;

    readonly Transform _transform;
    readonly List<Coord>? _path;
    readonly float _speed;
    int _pathIndex;
    int? _startMs; // battle time at which it set off; null once that has been taken into account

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

    /// <summary>Drives on for one frame. True when the unit has just set off or stopped.</summary>
    public bool Step()
    {
        var wasMoving = IsMoving;
        if (_startMs != null) CatchUp();
        IsMoving = HasWay;
        if (IsMoving) Drive(_path!, Time.Delta);
        return IsMoving != wasMoving;
    }

    /// <summary>A client that joins the battle late is told where the unit set off, and when.</summary>
    void CatchUp()
    {
        var now = BattlefieldMgr.Inst.LogicGameTime;
        if (now == 0) return; // the room has not told the time yet
        for (var seconds = (now - _startMs) / 1000f; seconds > MissedStep && HasWay; seconds -= MissedStep) Drive(_path!, MissedStep);
        _startMs = null;
    }

    void Drive(List<Coord> path, float seconds)
    {
        var point = path[_pathIndex].Position;
        _transform.Position = Mathx.MoveTowards(_transform.Position, point, _speed * seconds);
        if (Vector3.DistanceSquared(_transform.Position, point) >= ReachDistance * ReachDistance) return;
        _pathIndex++;
        if (_pathIndex < path.Count) _transform.Euler = path[_pathIndex].Angle;
    }
}
