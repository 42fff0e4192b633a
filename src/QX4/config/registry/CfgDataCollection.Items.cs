namespace Zarn;

public static partial class CfgDataCollection
{
    public static EmojiPackageCfgData GetEmojiPackageCfgData() => GetTextCfg<EmojiPackageCfgData>();

    public static MiscCfgData GetMiscCfgData() => GetTextCfg<MiscCfgData>();

    public static CoatCollectionCfgData GetCoatCollectionCfgData() => GetTextCfg<CoatCollectionCfgData>();
}
