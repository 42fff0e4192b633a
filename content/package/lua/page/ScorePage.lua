-- How a room battle stands: BattleManager.board and the room's clock.
local ScorePage = require('page.Page'):extend('ScorePage')

local HurrySeconds = 30
local MostLives = 3 -- icons that fit

function ScorePage:OnCreate() self.battlefield, self.clock = CS.Nexo.BattlefieldMgr.Inst, self:Text('Clock') end

function ScorePage:Update()
    if BattleManager.board ~= self.board then self:ShowBoard(BattleManager.board) end
    if not (BattleManager.result or CS.Zarn.TimeEx.IsPaused) then self:ShowClock(self:LeftTime()) end
end

-- Of the battle, or of a round that ends before it.
function ScorePage:LeftTime()
    local left, roundEnd = self.battlefield.LeftTime, self.board.endTime
    return roundEnd and math.min(left, roundEnd - self.battlefield.GameTime) or left
end

function ScorePage:ShowBoard(board)
    local model, full = self.model, board.goal or math.max(board.own, board.rival, 1)
    model.Title = board.title
    local function format(points) return board.format and LanguageManager:GetValue(board.format, points) or points end
    model.Own, model.OwnShare = format(board.own), board.own / full
    model.Rival, model.RivalShare = format(board.rival), board.rival / full
    model.OwnColor, model.RivalColor = board.ownColor or 'friend', board.rivalColor or 'enemy'
    model.Score = board.score and LanguageManager:GetValue('Points', board.score) or ''
    if board.notes and not (self.board and board.notes == self.board.notes) then self:ShowNotes(board.notes) end
    if not self.board or board.lives ~= self.board.lives then
        local lives = {}
        for i = 1, math.min(board.lives or 0, MostLives) do lives[i] = i end
        model.Lives = lives
    end
    self.board = board
end

function ScorePage:ShowNotes(notes)
    local items = {}
    for i, note in ipairs(notes) do items[i] = { Picture = note.picture, Color = note.color, Text = note.text, TextColor = note.textColor or note.color } end
    self.model.Notes = items
end

-- The room corrects the clock every second; a correction of one second upwards would only flicker.
function ScorePage:ShowClock(milliseconds)
    local seconds = math.max(0, (milliseconds + 999) // 1000)
    if seconds == self.seconds or seconds - 1 == self.seconds then return end
    self.seconds = seconds
    CS.Zarn.Figures.ShowClock(self.clock, seconds)
    self.model.IsEnding = seconds <= HurrySeconds or self.battlefield.InOvertime
end

return ScorePage
