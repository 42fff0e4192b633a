-- How a course or a fight ended, and what the next go could bring. The flight stands still behind it, for good.
-- BattleManager.result has figure, stars and rows, and may have title (a language key), isLost, isRecord, best, goal (what earns the next
-- star) and next (an entry of battle.Modes, which the main button then starts instead of the same again).
local ResultPage = require('page.Page'):extend('ResultPage')

local Flight, Guide, Spoils = require 'battle.Flight', require 'battle.Guide', require 'battle.Spoils'

local StarSeconds = 0.35 -- from one to the next

-- The number of a figure like "1200 pts"; nil for times, ranks and words.
local function pointsOf(figure)
    local points = tonumber(figure:match('%d+') or '')
    return points and figure == LanguageManager:GetValue('Points', points) and points or nil
end

function ResultPage:OnBringIn()
    CS.Zarn.TimeEx.PauseTime()
    local result, model = BattleManager.result, self.model
    model.Title = result.title or 'Finished'
    model.IsRecord = result.isRecord
    model.Best = not result.isRecord and result.best or nil
    model.Goal = result.goal or LanguageManager:GetValue('AllStars')
    model.NextFlight = result.next and result.next.name or 'FlyAgain'
    model.Rows = self:RowsOf(result)
    model.Stars, self.earned, self.seconds = 0, result.stars, 0
    self.guard = CS.Zarn.AnswerGuard()
    if result.title then self:ShowSpoils(result) end

    local points = pointsOf(result.figure)
    if points then
        model.Points = 0 -- a counter shows its first value at once, and counts from there
        model.Points = points
    else
        model.Figure = result.figure
    end
end

-- Only fights have a title and a reward.
function ResultPage:ShowSpoils(result)
    self.model.Reward, self.model.Offer = result.reward, Spoils.offer()
    local isTraining = CS.Zarn.BattleContext.GameMode == CS.Zarn.QX4.GameMode.TUTORIAL -- its missiles are free and not counted
    self.model.Used = not isTraining and LanguageManager:GetValue('AmmunitionUsed', Spoils.used()) or nil
end

function ResultPage:RowsOf(result)
    local rows = {}
    for i, row in ipairs(result.rows) do rows[i] = { Label = row[1], Value = row[2], Worth = row[3] } end
    return rows
end

-- The stars light up one after the other, and a record bursts from the last.
function ResultPage:Update(seconds)
    local model = self.model
    self.seconds = self.seconds + seconds
    self.guard:Watch(seconds)
    if model.Stars >= math.min(self.seconds // StarSeconds, self.earned) then return end
    model.Stars = model.Stars + 1
    Guide.play('ui_notify', 0.8 + 0.2 * model.Stars)
    if model.IsRecord and model.Stars == self.earned then CS.Zarn.ParticleUnit.Play('GoldHelmetParticle', nil) end
end

function ResultPage:FlyOn()
    local next = BattleManager.result.next
    if next then Flight.depart(next.mode, next.place) else Flight.again() end
end

function ResultPage:ChooseFlight() luaPageMgr:ShowPopPage('FlightPage') end

function ResultPage:Leave() BattleManager:Leave() end

function ResultPage:OnTapClose() self:Act(self.Leave, self) end

return ResultPage
