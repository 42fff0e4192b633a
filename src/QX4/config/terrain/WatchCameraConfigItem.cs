namespace Zarn;

/// <summary>Settings of the spectator camera on a map.</summary>
public struct WatchCameraConfigItem
{
    public int Far;
    public Dictionary<UnitType, WatchUnitConfig> Unit = []; // never changed in place: copies share it

    public WatchCameraConfigItem() { }

    /// <summary>Sets the values that the row contains. Units start from the default settings, not from their earlier ones.</summary>
    public void Load(Dictionary<string, object?> row, WatchUnitConfig defaultConfig)
    {
        if (row.ContainsKey("Far")) Far = DataUtil.TryGetInt(row, "Far");
        if (!row.ContainsKey("Unit")) return;

        Unit = new(Unit);
        foreach (var (names, value) in CfgRead.Rows(CfgRead.Section(row, "Unit")))
        {
            var config = defaultConfig;
            config.Load(CfgRead.Object(value, names));
            foreach (var name in names.Split(',')) Unit[CfgRead.Name<UnitType>(name)] = config;
        }
    }
}
