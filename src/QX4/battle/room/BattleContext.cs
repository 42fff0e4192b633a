using Zarn.QX4;

namespace Zarn;

/// <summary>The running battle, or the last one.</summary>
public static partial class BattleContext
{
    public static GameMode GameMode { get; set; }

    public static TerrainName TerrainName { get; set; }

    /// <summary>The plane that the local player flies.</summary>
    public static int CurrentPlaneId { get; set; }

    public static TerrainConfigItem TerrainConfig { get; set; } = new();
}
