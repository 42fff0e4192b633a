namespace Zarn;

public class MiscCfgData : TextCfgData
{
    /// <summary>The factor from the real speed to the speed that the HUD shows.</summary>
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
