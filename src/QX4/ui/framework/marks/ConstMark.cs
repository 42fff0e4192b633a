/*
 * Gives red dots a number and a name, which serve different purposes. A mark keeps the number in
 * its stored id, bindings read it from a text such as "104:sub", and refresh broadcasts carry
 * lists of it. MarkMgr finds handlers by the enum value, while MarkStorage uses the name as a key.
 * Renaming a member therefore orphans its saved records, and renumbering one redirects templates
 * and bindings.
 */
namespace UIMark;

/// <summary>The ids of all red dots (marks). The store saves a mark by the name of its id, so names and values must not change.</summary>
public enum ConstMark
{
    /// <summary>
    /// Stands for an unset id: VistaMark.OnValidate replaces 0 with mainKey, and DesignateRefresh
    /// ignores a mark whose id is 0.
    /// </summary>
    None = 0,
    /// <summary>
    /// Members without a number count on from the one before, so StoreVIP is 110. Inserting one
    /// mid-row would shift the others up to the next explicit value.
    /// </summary>
    MainAvatar = 101, EditorAvatar, AvatarBoxTab, Store, StoreDiamond, StorePackage, StorePlane, StorePainting, StoreProp, StoreVIP,
    StoreExchange = 111, StoreGive, GiveTab, PlaneTab, PaintingTab, MissileGround, Interference, FilterPlane, ItemPlane, StartBtn,
    ActModeTab = 121, RankModeTab, SingleModeTab, Chat, WareHouse, GoodsItem, Refit, RefitEquip, RefitPainting, Painting,
    Team = 131, Rank, Friend, FriendApply, Task, TaskTab, AchieveTab, GrownTab, GoldHelmet, GoldReward,
    GoldTask = 141, GoldLeftBtn, GoldRightBtn, Newbie, NewbieTab, FirstCharge, SignIn, Activity, ActNewbie, ActDaily,
    ActAC = 151, ActTab, LuckyBox, LuckyTab, TeamGift, TeamApply, RankTab, Mail, MailSystem, MailTeam,
    MailBattleReport = 161, SingleMode, RankMode, ActMode, NewSelectPlane, AvatarBox, AvatarTab, Avatar, Single_SurvivalMode, Single_NavalBattleMode,
    Single_ActMode = 171, TeamSeasonRwd, TeamViewPlane, TeamManager, TeamInvite,
    SingleModeGift, Setting, SettingBindAccount, GrowGuiderMainRwd, GrowGuiderSubRwd,
    FreeFlay = 181, GrowGuiderTab, SystemSetting, Group, WorldMap, DonateTips, CityRwd, CityBattle, DeclareChange, BattleTab,
    ATKBattleTab = 191, DEFBattleTab, CityTab, TradeTab, TradeTabIntercept, DiplomacyTab, DiplomacyBtn, WeekContribution, TeamBattle, ControlSetting,
    DiplomacyLog = 201, TradeTabTrade, MainSurvivalReward, SurvivalRankReward, ReturnOA,
    RXRecommendKW7TaskReward, RXRecommendQX4TaskReward, GWAirRaidAlert, GlobalWarAirRaidTab, AceTreasure,
    DecreeTab = 211, TeamMailTab, OlympicCarnival, AnniversaryCoatSendExchange, AnniversaryCoatSendDailyTaskCanRcv,
    AnniversaryCoatSendSumTaskCanRcv, ChristmasWishTask, Anniversary, AnniversaryCoatLimit, NewPlaneLottery,
    NewPlaneLotteryExchange = 221, CharacterImg, CharacterImgTab, ChatEMJ, ChatEMJTab,
    VivoSignRwd, PilotExpedition, PilotExpeditionTask, PersonalizeBtn, PlayerTitleTab,
    Pilot = 231, StoreRecruit, NewbieRank, NewbieRankTask, GroupTradeBenefitTab, GroupTradeBenefitJoinList,
    /// <summary>
    /// 237 is skipped, so this value must stay explicit.
    /// </summary>
    CoatCollection = 238,
    CarnivalContributionTab1 = 241, CarnivalContributionTab2,
}
