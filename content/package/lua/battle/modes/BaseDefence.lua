-- Each side has a base on the ground. The board counts the buildings that stand, because losing the last one loses the battle.
local Guide, RoomMode = require 'battle.Guide', require 'battle.room.RoomMode'
local Context, Building, Cover, Markers = CS.Zarn.BattleContext, CS.Zarn.UnitType.Building, CS.Zarn.BuildingCoverController, CS.Zarn.TargetRectMgr

local AlarmSeconds = 25 -- from one alarm to the next

local BaseDefence = RoomMode.new { name = 'BaseDefence', tieBreak = { won = 'WonByRepair', lost = 'LostByRepair' } }

local ownBuildings = {}
local unmarked = {}              -- buildings whose scene units or markers are still to come
local strength, nextAlarm = 0, 0 -- the hit points of the player's buildings together

local function ownStrength()
    local sum = 0
    for _, building in ipairs(ownBuildings) do sum = sum + building.HP end
    return sum
end

function BaseDefence.begin()
    ownBuildings, unmarked = {}, {}
    for _, unit in pairs(CS.Nexo.BattlefieldMgr.Inst.AllUnits) do
        if unit.UnitType == Building then
            if unit.Camp == Context.PlayerCamp then ownBuildings[#ownBuildings + 1] = unit end
            if unit.HP > 0 then unmarked[#unmarked + 1] = unit end
        end
    end
    strength, nextAlarm = ownStrength(), 0
    RoomMode.tellTask 'TaskBaseDefence'
end

-- Each building has a band in the colour of friend or foe, and the rivals' are named as in the list of kills.
function BaseDefence.update()
    for i = #unmarked, 1, -1 do
        local unit = unmarked[i]
        local keeper, marker = unit.Bridge and unit.Bridge.Keeper, Markers.Inst and Markers.Inst:GetTargetRect(unit.HashCode)
        if marker and keeper and keeper:Exists() then
            local cover = keeper.WorldObject:GetComponentInChildren(Cover)
            if cover then cover:SetCamp(unit.Camp) end
            if unit.Camp ~= Context.PlayerCamp then marker:SetAlias(LanguageManager:GetValue('Building')) end
            table.remove(unmarked, i)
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

-- A point is a building that the other side has lost.
local function buildingsLeft(own, rival)
    local count = RoomMode.scoreToWin()
    return count - rival, count - own
end

function BaseDefence.board(standing)
    soundAlarm()
    local own, rival = buildingsLeft(standing.own, standing.rival)
    return { title = LanguageManager:GetValue('BuildingsLeft'), own = own, rival = rival, goal = RoomMode.scoreToWin() }
end

function BaseDefence.figure(own, rival) return string.format('%d : %d', buildingsLeft(own, rival)) end

function BaseDefence.onStanding(now, before)
    local count = RoomMode.scoreToWin()
    if now.own > before.own then Guide.praise(LanguageManager:GetValue('EnemyBuildingLost', count - now.own)) end
    if now.rival > before.rival then Guide.blame(LanguageManager:GetValue('OwnBuildingLost', count - now.rival)) end
end

return BaseDefence
