-- How a room battle stands: BattleManager.board and the room's clock.
local ScorePage = require('page.Page'):extend('ScorePage')

local Palette = CS.OrrinEngine.Palette

local HurrySeconds = 30
local MostLives = 5 -- icons that fit

function ScorePage:OnCreate() self.battlefield = CS.Nexo.BattlefieldMgr.Inst end

function ScorePage:Update()
    if BattleManager.board ~= self.board then self:ShowBoard(BattleManager.board) end
    if not (BattleManager.result or CS.Zarn.TimeEx.IsPaused) then self:ShowClock(self.battlefield.LeftTime) end
end

function ScorePage:ShowBoard(board)
    self.board = board
    self:SetText('Title', self.Upper(board.title))
    self:SetText('Own', tostring(board.own))
    self:SetText('Rival', tostring(board.rival))
    local full = board.goal or math.max(board.own, board.rival, 1)
    self:SetBar('OwnTrack/Fill', board.own / full)
    self:SetBar('RivalTrack/Fill', board.rival / full)

    if board.lives == self.lives then return end
    self.lives = board.lives
    self.Clear(self.Host:Find('Lives'))
    for _ = 1, math.min(board.lives or 0, MostLives) do self:Add('Lives', 'Life') end
end

-- The room corrects the clock every second; a correction of one second upwards would only flicker.
function ScorePage:ShowClock(milliseconds)
    local seconds = math.max(0, (milliseconds + 999) // 1000)
    if seconds == self.seconds or seconds - 1 == self.seconds then return end
    self.seconds = seconds
    self:SetText('Clock', string.format('%d:%02d', seconds // 60, seconds % 60))
    self:Text('Clock').Color = Palette.Get((seconds <= HurrySeconds or self.battlefield.InOvertime) and 'warning' or 'text')
end

return ScorePage
