namespace Zarn;

public static partial class CfgDataCollection
{
    public static PlaneMiscCfgData GetPlaneMiscCfgData() => GetTextCfg<PlaneMiscCfgData>();

    public static PlaneEtcInfoCfgData GetPlaneEtcInfoCfgData() => GetTextCfg<PlaneEtcInfoCfgData>();

    public static PlanePilotCfgData GetPlanePilotCfgData() => GetTextCfg<PlanePilotCfgData>();

    public static PlaneBasePropertyCfgData GetPlaneBasePropertyCfgData() => GetTextCfg<PlaneBasePropertyCfgData>();

    public static PlaneCommonAttrCfgData GetPlaneCommonAttrCfgData() => GetTextCfg<PlaneCommonAttrCfgData>();
}
