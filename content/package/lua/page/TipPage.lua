-- A short text that goes by itself, after the seconds in "Seconds" if given. It takes no clicks.
local TipPage = require('page.Page'):extend('TipPage')

local ShowSeconds = 2.6

function TipPage:OnBringIn()
    self.left = self:Param('Seconds') or ShowSeconds
    self.model.Text = self:Param('Text')
    self.model.IsWarning = self:Param('Kind') == TipsType.Warning
end

TipPage.OnRefresh = TipPage.OnBringIn

function TipPage:Update(seconds)
    self.left = self.left - seconds
    if self.left < 0 then self:Close() end
end

return TipPage
