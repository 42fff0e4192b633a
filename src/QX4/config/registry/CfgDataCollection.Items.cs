namespace Zarn;

public static partial class CfgDataCollection
{
    public static EmojiPackageCfgData GetEmojiPackageCfgData() => GetTextCfg<EmojiPackageCfgData>();

    public static MiscCfgData GetMiscCfgData() => GetTextCfg<MiscCfgData>();

    [PublicApi]
    public static CoatCollectionCfgData GetCoatCollectionCfgData() => GetTextCfg<CoatCollectionCfgData>();

    public static BadgeCfgData GetBadgeCfgData() => GetTextCfg<BadgeCfgData>();

    public static BadgeAttrCfgData GetBadgeAttrCfgData() => GetTextCfg<BadgeAttrCfgData>();

    public static AnimationCfgData GetAnimationCfgData() => GetScriptableCfg<AnimationCfgData>();
}
