-- Shows how far the start has come. The client stops and resumes the bar, and tells the true share while it downloads.
local LoadingPage = require('page.Page'):extend('LoadingPage')

local Speed = 0.9 -- of the bar each second while nothing better is known
local Key = CS.Zarn.QX4.CloudMsgKey
local TipKeys = {
    'LoadingTip_1', 'LoadingTip_2', 'LoadingTip_3', 'LoadingTip_4', 'LoadingTip_5',  -- flying
    'LoadingTip_6', 'LoadingTip_7', 'LoadingTip_8', 'LoadingTip_9', 'LoadingTip_10', -- fighting
}

function LoadingPage:OnCreate()
    local keys = CS.LanguageManager.LoadingTipKeys
    if keys.Count == 0 then for _, key in ipairs(TipKeys) do keys:Add(key) end end
    self.progress, self.goal, self.isRunning = 0, 0.8, true
end

function LoadingPage:OnBringIn()
    local before = LoadingPage.handedOver or { tip = require('battle.FlightKeys').text(CS.LanguageManager.GetRandomLoadingTipKey()), progress = self.progress }
    self.tip, self.progress, LoadingPage.handedOver = before.tip, before.progress, nil
    self.model.Tip, self.model.Status = self.tip, LanguageManager:GetValue('Loading')
    self:Show()
end

function LoadingPage:StopLoadProgress() self.isRunning = false end

-- Goes on from a share, or from where it is, up to another.
function LoadingPage:ResumeLoadProgress(from, stage, to)
    self.isRunning = true
    self.progress = from or self.progress
    self.goal = to or 0.95
    self.model.Status = LanguageManager:GetValue(stage or 'Loading')
end

function LoadingPage:SetDownloadProgress(share, text)
    self.isRunning, self.progress = false, share
    self.model.Status = text
    self:Show()
end

-- What the room says about a pilot; nil if it does not.
local function read(actor, key)
    local isKnown, value = actor:TryGetValue(key)
    return isKnown and value or nil
end

-- The players whom a battle still waits for, once this game has loaded it; nil if there are none.
function LoadingPage.missingPlayers()
    local Room = CS.Nexo.GameRoomMgr
    local states, actors = Room.Exist and Room.Inst.PlayerLoadingStates, Room.Exist and Room.Inst.ActorsProperties
    if not states or not actors then return nil end
    local names = {}
    for _, actor in pairs(actors) do
        local id = read(actor, Key.UserId)
        local isKnown, hasLoaded = states:TryGetValue(id or '')
        if isKnown and not hasLoaded then
            if id == CS.Zarn.Identifys.UserId then return nil end
            names[#names + 1] = CS.ChatMsgConvert.EscapeName(tostring(read(actor, Key.NickName)))
        end
    end
    return #names > 0 and table.concat(names, ', ') or nil
end

-- Who fights whom in the battle that loads, unless it has no two sides.
function LoadingPage:ShowSides()
    local Room, Modes = CS.Nexo.GameRoomMgr, CS.Zarn.QX4.GameModeHelper
    local room, friends, enemies = Room.Exist and Room.Inst, {}, {}
    for _, actor in pairs(room and room.ActorsProperties or {}) do
        local side, planes = read(actor, Key.Camp) == room.MyCamp and friends or enemies, read(actor, Key.PlaneIds)
        side[#side + 1] = { Name = read(actor, Key.NickName), Plane = planes and planes[0], IsPlayer = read(actor, Key.UserId) == CS.Zarn.Identifys.UserId }
    end
    self.model.Friends, self.model.Enemies = friends, enemies
    self.model.HasSides = #friends > 0 and #enemies > 0 and Modes.IsCampMode(room.GameMode) and room.GameMode ~= CS.Zarn.QX4.GameMode.NEXO_FREE_FLIGHT
end

function LoadingPage:Update(seconds)
    local missing = LoadingPage.missingPlayers()
    if missing then self.model.Status = LanguageManager:GetValue('WaitingForNames', missing) end
    if not self.isRunning or self.progress >= self.goal then return end
    self.progress = math.min(self.goal, self.progress + Speed * seconds * (1.05 - self.progress))
    self:Show()
end

function LoadingPage:Show() self.model.Progress, self.model.Percent = self.progress, math.floor(self.progress * 100) end

return LoadingPage
