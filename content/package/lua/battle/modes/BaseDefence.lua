-- Each side has a base on the ground. The board counts the buildings that stand, because losing the last one loses the battle.
local Guide, RoomMode = require 'battle.Guide', require 'battle.room.RoomMode'
local Context, Building = CS.Zarn.BattleContext, CS.Zarn.UnitType.Building

local AlarmSeconds = 25 -- from one alarm to the next

local BaseDefence = RoomMode.new { name = 'BaseDefence', task = 'TaskBaseDefence' }

local strength, nextAlarm = 0, 0

-- Hit points of the player's buildings.
local function ownStrength()
    local sum = 0
    for _, unit in pairs(CS.Nexo.BattlefieldMgr.Inst.AllUnits) do
        if unit.UnitType == Building and unit.Camp == Context.PlayerCamp then sum = sum + unit.HP end
    end
    return sum
end

local function soundAlarm()
    local before, now = strength, CS.OrrinEngine.Time.Now
    strength = ownStrength()
    if strength >= before or now < nextAlarm then return end
    nextAlarm = now + AlarmSeconds
    Guide.announce(LanguageManager:GetValue('BaseUnderAttack'))
end

function BaseDefence.board(standing)
    soundAlarm()
    local buildings = RoomMode.scoreToWin()
    return { title = LanguageManager:GetValue('BuildingsLeft'), own = buildings - standing.rival, rival = buildings - standing.own, goal = buildings }
end

function BaseDefence.onStanding(now, before)
    local buildings = RoomMode.scoreToWin()
    if now.own > before.own then Guide.praise(LanguageManager:GetValue('EnemyBuildingLost', buildings - now.own)) end
    if now.rival > before.rival then Guide.blame(LanguageManager:GetValue('OwnBuildingLost', buildings - now.rival)) end
end

return BaseDefence
