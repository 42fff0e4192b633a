using System.Globalization;

namespace Zarn;

/// <summary>Settings of a battle map.</summary>
public struct TerrainConfigItem
{
    public int SkyBoxOffset;
    public Vector3 BirthPointOffset;
    public TerrainBoundaryItem PlayerLimit;
    public TerrainBoundaryItem NpcLimit;
    public List<int> Fog = []; // where it begins and where it hides all; empty leaves it as it is
    public WatchCameraConfigItem WatchCamera = new();
    public WatchUnitConfig DefaultWatchUnitConfig;

    public TerrainConfigItem() { }

    /// <summary>Sets the values that the row contains. Lists are replaced, so copies of this struct keep theirs.</summary>
    public void Load(Dictionary<string, object?> row)
    {
        if (row.ContainsKey("SkyBoxOffset")) SkyBoxOffset = DataUtil.TryGetInt(row, "SkyBoxOffset");
        if (row.ContainsKey("BirthPointOffset")) BirthPointOffset = DataUtil.TryGetString(row, "BirthPointOffset").ToVector3();
        if (row.ContainsKey("PlayerLimit")) PlayerLimit.Load(BoxText(row, "PlayerLimit"));
        if (row.ContainsKey("NpcLimit")) NpcLimit.Load(BoxText(row, "NpcLimit"));
        if (row.ContainsKey("Fog"))
            Fog = [.. DataUtil.TryGetString(row, "Fog").Split(',', StringSplitOptions.RemoveEmptyEntries).Select(CfgRead.Int)];
        if (row.ContainsKey("DefaultWatchUnitConfig")) DefaultWatchUnitConfig.Load(CfgRead.Section(row, "DefaultWatchUnitConfig"));
        if (row.ContainsKey("WatchCamera")) WatchCamera.Load(CfgRead.Section(row, "WatchCamera"), DefaultWatchUnitConfig);
    }

    static string BoxText(Dictionary<string, object?> row, string name) =>
        row[name] as string ?? throw new FormatException($"\"{name}\" is no text.");
}
