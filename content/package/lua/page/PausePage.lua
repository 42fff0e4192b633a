-- The flight stands still while this page is there.
local PausePage = require('page.Page'):extend('PausePage')

function PausePage:OnCreate()
    self:OnClick('GoOn', PausePage.Close)
    self:OnClick('StartAgain', require('battle.Flight').again)
    self:OnClick('OtherFlight', function() luaPageMgr:ShowPopPage('FlightPage') end)
    self:OnClick('Settings', function() luaPageMgr:ShowPopPage('SettingsPage') end)
    self:OnClick('Hangar', function() BattleManager:Leave() end)
    require('battle.FlightKeys').show(self, 'Keys')
end

function PausePage:OnBringIn() CS.Zarn.TimeEx.PauseTime() end

function PausePage:OnFinishDismiss() CS.Zarn.TimeEx.ResumeTime() end

return PausePage
