-- Each side has a base on the ground. The board counts the buildings that stand, because losing the last one loses the battle.
local Guide, RoomMode = require 'battle.Guide', require 'battle.room.RoomMode'
local Context, Building, Cover = CS.Zarn.BattleContext, CS.Zarn.UnitType.Building, CS.Zarn.BuildingCoverController

local TaskSeconds = 13  -- the plane's entry included
local AlarmSeconds = 25 -- from one alarm to the next

local BaseDefence = RoomMode.new { name = 'BaseDefence' }

local buildings = {}
local uncoloured = {}             -- buildings whose scene units are still to come
local strength, nextAlarm = 0, 0 -- of the player's buildings: their hit points together

local function ownStrength()
    local sum = 0
    for _, building in ipairs(buildings) do
        if building.Camp == Context.PlayerCamp then sum = sum + building.HP end
    end
    return sum
end

function BaseDefence.begin()
    buildings, uncoloured = {}, {}
    for _, unit in pairs(CS.Nexo.BattlefieldMgr.Inst.AllUnits) do
        if unit.UnitType == Building then buildings[#buildings + 1], uncoloured[#uncoloured + 1] = unit, unit end
    end
    strength, nextAlarm = ownStrength(), 0
    Guide.ask('TaskBaseDefence', nil, TaskSeconds)
end

-- Each building has a band in the colour of friend or foe.
function BaseDefence.update()
    for i = #uncoloured, 1, -1 do
        local bridge = uncoloured[i].Bridge
        if bridge then
            local cover = bridge.Keeper:Exists() and bridge.Keeper.WorldObject:GetComponentInChildren(Cover)
            if cover then cover:SetCamp(uncoloured[i].Camp) end
            table.remove(uncoloured, i)
        end
    end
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
    local count = RoomMode.scoreToWin()
    return { title = LanguageManager:GetValue('BuildingsLeft'), own = count - standing.rival, rival = count - standing.own, goal = count }
end

function BaseDefence.onStanding(now, before)
    local count = RoomMode.scoreToWin()
    if now.own > before.own then Guide.praise(LanguageManager:GetValue('EnemyBuildingLost', count - now.own)) end
    if now.rival > before.rival then Guide.blame(LanguageManager:GetValue('OwnBuildingLost', count - now.rival)) end
end

return BaseDefence
