-- The flight stands still while this page is there, unless other players are in it.
local PausePage = require('page.Page'):extend('PausePage')

local FlightKeys = require 'battle.FlightKeys'
local Keys = CS.Zarn.PilotKeys

function PausePage:OnCreate()
    self:OnClick('GoOn', PausePage.Close)
    self:OnClick('StartAgain', require('battle.Flight').again)
    self:OnClick('OtherFlight', function() luaPageMgr:ShowPopPage('FlightPage') end)
    self:OnClick('Settings', function() luaPageMgr:ShowPopPage('SettingsPage') end)
    self:OnClick('Hangar', function() BattleManager:Leave() end)
end

-- The button that pauses also goes on. Escape does that on every page.
function PausePage:Update()
    if FlightKeys.areStale(self) then
        FlightKeys.show(self, 'FlyingKeys')
        FlightKeys.show(self, 'FightingKeys', FlightKeys.fighting())
    end
    if self.hasPad and Keys.WasPausePressed and self.Host.IsFinishedBringIn and self:IsOnTop() then self:Close() end
end

function PausePage:IsOnTop() return self.Host.WorldObject:GetComponentInParent(CS.PageKeys).Top == self.Host end

function PausePage:OnBringIn()
    self.isPausing = not BattleManager or BattleManager:CanPause()
    self:SetActive('StartAgain', self.isPausing)
    if self.isPausing then return CS.Zarn.TimeEx.PauseTime() end
    self:SetText('Window/Title', self.Upper(LanguageManager:GetValue('BattleGoesOn')))
end

function PausePage:OnFinishDismiss()
    if self.isPausing then CS.Zarn.TimeEx.ResumeTime() end
end

return PausePage
