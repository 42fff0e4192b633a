-- Puts the ships of a task (a NavalBattleSubtaskBean) to sea, and launches a carrier's planes.
local NpcPlane = require 'battle.NpcPlane'
local UI, Vector3, Type = CS.OrrinEngine, CS.System.Numerics.Vector3, CS.Zarn.NavalBattleSubtaskType

local templates = { FF = 'Frigate', BC = 'Cruiser', CV = 'Carrier' } -- in ship_prefab, by the ship's code
local FirstLaunchSeconds = 6
local CatapultSeconds = 3 -- between the planes of one launch
local TakeOffSeconds = 4
local MostPlanes = 4      -- in the air at once

local Fleet = {}
Fleet.__index = Fleet

-- From "x,y,z,heading" to a table with position and heading.
function Fleet.place(coord)
    local x, y, z, heading = coord:match('(.-),(.-),(.-),(.+)')
    return { position = Vector3(tonumber(x), tonumber(y), tonumber(z)), heading = tonumber(heading) }
end

local function templateOf(code) return CS.Zarn.Loader.PrefabLoader('ship_prefab_' .. templates[code]) end

local function createShip(task, index)
    local code, place = task.enemyWarshipList[index], Fleet.place(task.enemyWarshipCoordList[index])
    local ship = UI.Engine.Instantiate(templateOf(code), place.position, UI.Mathx.Euler(0, place.heading, 0)):GetComponent(CS.Zarn.Warship)
    ship:Init(code, task.enemyCannonBatteryLev, task.enemyMissileBatteryLev, templates[code])
    return ship
end

-- How the ships of each type of task get under way.
local orders = {
    [Type.A1] = function(fleet)
        local leader = CS.Zarn.WarshipLeader.Create()
        for _, ship in ipairs(fleet.ships) do leader:AddWarship(ship.Transform) end
    end,
    [Type.B1] = function(fleet)
        local ship = fleet.ships[1]
        for _, point in pairs(CS.Zarn.SwoopLocalPath.GetPath(ship.warshipCode)) do ship:AddPathPoint(point.X, point.Y, point.Z) end
        ship:MovePath(fleet.task.taskArg)
    end,
    [Type.C1] = function(fleet) fleet.launchTime = UI.Time.Now + FirstLaunchSeconds end,
}

-- Loads a task's models. Call it while the battle loads: in flight it would stall a frame.
function Fleet.prepare(task)
    for _, code in pairs(task.enemyWarshipList) do templateOf(code) end
    if task.enemyPlaneAmt == 0 then return end
    for _ = 1, MostPlanes do NpcPlane.prepare(task.enemyPlaneModel) end
end

function Fleet.new(task)
    local fleet = setmetatable({ task = task, ships = {}, batteries = 0, rolling = {}, airborne = 0, launched = 0 }, Fleet)
    for index = 0, task.enemyWarshipList.Count - 1 do
        local ship = createShip(task, index)
        table.insert(fleet.ships, ship)
        fleet.batteries = fleet.batteries + ship.childrenUnitList.Count
    end
    fleet.afloat = #fleet.ships
    orders[task.taskType](fleet)
    return fleet
end

function Fleet:Launch()
    local carrier = self.ships[1]
    local unit = NpcPlane.create {
        aiId = self.task.enemyPlaneModel, position = carrier.PlaneStartPosition, heading = carrier.PlaneStartEuler.Y, hpScale = 0.4, damageScale = 0.4,
    }
    unit.Keeper.ForbiddenAttackPlayer, unit.Keeper.OutOfControl = true, true
    carrier:TakeoffPlane(unit.Keeper, TakeOffSeconds)
    self.airborne = self.airborne + 1
    table.insert(self.rolling, unit.Keeper)
end

-- To be called in every frame of the task. Returns true when a launch begins.
function Fleet:Update()
    local first = self.rolling[1] -- in take-off until the carrier lets it attack
    if first and not (first:Exists() and first.ForbiddenAttackPlayer) then table.remove(self.rolling, 1).OutOfControl = false end
    if not self.launchTime or UI.Time.Now < self.launchTime or self.afloat == 0 then return false end

    local task = self.task
    local number = self.launched % task.enemyPlaneAmt + 1
    local pause = number < task.enemyPlaneAmt and CatapultSeconds or task.taskArg - CatapultSeconds * (number - 1)
    self.launched, self.launchTime = self.launched + 1, self.launchTime + pause
    if self.airborne >= MostPlanes then return false end
    self:Launch()
    return number == 1
end

function Fleet:OnPlaneLost() self.airborne = self.airborne - 1 end

return Fleet
