/// <summary>Event names. The code that broadcasts an event defines its arguments.</summary>
public static class MessengerName
{
    public const string MSG_SelectControlMode = nameof(MSG_SelectControlMode);
    public const string MSG_ConfirmSelectControl = nameof(MSG_ConfirmSelectControl);
    public const string MSG_PageDismiss = nameof(MSG_PageDismiss);
    public const string MSG_PageFinisgDismiss = nameof(MSG_PageFinisgDismiss);
    public const string MSG_PageBringIn = nameof(MSG_PageBringIn);
    public const string MSG_PageFinishBringIn = nameof(MSG_PageFinishBringIn);
    public const string MSG_RefreshAllMark = nameof(MSG_RefreshAllMark);
    public const string MSG_RefrehMarkItem = nameof(MSG_RefrehMarkItem);

    public const string UnitJoinedBattlefield = nameof(UnitJoinedBattlefield);
    public const string DroneCarrierChangeShield = nameof(DroneCarrierChangeShield);
    public const string ShowDamageText = nameof(ShowDamageText);

    public const string MSG_UnitRevive = "UnitRevive";
    public const string MSG_UnitDie = "UnitDie";
    public const string MSG_UnitBorn = "UnitBorn";
    public const string MSG_PlayerGameStateChanged = "PlayerGameStateChanged";
    public const string MSG_PlayerLeaveGameBeforStart = "PlayerLeaveGameBeforStart";
    public const string MSG_UnitDecreaseHP = "UnitDecreaseHP";
    public const string MSG_FriendOthersApplyListUpdate = "FriendOthersApplyListUpdate";
    public const string MSG_FriendMyApplyListUpdate = "FriendMyApplyListUpdate";
    public const string MSG_FriendMyListUpdate = "FriendMyListUpdate";
    public const string MSG_FriendRecommendUpdate = "FriendRecommendUpdate";
    public const string MSG_FriendSearchResultUpdate = "FriendSearchResultUpdate";
    public const string MSG_FriendMatchUpdate = "FriendMatchUpdate";
    public const string MSG_FriendBlackUpdate = "FriendBlackUpdate";
    public const string MSG_FTStateEnter = "FTStateEnter";
    public const string MSG_FTStateComplete = "FTStateComplete";
    public const string MSG_ChoosePlaneSlotSwitch = "ChoosePlaneSlotSwitch";
    public const string MSG_UnitInit = "UnitInit";
    public const string MSG_UnitDestroy = "UnitDestroy";
    public const string MSG_ApplyDamage = "ApplyDamage";
    public const string MSG_PlaneEngineFlameOpen = "PlaneEngineFlameOpen";
    public const string MSG_UpdateConvMsg = "UpdateConvMsg";
    public const string MSG_FlyInMovie = "FlyInMovie";
    public const string MSG_InUpSpeed = "InUpSpeed";
    public const string MSG_InDownSpeed = "InDownSpeed";
    public const string MSG_InAdjustSpeed = "InAdjustSpeed";
    public const string MSG_ScrollNotice = "ScrollNotice";
    public const string MSG_TechUpgradeSuccess = "TechUpgradeSuccess";
    public const string MSG_MoneyUpdate = "MoneyUpdate";
    public const string MSG_TeamProfileUpdate = "TeamProfileUpdate";
    public const string MSG_UpdateTeamMsg = "UpdateTeamMsg";
    public const string MSG_UpdateWorldMsg = "UpdateWorldMsg";
    public const string MSG_UpdateFriendMsg = "UpdateFriendMsg";
    public const string MSG_UpdateGroupBattleMsg = "UpdateGroupBattleMsg";
    public const string MSG_UpdateActiveCoat = "UpdateActiveCoat";
    public const string MSG_UpdateArmorIngame = "UpdateArmorIngame";
    public const string MSG_CloseExpanded = "CloseExpanded";
    public const string MSG_OnlineStatusChange = "OnlineStatusChange";
    public const string MSG_HasNewTeamInvite = "HasNewTeamInvite";
    public const string MSG_SysMailUpdate = "SysMailUpdate";
    public const string MSG_TeamMailUpdate = "TeamMailUpdate";
    public const string MSG_BattleReportUpdate = "BattleReportUpdate";
    public const string MSG_UserProfileUpdate = "UserProfileUpdated";
}
