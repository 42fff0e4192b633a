-- Areas of the profile that only a game server has. These are the ones of a player without one.
local feature = require('core.Offline').feature

-- Beside its functions, a feature has values that the client reads.
local function with(values, area)
    for name, value in pairs(values) do area[name] = value end
    return area
end

return {
    EquipmentProfile = feature { PruneJsonContent = '{}' },
    TechnologyProfile = feature { PruneJsonContent = '{}' },
    TeamStrategyProfile = feature { GetTeamStrategyJson = '{}' },
    PremiumProfile = feature { GetPremiumJson = '{}' },
    BadgeProfile = feature { GetBadgeInfoJson = '{}', GetBadgesJson = '{}' },
    DiplomacyProfile = feature { GetAllianceTeamId = 0 },
    TerritoryProfile = { rawTerritoryData = {}, CSData = '' },
    FriendSysProfile = with({ ConvIdsJson = '[]' }, feature({ IsInBlackList = false }, 'RequestUpdateFriendSys')),
    TeamProfile = with({ ConvId = 0 }, feature { GetJoinTime = 0 }),
    WelfareSquadProfile = feature { HasJoinedOtherSquad = false, IsMySquadLocked = false, GetPendingIds = {}, GetInviterIds = {} },
    VipProfile = { IsMineVip = false },
    SeasonProfile = { SeasonVSPoint = 0 },
    GameEtcProfile = { ContinuityWinOrLoseCnt = 0 },
    ReputationProfile = { ReputationValue = 100, BattleReputationValue = 0 },
    CampaignProfile = feature({}, 'TryReturnCampaignTicket'),
    ChatEtcProfile = feature({}, 'SetForbiddenTime'),
    GiftMsgProfile = feature({}, 'RequestUpdateGiftMsg'),
    TeamInviteProfile = feature({}, 'RequestInvitationData'),
}
