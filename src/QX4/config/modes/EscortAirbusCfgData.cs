namespace Zarn;

/// <summary>
/// Settings of the escort mode, in which an airliner is protected until it has landed: its route, the attackers and the relief planes. Times are in
/// seconds.
/// </summary>
public partial class EscortAirbusCfgData : TextCfgData, IWingPlaneConfig
{
    readonly List<Coord> targetNodes = []; // start, beginning of the circle, touchdown, end of the roll-out
    readonly Dictionary<int, List<(UnitType Type, Coord Coord, float Delay)>> enemies = []; // by round

    List<Coord> wingPlaneBirthPoints = [];
    List<Coord> playerBirthPoints = [];
    List<List<Coord>> enemyPaths = [];
    List<Coord> reliefPath = [];

    public override string ConfigFileName => "escortAirbusData";

    /// <summary>End of the opening flight.</summary>
    public int BeforeStartTime { get; set; }

    /// <summary>Seconds from the airliner's start until it begins to circle.</summary>
    public int AirbusFlyTime { get; set; }

    public int AirbusCircleTime { get; set; }

    public int AirbusLandingTime { get; set; }

    public int AirbusSlideTime { get; set; }

    public Vector3 AirbusCirclePoint { get; set; }

    public int TankReviveTime { get; set; }

    public int ReliefDelay { get; set; }

    public int ReliefDelayExtra { get; set; }

    public int ReliefTime { get; set; }

    /// <summary>Position of each relief plane in its formation.</summary>
    public List<Coord> ReliefLocalPoints { get; private set; } = [];

    public int DroneDelay { get; set; }

    /// <summary>Start positions of the drones; null if the file has none.</summary>
    public List<Coord>? DroneBirthPoints { get; set; }

    public float GroundUnitSpeed { get; set; }

    public Coord GetAirbusPoint(int index) => targetNodes[index];

    [PublicApi]
    public List<Coord> GetTargetNodesList() => targetNodes;

    /// <summary>The start position of a player; null if there is none with this index.</summary>
    [PublicApi]
    public Coord? GetPlayerPlaneBirthPoint(int index) => At(playerBirthPoints, index);

    /// <inheritdoc cref="GetPlayerPlaneBirthPoint"/>
    public Coord? GetWingPlaneBirthPoint(int index) => At(wingPlaneBirthPoints, index);

    public Coord? GetWingPlaneCoord(int index) => GetWingPlaneBirthPoint(index);

    /// <summary>Type, position and delay of each enemy in a round; null for a round without enemies.</summary>
    public List<(UnitType Type, Coord Coord, float Delay)>? GetEnemyCreateInfoList(int roundIndex) => enemies.GetValueOrDefault(roundIndex);

    public List<Coord> GetReliefPath() => reliefPath;

    /// <summary>The route of a ground unit. Flags 1 to 4 use the last four routes, flags 5 to 8 the first four.</summary>
    public List<Coord> GetEnemyPath(int unitFlag) => enemyPaths[unitFlag <= 4 ? unitFlag + 3 : unitFlag - 5];

    static Coord? At(List<Coord> points, int index) => index >= 0 && index < points.Count ? points[index] : null;
}
