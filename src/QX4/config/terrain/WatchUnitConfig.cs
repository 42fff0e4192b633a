/*
 * Holds camera settings as a struct, so that WatchCameraConfigItem can copy the default for a unit
 * and let Load overwrite only what the row names.
 */
namespace Zarn;

/// <summary>The spectator camera's position relative to a unit.</summary>
public struct WatchUnitConfig
{
    public int Distance;
    public int GroundDistanceAdd;
    public Vector3 Euler; // degrees
    public Vector2 EulerRangeX;
    public int OffsetY;

    /// <summary>Sets the values that the row contains.</summary>
    public void Load(Dictionary<string, object?> row)
    {
        // A missing key keeps the inherited value, while a written 0 replaces it: Distance 50
        // survives a row that has only OffsetY.
        if (row.ContainsKey("Distance")) Distance = DataUtil.TryGetInt(row, "Distance");
        if (row.ContainsKey("GroundDistanceAdd")) GroundDistanceAdd = DataUtil.TryGetInt(row, "GroundDistanceAdd");
        if (row.ContainsKey("Euler")) Euler = DataUtil.TryGetString(row, "Euler").ToVector3();
        if (row.ContainsKey("EulerRangeX")) EulerRangeX = DataUtil.TryGetString(row, "EulerRangeX").ToVector2();
        if (row.ContainsKey("OffsetY")) OffsetY = DataUtil.TryGetInt(row, "OffsetY");
    }
}
