namespace Zarn;

public static partial class CfgDataCollection
{
    public static EscortAirbusCfgData GetEscortAirbusCfgData() => GetTextCfg<EscortAirbusCfgData>();

    public static AirInterceptCfgData GetAirInterceptCfgData() => GetTextCfg<AirInterceptCfgData>();

    public static CampaignCfgData GetCampaignCfgData() => GetTextCfg<CampaignCfgData>();

    [PublicApi]
    public static CampaignModeRewardCfgData GetCampaignModeRewardCfgData() => GetTextCfg<CampaignModeRewardCfgData>();
}
