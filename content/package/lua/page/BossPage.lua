-- Which boss to fight: a card for each stage, with its record.
local BossPage = require('page.Page'):extend('BossPage')

local Flight, Records, Stages = require 'battle.Flight', require 'battle.Records', require 'battle.boss.Stages'

-- Enter starts the first boss who has not been beaten yet.
function BossPage:OnBringIn()
    local cards, advised = {}, nil
    for number, stage in ipairs(Stages) do
        local best, stars, planeId = Records.shown(stage)
        cards[number] = {
            Name = 'BossName_' .. number, Story = 'BossStory_' .. number, Picture = 'flight_' .. stage.name,
            Best = best, Stars = stars or 0, Plane = planeId and 'PlaneName_' .. planeId, number = number,
        }
        advised = advised or not best and cards[number]
    end
    advised = advised or cards[1]
    advised.IsNext = true
    self.model.Cards = cards
end

function BossPage:Choose(card) Flight.depart(CS.Zarn.QX4.GameMode.BOSS, card.number) end

return BossPage
