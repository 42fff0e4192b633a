-- Areas of the profile that only a game server has. These are the ones of a player without one.
local Offline = require 'core.Offline'
local feature = Offline.feature

-- The server says that something has changed. All of it comes with the profile.
local function fetch() require('zarn.GameWatchdog'):PutEvent_RequestUpdateUserProfile() end

local ChatEtcProfile = { ForbiddenTime = 0, ForbiddenType = 0 }

-- The player may not chat until then.
function ChatEtcProfile:SetForbiddenTime(time, type) self.ForbiddenTime, self.ForbiddenType = time, type end

return {
    EquipmentProfile = feature { PruneJsonContent = '{}' },
    TechnologyProfile = feature { PruneJsonContent = '{}' },
    TeamStrategyProfile = feature { GetTeamStrategyJson = '{}' },
    PremiumProfile = feature { GetPremiumJson = '{}' },
    BadgeProfile = feature { GetBadgeInfoJson = '{}', GetBadgesJson = '{}' },
    DiplomacyProfile = feature { GetAllianceTeamId = 0 },
    TerritoryProfile = { rawTerritoryData = {}, CSData = '' },
    FriendSysProfile = require 'profile.FriendSysProfile',
    TeamProfile = { ConvId = 0, JoinTime = 0, GetJoinTime = function(self) return self.JoinTime end },
    WelfareSquadProfile = feature { HasJoinedOtherSquad = false, IsMySquadLocked = false, GetPendingIds = {}, GetInviterIds = {} },
    VipProfile = { IsMineVip = false },
    SeasonProfile = { SeasonVSPoint = 0 },
    GameEtcProfile = { ContinuityWinOrLoseCnt = 0 },
    ReputationProfile = { ReputationValue = 100, BattleReputationValue = 0 },
    CampaignProfile = Offline.silent 'TryReturnCampaignTicket', -- the server keeps the tickets, and has already given it back
    ChatEtcProfile = ChatEtcProfile,
    GiftMsgProfile = { RequestUpdateGiftMsg = fetch },
    TeamInviteProfile = { RequestInvitationData = fetch },
}
