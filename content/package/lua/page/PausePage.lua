-- The flight stands still while this page is there.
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

function PausePage:OnBringIn() CS.Zarn.TimeEx.PauseTime() end

function PausePage:OnFinishDismiss() CS.Zarn.TimeEx.ResumeTime() end

return PausePage
