namespace Zarn;

public static partial class CfgDataCollection
{
    public static PilotCfgData GetPilotCfgData() => GetTextCfg<PilotCfgData>();

    public static PilotMiscCfgData GetPilotMiscCfgData() => GetTextCfg<PilotMiscCfgData>();

    public static PilotSkillCfgData GetPilotSkillCfgData() => GetTextCfg<PilotSkillCfgData>();

    public static PilotCoatCfgData GetPilotCoatCfgData() => GetTextCfg<PilotCoatCfgData>();

    [PublicApi]
    public static PilotRecruitCfgData GetPilotRecruitCfgData() => GetTextCfg<PilotRecruitCfgData>();
}
