-- A short text that goes by itself. It takes no clicks.
local TipPage = require('page.Page'):extend('TipPage')

local ShowSeconds = 2.6
local Plain, Warning = CS.OrrinEngine.Color(0.22, 0.84, 1), CS.OrrinEngine.Color(1, 0.75, 0.25)

function TipPage:OnBringIn()
    self.left = ShowSeconds
    self:SetText('Text', self:Param('Text'))
    self.Host:Part('Mark', CS.OrrinEngine.Image).Color = self:Param('Kind') == TipsType.Warning and Warning or Plain
end

TipPage.OnRefresh = TipPage.OnBringIn

function TipPage:Update(seconds)
    self.left = self.left - seconds
    if self.left < 0 then self:Close() end
end

return TipPage
