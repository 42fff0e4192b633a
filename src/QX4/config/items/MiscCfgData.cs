namespace Zarn;

public class MiscCfgData : TextCfgData
{
    /// <summary>Factor from the real speed to the speed shown on the HUD.</summary>
    public float PlaneSpeedDisplayScale { get; set; }

    public int PilotLimitLev { get; set; }

    public override string ConfigFileName => "miscCfg";

    public override void Load(string? cfgDataContent)
    {
        var table = Parse(cfgDataContent);
        PlaneSpeedDisplayScale = DataUtil.TryGetFloat(table, "PlaneSpeedDisplayScale");
        PilotLimitLev = DataUtil.TryGetInt(table, "PilotLimitLev");
    }
}
