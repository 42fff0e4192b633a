namespace Zarn;

public class MiscCfgData : TextCfgData
{
    /// <summary>The speed that players read is this much times the one they fly.</summary>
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
