namespace Zarn;

/// <summary>Fills the air with as much haze as the battle's map has.</summary>
public class GlobalFogControl : SceneBehaviour
{
    static FogParam current = new();

    [Stored] public bool FogEnabled = true;

    [Stored] public FogParam FogParam = new();

    /// <summary>Shows the haze of the last map.</summary>
    public static void EnableFog() => Lighting.HazeDistance = current.HazeDistance;

    /// <summary>Clears the air.</summary>
    public static void DisableFog() => Lighting.HazeDistance = 0;

    /// <summary>Shows changed values.</summary>
    public void UpdateForParam()
    {
        current = FogParam;
        if (FogEnabled)
            EnableFog();
        else
            DisableFog();
    }

    protected override void OnStart()
    {
        FogEnabled = QualityController.FogEnable();
        var map = CfgDataCollection.GetTerrainCfgData().GetConfig(BattleContext.TerrainName);
        if (map.Fog is [var start, var end, ..]) (FogParam.FogStartDistance, FogParam.FogEndDistance) = (start, end);
        UpdateForParam();
    }

    [ResetState]
    static void Reset() => current = new FogParam();
}
