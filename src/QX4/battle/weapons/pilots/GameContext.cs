/*
 * Forwards each call to the static CfgDataCollection and keeps no table itself, so an instance
 * carries no state. PilotMgr passes the shared Context to PilotUtils, which gets its tables as an
 * argument that way.
 */
namespace Zarn;

/// <summary>The config tables for the rules of pilots.</summary>
public class GameContext
{
    /// <summary>
    /// One instance is enough for all callers, since it has no fields to differ in.
    /// </summary>
    public static readonly GameContext Context = new();

    public PilotCfgData GetPilotCfgData() => CfgDataCollection.GetPilotCfgData();

    public PilotMiscCfgData GetPilotMiscCfgData() => CfgDataCollection.GetPilotMiscCfgData();

    public PlaneEtcInfoCfgData GetPlaneEtcInfoCfgData() => CfgDataCollection.GetPlaneEtcInfoCfgData();

    public MiscCfgData GetMiscCfgData() => CfgDataCollection.GetMiscCfgData();

    public PlaneBasePropertyCfgData GetPlaneBasePropertyCfgData() => CfgDataCollection.GetPlaneBasePropertyCfgData();

    public PilotSkillCfgData GetPilotSkillCfgData() => CfgDataCollection.GetPilotSkillCfgData();

    public PilotCoatCfgData GetPilotCoatCfgData() => CfgDataCollection.GetPilotCoatCfgData();
}
