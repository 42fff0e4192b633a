-- A short text that goes by itself, after the seconds in "Seconds" or once it can have been read. It takes no clicks.
local TipPage = require('page.Page'):extend('TipPage')

local UI, Vector2 = CS.OrrinEngine, CS.System.Numerics.Vector2

local SecondsToNotice = 2
local BytesPerSecond = 20 -- that people read: scripts with more bytes to a letter also say more with each

-- In a battle, the top belongs to its own messages.
function TipPage:Place()
    local isInBattle = luaPageMgr:GetPage('HUDPage') ~= nil
    local plate, edge = self.Host:Part('Plate', UI.RectTransform), Vector2(0.5, isInBattle and 0 or 1)
    plate.AnchorMin, plate.AnchorMax, plate.Pivot = edge, edge, edge
    plate.AnchoredPosition = Vector2(0, isInBattle and 178 or -150)
end

function TipPage:OnBringIn()
    self:Place()
    local text = self:Param('Text')
    self.left = self:Param('Seconds') or SecondsToNotice + #text / BytesPerSecond
    self.Host.Param:Remove('Seconds') -- or it would hold for every later tip of the scene
    self.model.Text = text
    self.model.IsWarning = self:Param('Kind') == TipsType.Warning
end

TipPage.OnRefresh = TipPage.OnBringIn

function TipPage:Update(seconds)
    self.left = self.left - seconds
    if self.left < 0 then self:Close() end
end

return TipPage
