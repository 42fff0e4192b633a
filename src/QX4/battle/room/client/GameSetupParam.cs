using Zarn.QX4;

namespace Zarn;

/// <summary>The options for a battle, for scripts.</summary>
[PublicApi]
public class GameSetupParam(GameMode gameMode)
{
    public GameMode GameMode { get; } = gameMode;

    public TerrainName TerrainName { get; set; }

    public bool IsTeamMode { get; set; }
}
