namespace Zarn;

/// <summary>Settings of the air intercept mode, in which players attack a drone carrier in three phases. A number at the end of a name is the phase.</summary>
public class AirInterceptCfgData : TextCfgData, IWingPlaneConfig
{
    public override string ConfigFileName => "airIntercept";

    public bool IsOpen { get; set; }

    public Coord BasePoint { get; set; }

    /// <summary>Start positions in groups of three: a player and two wingmen.</summary>
    public Coord[] BirthPoints { get; set; } = [];

    public float[] DroneData1 { get; set; } = [];

    public Coord[] FirstDronePoints { get; set; } = [];

    /// <summary>Start and end of the carrier's course.</summary>
    public Coord[] BossWay { get; set; } = [];

    public (float, int) DroneCreateData2 { get; set; }

    public (float, int) DroneCreateData3 { get; set; }

    /// <summary>Times at which the rail guns fire, in seconds after the carrier's shield has failed.</summary>
    public float[] RailGunData { get; set; } = [];

    /// <summary>Seconds until the shield is up again.</summary>
    public float ShieldData2 { get; set; }

    /// <summary>Durations of the shield in seconds: up at first, then down and up in turns.</summary>
    public float[] ShieldData3 { get; set; } = [];

    public float BossSpeed { get; set; }

    public int DroneAI { get; set; }

    public int CannonAI { get; set; }

    public int MissileAI { get; set; }

    public int LaserAI { get; set; }

    public int EngineAI { get; set; }

    public int RailGunAI { get; set; }

    public int BaseAI { get; set; }

    public float RoundTime1 { get; set; }

    public float CreateDelay1 { get; set; }

    public string Reward { get; set; } = "";

    public float ReviveDis1 { get; set; }

    public Coord[] RevivePoints { get; set; } = [];

    public float[] ReviveData2 { get; set; } = [];

    public override void Load(string? cfgDataContent)
    {
        var table = Parse(cfgDataContent);
        IsOpen = DataUtil.TryGetInt(table, "open") == 1;
        BasePoint = GetCoord(DataUtil.TryGetString(table, "basePoint"));
        BirthPoints = ReadCoords(table, "birthPoints");
        FirstDronePoints = ReadCoords(table, "firstDronePoints");
        BossWay = ReadCoords(table, "bossWay");
        RoundTime1 = DataUtil.TryGetFloat(table, "roundTime1");
        CreateDelay1 = DataUtil.TryGetFloat(table, "createDelay1");
        DroneData1 = ReadNumbers(table, "droneData1");
        ShieldData2 = DataUtil.TryGetFloat(table, "shieldData2");
        DroneCreateData2 = ReadPair(table, "droneCreateData2");
        ShieldData3 = ReadNumbers(table, "shieldData3");
        DroneCreateData3 = ReadPair(table, "droneCreateData3");
        RailGunData = ReadNumbers(table, "railGunData");

        var revival = DataUtil.TryGetString(table, "reviveData1").Split('|');
        ReviveDis1 = CfgRead.Float(revival[0]);
        RevivePoints = Array.ConvertAll(revival[1..], GetCoord);
        ReviveData2 = ReadNumbers(table, "reviveData2");

        DroneAI = DataUtil.TryGetInt(table, "droneAI");
        CannonAI = DataUtil.TryGetInt(table, "cannonAI");
        MissileAI = DataUtil.TryGetInt(table, "missileAI");
        LaserAI = DataUtil.TryGetInt(table, "laserAI");
        BaseAI = DataUtil.TryGetInt(table, "baseAI");
        EngineAI = DataUtil.TryGetInt(table, "engineAI");
        RailGunAI = DataUtil.TryGetInt(table, "railGunAI");
        BossSpeed = DataUtil.TryGetFloat(table, "bossSpeed");
        Reward = DataUtil.TryGetString(table, "reward");
    }

    /// <summary>Parses a position. Missing angles are zero.</summary>
    public Coord GetCoord(object? value)
    {
        var parts = ValueText.Of(value).Split('|');
        return new Coord(Coord.ToVector3(parts[0]), parts.Length > 1 ? Coord.ToVector3(parts[1]) : default);
    }

    public Coord? GetWingPlaneCoord(int index) => BirthPoints[3 * (index / 2) + index % 2 + 1];

    /// <summary>True if the carrier's shield is up. Also returns the seconds until that changes.</summary>
    /// <param name="time">Milliseconds since the phase began.</param>
    /// <param name="nextSeconds">Seconds until the shield changes; known in phase 3 only.</param>
    public bool IsEnergyShieldOpen(int phase, float time, out float nextSeconds)
    {
        nextSeconds = 0;
        if (phase == 2) return ShieldData2 * 1000 < time;
        if (phase != 3) return false;

        var past = time / 1000 - ShieldData3[0];
        if (past < 0)
        {
            nextSeconds = -past;
            return true;
        }

        var (down, up) = (ShieldData3[1], ShieldData3[2]);
        past %= down + up;
        var isOpen = past >= down;
        nextSeconds = (isOpen ? down + up : down) - past;
        return isOpen;
    }

    internal override IEnumerable<string> FindGaps()
    {
        if (BossWay.Length < 2) yield return "\"bossWay\" needs two places.";
        if (ShieldData3.Length < 3) yield return "\"shieldData3\" needs three numbers.";
    }

    Coord[] ReadCoords(Dictionary<string, object?> table, string name) => [.. CfgRead.List(CfgRead.Member(table, name), name).Select(GetCoord)];

    static float[] ReadNumbers(Dictionary<string, object?> table, string name) =>
        Array.ConvertAll(DataUtil.TryGetString(table, name).Split(','), CfgRead.Float);

    static (float, int) ReadPair(Dictionary<string, object?> table, string name) =>
        ReadNumbers(table, name) is [var first, var second, ..] ? (first, (int)second) : throw new FormatException($"\"{name}\" needs two numbers.");
}
