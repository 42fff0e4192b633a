-- The flight stands still while this page is there, unless other players are in it.
local PausePage = require('page.Page'):extend('PausePage')

local Flight, FlightKeys = require 'battle.Flight', require 'battle.FlightKeys'
local Keys = CS.Zarn.PilotKeys

function PausePage:OnBringIn()
    local isPausing = not BattleManager or BattleManager:CanPause()
    self.model.IsPausing = isPausing
    self.model.Title = isPausing and 'Paused' or BattleManager:IsPeaceful() and 'FlyTogether' or 'BattleGoesOn'
    if isPausing then CS.Zarn.TimeEx.PauseTime() end
end

-- The button that pauses also goes on. Escape does that on every page.
function PausePage:Update()
    if FlightKeys.areStale(self) then
        self.model.FlyingKeys = FlightKeys.items(FlightKeys.flying())
        self.model.FightingKeys = FlightKeys.items(FlightKeys.fighting())
    end
    if self.hasPad and Keys.WasPausePressed and self.Host.IsFinishedBringIn and self:IsOnTop() then self:Close() end
end

function PausePage:IsOnTop() return self.Host.WorldObject:GetComponentInParent(CS.PageKeys).Top == self.Host end

function PausePage:OnFinishDismiss()
    if self.model.IsPausing then CS.Zarn.TimeEx.ResumeTime() end
end

function PausePage:StartAgain() Flight.again() end

function PausePage:ChooseFlight() luaPageMgr:ShowPopPage('FlightPage') end

function PausePage:OpenSettings() luaPageMgr:ShowPopPage('SettingsPage') end

function PausePage:Leave() BattleManager:AskToLeave(function() BattleManager:Leave() end) end

return PausePage
