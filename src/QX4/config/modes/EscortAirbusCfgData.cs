namespace Zarn;

/// <summary>The mode in which an airliner is escorted to its landing: its way, the attackers and the relief. Times are seconds.</summary>
public partial class EscortAirbusCfgData : TextCfgData, IWingPlaneConfig
{
    readonly List<Coord> targetNodes = []; // start, beginning of the circle, touchdown, end of the roll-out
    readonly Dictionary<int, List<(UnitType Type, Coord Coord, float Delay)>> enemies = []; // by round

    List<Coord> wingPlaneBirthPoints = [];
    List<Coord> playerBirthPoints = [];
    List<List<Coord>> enemyPaths = [];
    List<Coord> reliefPath = [];

    public override string ConfigFileName => "escortAirbusData";

    /// <summary>When the opening flight ends.</summary>
    public int BeforeStartTime { get; set; }

    /// <summary>From the airliner's start to its circle.</summary>
    public int AirbusFlyTime { get; set; }

    public int AirbusCircleTime { get; set; }

    public int AirbusLandingTime { get; set; }

    public int AirbusSlideTime { get; set; }

    public Vector3 AirbusCirclePoint { get; set; }

    public int TankReviveTime { get; set; }

    public int ReliefDelay { get; set; }

    public int ReliefDelayExtra { get; set; }

    public int ReliefTime { get; set; }

    /// <summary>The place of each relief plane in its group.</summary>
    public List<Coord> ReliefLocalPoints { get; private set; } = [];

    public int DroneDelay { get; set; }

    /// <summary>Null where the file has no drones.</summary>
    public List<Coord>? DroneBirthPoints { get; set; }

    public float GroundUnitSpeed { get; set; }

    public Coord GetAirbusPoint(int index) => targetNodes[index];

    public List<Coord> GetTargetNodesList() => targetNodes;

    /// <summary>Null beyond the list.</summary>
    public Coord? GetPlayerPlaneBirthPoint(int index) => At(playerBirthPoints, index);

    /// <inheritdoc cref="GetPlayerPlaneBirthPoint"/>
    public Coord? GetWingPlaneBirthPoint(int index) => At(wingPlaneBirthPoints, index);

    public Coord? GetWingPlaneCoord(int index) => GetWingPlaneBirthPoint(index);

    /// <summary>Kind, place and delay of each enemy of a round; none for a round without enemies.</summary>
    public List<(UnitType Type, Coord Coord, float Delay)>? GetEnemyCreateInfoList(int roundIndex) => enemies.GetValueOrDefault(roundIndex);

    public List<Coord> GetReliefPath() => reliefPath;

    /// <summary>The way of a ground unit. Flags 1 to 4 take the second four paths, 5 to 8 the first four.</summary>
    public List<Coord> GetEnemyPath(int unitFlag) => enemyPaths[unitFlag <= 4 ? unitFlag + 3 : unitFlag - 5];

    static Coord? At(List<Coord> points, int index) => index >= 0 && index < points.Count ? points[index] : null;
}
