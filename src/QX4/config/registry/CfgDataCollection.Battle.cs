namespace Zarn;

public static partial class CfgDataCollection
{
    public static TerrainCfgData GetTerrainCfgData() => GetTextCfg<TerrainCfgData>();

    public static WeaponAttrCfgData GetWeaponAttrCfgData() => GetTextCfg<WeaponAttrCfgData>();

    public static WeaponPriceCfgData GetWeaponPriceCfgData() => GetTextCfg<WeaponPriceCfgData>();

    public static VoiceCfgData GetVoiceCfgData() => GetTextCfg<VoiceCfgData>();
}
