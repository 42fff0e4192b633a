-- How a course ended. Who closes the page flies on.
local ResultPage = require('page.Page'):extend('ResultPage')

local Flight = require 'battle.Flight'
local Time = CS.Zarn.TimeEx

function ResultPage:OnCreate()
    self:OnClick('Hangar', function(page)
        page:Close()
        BattleManager:Leave()
    end)
    self:OnClick('FlyAgain', function(page)
        page:Close()
        Flight.again()
    end)
    self:OnClick('Close', ResultPage.Close)
end

function ResultPage:OnBringIn()
    Time.PauseTime()
    self:SetText('Message', self:Param('Message'))
end

function ResultPage:OnFinishDismiss() Time.ResumeTime() end

return ResultPage
