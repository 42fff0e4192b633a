-- How a course or a fight ended, and what the next go could bring. The flight stands still behind it, for good.
-- BattleManager.result has figure, stars and rows, and may have title (a language key), isLost, isRecord, best, goal (what earns the next
-- star) and next (an entry of battle.Modes, which the main button then starts instead of the same again).
local ResultPage = require('page.Page'):extend('ResultPage')

local Flight, Guide, Stars = require 'battle.Flight', require 'battle.Guide', require 'page.Stars'
local UI, Vector3 = CS.OrrinEngine, CS.System.Numerics.Vector3

local StarSeconds = 0.35 -- from one to the next

function ResultPage:OnCreate()
    self:OnClick('FlyAgain', ResultPage.FlyOn)
    self:OnClick('OtherFlight', function() luaPageMgr:ShowPopPage('FlightPage') end)
    self:OnClick('Hangar', ResultPage.OnTapClose)
end

function ResultPage:OnBringIn()
    CS.Zarn.TimeEx.PauseTime()
    local result = BattleManager.result
    self:SetText('Figure', result.figure)
    self:SetActive('Record', result.isRecord == true)
    self:SetText('Best', result.best and not result.isRecord and LanguageManager:GetValue('BestResult', result.best) or '')
    self:SetText('Goal', result.goal or LanguageManager:GetValue('AllStars'))
    if result.title then self:SetText('Window/Title', self.Upper(LanguageManager:GetValue(result.title))) end
    if result.next then self:SetText('FlyAgain/Label', self.Upper(LanguageManager:GetValue(result.next.name))) end
    self:AddRows(result)
    self.stars, self.earned, self.lit, self.seconds = self.Host:Find('Stars'), result.stars, 0, 0
    Stars.show(self.stars, 0)
end

function ResultPage:AddRows(result)
    for _, row in ipairs(result.rows) do
        local line = self:Add('Rows', 'ResultRow').Transform
        for i, text in ipairs { LanguageManager:GetValue(row[1]), row[2], row[3] } do
            line:Child(i - 1).WorldObject:GetComponent(UI.Text).text = text
        end
    end
end

-- The stars light up one after the other, each with a little jump.
function ResultPage:Update(seconds)
    if self.seconds >= StarSeconds * (self.earned + 1) then return end
    self.seconds = self.seconds + seconds
    local steps = self.seconds / StarSeconds
    if self.lit < math.min(math.floor(steps), self.earned) then
        self.lit = self.lit + 1
        Stars.show(self.stars, self.lit)
        Guide.play('ui_notify', 0.8 + 0.2 * self.lit)
    end
    for i = 1, self.lit do
        local size = 1 + 0.5 * math.max(0, i + 1 - steps) ^ 2
        self.stars:Child(i - 1).LocalScale = Vector3(size, size, 1)
    end
end

function ResultPage:FlyOn()
    local next = BattleManager.result.next
    if next then Flight.depart(next.mode, next.place) else Flight.again() end
end

function ResultPage:OnTapClose() BattleManager:Leave() end

return ResultPage
