namespace Zarn;

/// <summary>Cockpits and their cameras, the places for automatic landings, and the chase camera.</summary>
public class PlanePilotCfgData : TextCfgData
{
    const string CockpitPrefix = "EngineRoom_";
    const string AnyPlane = "common";

    readonly Dictionary<string, List<int>> enginePlaneDict = []; // the planes that have a cockpit
    readonly Dictionary<int, Vector3> planeEnginePosDict = [];
    readonly Dictionary<int, float> planeEngineScaleDict = [];
    readonly Dictionary<TerrainName, List<Vector3>> planeAutoLandPointsDict = [];
    Dictionary<string, Vector3> camPosInEngineRoom = []; // by cockpit
    Dictionary<string, string> wingPrefabMap = []; // by plane model
    Dictionary<string, Vector3> thirdCameraLocalPosDict = []; // by plane model
    Dictionary<string, Vector2> thirdCameraAimLocalPosYDict = []; // by cockpit

    /// <summary>Largest distance from which a plane can land automatically.</summary>
    public float PlaneAutoLandRange { get; private set; }

    /// <summary>Largest height from which a plane can land automatically.</summary>
    public float PlaneAutoLandHeight { get; private set; }

    /// <summary>The speed at the end of the cockpit dial's scale.</summary>
    public float PlaneSpeedDashboardMax { get; private set; }

    public float LookdownRange { get; private set; }

    public override string ConfigFileName => "planePilotCfg";

    public override void Load(string? cfgDataContent)
    {
        if (TryParse(cfgDataContent) is not { } table) return;
        LoadCockpits(table);
        LoadLandingPoints(table);

        var reserve = DataUtil.TryGetFloat(table, "SpeedDashboardReserveAngle", 45);
        PlaneSpeedDashboardMax = DataUtil.TryGetFloat(table, "SpeedDashboardMax", 600) * 360 / (360 - reserve);
        wingPrefabMap = ReadSection(table, "WingPrefabMap", text => text);
        thirdCameraLocalPosDict = ReadSection(table, "ThirdCameraPos", DataUtil.ParseVector3);
        thirdCameraAimLocalPosYDict = ReadSection(table, "ThirdCameraAimPosY", DataUtil.ParseVector2);
        LookdownRange = table.GetFloat("LookdownRange", 2000);
    }

    /// <summary>The name of the cockpit's template; empty if the plane has none.</summary>
    public string GetEngineRoomPrefab(int planeId)
    {
        foreach (var (cockpit, planes) in enginePlaneDict)
            if (planes.Contains(planeId))
                return cockpit;

        return "";
    }

    public void GetEngineRoomPosAndScale(int planeId, out Vector3 localPos, out Vector3 scale)
    {
        localPos = planeEnginePosDict.GetValueOrDefault(planeId);
        scale = new Vector3(planeEngineScaleDict.GetValueOrDefault(planeId, 1));
    }

    /// <summary>Position of the cockpit camera relative to the plane.</summary>
    public Vector3 GetEngineRoomCameraLocalPos(int planeId)
    {
        GetEngineRoomPosAndScale(planeId, out var position, out var scale);
        return camPosInEngineRoom.GetValueOrDefault(GetEngineRoomPrefab(planeId)) * scale + position;
    }

    public List<Vector3>? GetAutoLandPointList(TerrainName terrain) => planeAutoLandPointsDict.GetValueOrDefault(terrain);

    /// <summary>The name of the plane's model as seen from the cockpit.</summary>
    public string GetPlaneWingPrefabName(string planePrefabName) => wingPrefabMap.GetValueOrDefault(planePrefabName, planePrefabName);

    public bool CanAutoLand(Vector3 planePosition, List<Vector3> points)
    {
        foreach (var point in points)
        {
            var distance = new Vector2(point.X - planePosition.X, point.Z - planePosition.Z).Length();
            if (distance < PlaneAutoLandRange && point.Y + PlaneAutoLandHeight > planePosition.Y) return true;
        }

        return false;
    }

    /// <summary>Position of the chase camera relative to the plane.</summary>
    public Vector3 GetThirdCameraLocalPos(string planePrefabName) =>
        thirdCameraLocalPosDict.TryGetValue(planePrefabName, out var position) ? position : thirdCameraLocalPosDict[AnyPlane];

    public Vector2 GetThirdCameraAimPosY(int planeId) => thirdCameraAimLocalPosYDict.GetValueOrDefault(GetEngineRoomPrefab(planeId));

    internal override IEnumerable<string> FindGaps()
    {
        if (!thirdCameraLocalPosDict.ContainsKey(AnyPlane)) yield return $"\"ThirdCameraPos\" needs \"{AnyPlane}\".";
        foreach (var cockpit in camPosInEngineRoom.Keys.Union(thirdCameraAimLocalPosYDict.Keys).Except(enginePlaneDict.Keys))
            yield return $"There is no cockpit \"{cockpit}\".";
    }

    void LoadCockpits(Dictionary<string, object?> table)
    {
        enginePlaneDict.Clear();
        planeEnginePosDict.Clear();
        planeEngineScaleDict.Clear();
        foreach (var name in table.Keys.Where(name => name.StartsWith(CockpitPrefix, StringComparison.Ordinal)))
        {
            var planes = DataUtil.TryGetList(table, name) ?? throw new FormatException($"\"{name}\" is no list of planes.");
            enginePlaneDict[name] = planes.ConvertAll(CfgRead.Int);
        }

        if (DataUtil.TryGetDictionary(table, "EngineRoomPos") is { } positions) DataUtil.ParserIntVector3Dic(positions, planeEnginePosDict);
        if (DataUtil.TryGetDictionary(table, "EngineRoomScale") is { } scales) DataUtil.ParseIntFloatDic(scales, planeEngineScaleDict);
        if (table.ContainsKey("CameraPosInEngineRoom")) CfgRead.Section(table, "CameraPosInEngineRoom");
        camPosInEngineRoom = ReadSection(table, "CameraPosInEngineRoom", DataUtil.ParseVector3);
    }

    void LoadLandingPoints(Dictionary<string, object?> table)
    {
        PlaneAutoLandRange = DataUtil.TryGetFloat(table, "AutoLandRange", 2500);
        PlaneAutoLandHeight = DataUtil.TryGetFloat(table, "AutoLandHeight", 10);
        planeAutoLandPointsDict.Clear();
        foreach (var (name, value) in CfgRead.Rows(DataUtil.TryGetDictionary(table, "AutoLandPoint")).Where(map => !CfgRead.IsComment(map.Name)))
        {
            if (!CfgRead.TryName(name, out TerrainName terrain))
                Lenient.Forgive($"\"{name}\" is no {nameof(TerrainName)}.");
            else if (Lenient.List(value) is { } points)
                planeAutoLandPointsDict[terrain] = points.ConvertAll(point => DataUtil.ParseVector3(ValueText.Of(point)));
        }
    }

    /// <summary>Reads a section; empty if there is none. Names that begin with two slashes are comments.</summary>
    static Dictionary<string, T> ReadSection<T>(Dictionary<string, object?> table, string section, Func<string, T> read) =>
        CfgRead.Rows(DataUtil.TryGetDictionary(table, section))
            .Where(member => !CfgRead.IsComment(member.Name))
            .ToDictionary(member => member.Name, member => read(ValueText.Of(member.Value)));
}
