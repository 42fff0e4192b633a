-- How a room battle ended: a ResultPage with a line for each seat. The result's players are the best first, and deedsTitle says what their deeds are.
-- A group meets again while the page is shown, and the main button leads to it. After a battle for a city it leads back to the map.
local ResultPage = require 'page.ResultPage'
local RoomResultPage = ResultPage:extend('RoomResultPage')

local Rejoin, GroupMgr = require 'battle.room.Rejoin', CS.Zarn.GroupMgr

local LeaderIsAway = 2
local SecondsToMeet = 20 -- of real time; a leader who has not come back by then does not

function RoomResultPage:OnBringIn()
    ResultPage.OnBringIn(self)
    self.model.DeedsTitle = BattleManager.result.deedsTitle
    self.isOwnFlight = BattleManager.isLocal or CS.Nexo.NexoHelper.MeetingRoom ~= nil -- the realtime server sends players into the others
    self.isOfWar = not self.isOwnFlight and GroupMgr.Exist and GroupMgr.Inst.IsWarBattle
    if self.isOfWar then self.model.NextFlight = 'WorldMap' end
    if not BattleManager.result.isOfGroup then return end
    local isCampaign = CS.Zarn.QX4.GameModeHelper.IsCampaignMode(CS.Zarn.BattleContext.GameMode)
    local meets = not isCampaign and not BattleManager.result.isGroupGone -- a campaign's group parts
    self.meetingEnd = CS.OrrinEngine.Time.RealSinceStartup + (meets and SecondsToMeet or 0)
    self.model.NextFlight = 'BackToGroup'
end

-- A game that was started anew in the battle has not counted what was fired before.
function RoomResultPage:ShowSpoils(result)
    ResultPage.ShowSpoils(self, result)
    if result.isOfRestart then self.model.Used = nil end
end

function RoomResultPage:RowsOf(result)
    local rows = {}
    for i, player in ipairs(result.players) do
        rows[i] = {
            Name = player.isOwn and LanguageManager:GetValue('HudYou') or player.name,
            NameColor = player.isOwn and 'white' or player.isFriend and 'friendText' or 'enemyText',
            IsOwn = player.isOwn, Rank = player.rank, Kills = player.kills, Deeds = player.deeds, Deaths = player.deaths, Score = player.score,
        }
    end
    return rows
end

function RoomResultPage:Update(seconds)
    ResultPage.Update(self, seconds)
    if self.meetingEnd then self:ShowGroup() end
end

-- GroupKeepMatchError is also set while the leader has not said anything yet.
function RoomResultPage:ShowGroup()
    local group = GroupMgr.Exist and GroupMgr.Inst.CurrentGroup
    local isOver = CS.OrrinEngine.Time.RealSinceStartup > self.meetingEnd or SGData:GetInt('GroupKeepMatchError', LeaderIsAway) ~= LeaderIsAway
    local state = group and group.PlayerCount > 1 and 'GroupStays' or isOver and 'GroupHasEnded' or 'GroupMeets'
    if state == self.groupState then return end
    self.groupState, self.model.Goal = state, LanguageManager:GetValue(state)
    self.model.NextFlight = state == 'GroupHasEnded' and 'PlayTogether' or 'BackToGroup'
end

-- The hangar shows the group that has met, or else the groups that one can join. Whoever was sent into the battle alone is sent into another one.
function RoomResultPage:FlyOn()
    if self.isOwnFlight then return ResultPage.FlyOn(self) end
    if self.isOfWar then return BattleManager:Leave('WorldMap') end
    Rejoin.wantsGroup, Rejoin.wantsBattle = self.meetingEnd ~= nil, not self.meetingEnd
    self:Leave()
end

return RoomResultPage
