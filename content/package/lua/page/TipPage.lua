-- A short text that goes by itself, after the seconds in "Seconds" or once it can have been read. It takes no clicks.
local TipPage = require('page.Page'):extend('TipPage')

local SecondsToNotice = 2
local BytesPerSecond = 20 -- that people read: scripts with more bytes to a letter also say more with each

function TipPage:OnBringIn()
    local text = self:Param('Text')
    self.left = self:Param('Seconds') or SecondsToNotice + #text / BytesPerSecond
    self.model.Text = text
    self.model.IsWarning = self:Param('Kind') == TipsType.Warning
end

TipPage.OnRefresh = TipPage.OnBringIn

function TipPage:Update(seconds)
    self.left = self.left - seconds
    if self.left < 0 then self:Close() end
end

return TipPage
