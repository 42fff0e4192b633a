/*
 * Reads the escort mode's table into the lists and properties that the class serves. Load parses
 * the text and hands each section to its reader; each Coord comes from TryReadCoord, which wants
 * both a position and angles. Malformed places and enemies go to Lenient.Forgive and are left out,
 * while an entry that is no text throws. As entries can drop out, FindGaps counts what remains, so
 * it belongs after Load.
 */
namespace Zarn;

public partial class EscortAirbusCfgData
{
    const int UnitsPerDelay = 6;

    /// <summary>Reads the table. Missing values keep their defaults. If reading fails, the values read before are kept.</summary>
    public override void Load(string? cfgDataContent)
    {
        // LoadAirbus appends to this list, so without clearing it a second load would put the new
        // places behind the old ones.
        targetNodes.Clear();
        if (TryParse(cfgDataContent) is not { } table) return;

        BeforeStartTime = DataUtil.TryGetInt(table, "beforeStartTime");
        if (DataUtil.TryGetDictionary(table, "airbus") is { } airbus) LoadAirbus(airbus);
        if (table.TryGetValue("player", out var players)) ReadCoords(Lenient.List(players) ?? [], playerBirthPoints = []);
        if (table.TryGetValue("wingPlane", out var wingPlanes)) ReadCoords(Lenient.List(wingPlanes) ?? [], wingPlaneBirthPoints = []);
        if (table.TryGetValue("drone", out var drones)) LoadDrones(CfgRead.Object(drones, "drone"));
        if (table.TryGetValue("enemies", out var attackers)) LoadEnemies(Lenient.Object(attackers));
        if (table.TryGetValue("enemyPath", out var paths)) LoadEnemyPaths(CfgRead.List(paths, "enemyPath"));
        // ReadCoords fills a newly assigned list, so one that GetReliefPath returned earlier keeps
        // its entries.
        if (table.TryGetValue("reliefPath", out var relief)) ReadCoords(CfgRead.List(relief, "reliefPath"), reliefPath = []);
        if (table.TryGetValue("reliefLocalPoints", out var places)) ReadCoords(CfgRead.List(places, "reliefLocalPoints"), ReliefLocalPoints = []);

        GroundUnitSpeed = DataUtil.TryGetFloat(table, "groundUnitSpeed", 30);
        ReliefDelay = DataUtil.TryGetInt(table, "reliefDelay", 12);
        ReliefDelayExtra = DataUtil.TryGetInt(table, "reliefDelayExtra", 80);
        ReliefTime = DataUtil.TryGetInt(table, "reliefTime", 120);
    }

    /// <summary>
    /// GetEnemyPath sets the need for eight paths: flag 4 leads to index 7, the highest. Wingmen
    /// are not checked, as a missing place gives null there.
    /// </summary>
    internal override IEnumerable<string> FindGaps()
    {
        if (targetNodes.Count < 4) yield return "The \"path\" of \"airbus\" needs four places.";
        if (playerBirthPoints.Count == 0) yield return "\"player\" needs a place.";
        if (enemyPaths.Count < 8) yield return "\"enemyPath\" needs eight paths.";
        if (reliefPath.Count < 2) yield return "\"reliefPath\" needs two places.";
    }

    void LoadAirbus(Dictionary<string, object?> airbus)
    {
        ReadCoords(DataUtil.TryGetList(airbus, "path") ?? [], targetNodes);
        AirbusFlyTime = DataUtil.TryGetInt(airbus, "flyTime", 220);
        AirbusCircleTime = DataUtil.TryGetInt(airbus, "circleTime", 300);
        AirbusLandingTime = DataUtil.TryGetInt(airbus, "landingTime", 80);
        AirbusSlideTime = DataUtil.TryGetInt(airbus, "slideTime", 20);
        AirbusCirclePoint = DataUtil.TryGetVector3(airbus, "circlePoint");
    }

    void LoadDrones(Dictionary<string, object?> drones)
    {
        DroneDelay = DataUtil.TryGetInt(drones, "delay", 20);
        // Assigned before reading, so the list is no longer null once the table has a "drone"
        // section.
        DroneBirthPoints = [];
        ReadCoords(CfgRead.List(CfgRead.Member(drones, "birth"), "birth"), DroneBirthPoints);
    }

    void LoadEnemyPaths(List<object?> paths)
    {
        enemyPaths = [];
        foreach (var path in paths)
        {
            var points = CfgRead.List(path, "enemyPath");
            // The path is added even if no place in it can be read, because GetEnemyPath finds
            // paths by their position.
            enemyPaths.Add([]);
            ReadCoords(points, enemyPaths[^1]);
        }
    }

    void LoadEnemies(Dictionary<string, object?>? table)
    {
        enemies.Clear();
        if (DataUtil.TryGetDictionary(table, "birth") is not { } rounds) return;

        var delays = Lenient.Object(CfgRead.Member(table!, "delay"));
        // The revival time sits under "tr" in the same object as the rounds' lists of delays.
        if (delays != null) TankReviveTime = CfgRead.Int(CfgRead.Member(delays, "tr"));
        foreach (var (name, value) in CfgRead.Rows(rounds))
        {
            // Must come before the name is read as a number.
            if (CfgRead.IsComment(name)) continue;
            var round = CfgRead.Int(name);
            if (Lenient.List(value) is not { } units) continue;
            var created = ReadEnemies(units, DataUtil.TryGetList(delays, name));
            // A round without enemies is not stored, so GetEnemyCreateInfoList returns null for
            // it. It also passes without the delays that the next line demands.
            if (created.Count == 0) continue;
            if (delays == null) throw new FormatException("\"delay\" is no JSON object.");
            enemies[round] = created;
        }
    }

    /// <summary>Entries are written like "Tank/1,2,3|0,90,0"; others are skipped.</summary>
    static List<(UnitType, Coord, float)> ReadEnemies(List<object?> units, List<object?>? delays)
    {
        // Enum.TryParse also accepts numbers that no UnitType has, hence the extra Enum.IsDefined.
        // The index passed to GetDelay is the place in the file's list, so skipped entries still
        // count towards the groups of six.
        var created = new List<(UnitType, Coord, float)>();
        for (var i = 0; i < units.Count; i++)
            if (Text(units[i]).Split('/') is [var kind, var place] && Enum.TryParse(kind, out UnitType type) && Enum.IsDefined(type) && TryReadCoord(place, out var coord))
                created.Add((type, coord, GetDelay(delays, type, i)));
            else
                Lenient.Forgive($"\"{units[i]}\" is no enemy like \"Tank/1,2,3|0,90,0\".");

        return created;
    }

    /// <summary>The delay of an enemy. Six enemies share one; tanks and missile vehicles have their own. Beyond the list its last one counts.</summary>
    static float GetDelay(List<object?>? delays, UnitType type, int place)
    {
        // Reached when the delays exist but have no list for this round: its enemies then have no
        // delay.
        if (delays == null) return 0;
        // An empty list would make the index below -1.
        if (delays.Count == 0) throw new FormatException("A round has enemies but an empty list of delays.");
        // The unit at place 7 gets index 7 / 6 = 1, the second delay. A tank gets index 4, but in
        // a list of three delays that is cut to 2, the last.
        var index = type switch
        {
            UnitType.Tank => 4,
            UnitType.MissileVehicle => 5,
            _ => place / UnitsPerDelay,
        };
        return CfgRead.Float(delays[Math.Min(index, delays.Count - 1)]);
    }

    /// <summary>
    /// A skipped place leaves no hole: those after it move up by one index.
    /// </summary>
    static void ReadCoords(List<object?> texts, List<Coord> coords)
    {
        foreach (var text in texts)
            if (TryReadCoord(Text(text), out var coord))
                coords.Add(coord);
            else
                Lenient.Forgive($"\"{text}\" is no place like \"1,2,3|0,90,0\".");
    }

    /// <summary>Parses a position with angles, which may not be left out here.</summary>
    static bool TryReadCoord(string text, out Coord coord)
    {
        // Only the parts around the bar are counted, so "1,2,3" fails here; the numbers themselves
        // are left to Coord.
        var isWhole = text.Split('|').Length == 2;
        coord = isWhole ? new Coord(text) : default;
        return isWhole;
    }

    static string Text(object? value) => value as string ?? throw new FormatException($"\"{value}\" is no text like \"1,2,3|0,90,0\".");
}
