-- A flying drone carrier comes for the space elevator. Its drones attack first; then its turrets, its engines and its core can be shot.
local Campaign, Guide = require 'battle.room.Campaign', require 'battle.Guide'
local Zarn, Bool = CS.Zarn, CS.System.Boolean
local Context, Bus, UnitType = Zarn.BattleContext, Zarn.MessengerExt, Zarn.UnitType

local CoreSlot = 6

-- What each clip of the film follows; the second shows the elevator, which stands still.
local actors = { function() return Context.DroneCarrier.Transform end, function() end, function() return Context.PlayerUnitManager.Transform end }

local AirIntercept, hasListener

local function text(key, ...) return LanguageManager:GetValue(key, ...) end

local function isTurret(unit) return unit.UnitType == UnitType.CannonBattery or unit.UnitType == UnitType.MissileBattery or unit.UnitType == UnitType.LaserBattery end

local function isEngine(unit) return unit:IsDroneCarrierEngine() and unit.UnitFlag ~= CoreSlot end

local function countLeft(isPart)
    local count = 0
    for _, unit in pairs(Context.GetAllUnits()) do
        if unit.IsAlive and isPart(unit) then count = count + 1 end
    end
    return count
end

-- What stands between the players and the carrier's end.
local function obstacle(number)
    if number < 2 then return text('DroneCarrier') end
    if number == 2 then return text('TurretsLeft', countLeft(isTurret)) end
    local engines = countLeft(isEngine)
    return engines > 0 and text('EnginesLeft', engines) or text('CarrierCore')
end

local function describe()
    AirIntercept.notes = {
        { picture = 'Icon_radar_SpaceElevator', color = 'friend', text = text('SpaceElevator') },
        { picture = 'Icon_radar_MotherShip', color = 'enemy', text = obstacle(AirIntercept.number) },
    }
end

local function onShield(isUp)
    if isUp then Guide.blame(text('CarrierShieldUp')) else Guide.praise(text('CarrierShieldDown')) end
end

AirIntercept = Campaign.new {
    name = 'AirIntercept', ward = 'SpaceElevator', loss = 'ElevatorLost', clips = 1, captions = { 'InterceptFilmCarrier', 'InterceptFilmElevator', 'InterceptFilmPlayers' },
    bind = function(number) return actors[number]() end,
    aiPlanes = { 25001, 25002, 25003, 25004 },
    stages = {
        { title = 'InterceptDrones', task = 'TaskInterceptDrones' },
        { title = 'InterceptTurrets', task = 'TaskInterceptTurrets', news = 'CarrierInRange' },
        { title = 'InterceptEngines', task = function() return countLeft(isEngine) > 0 and 'TaskInterceptEngines' or 'TaskInterceptCore' end },
    },
    warnings = { { percent = 60, text = 'ElevatorHit' }, { percent = 30, text = 'ElevatorInDanger' } },
}

function AirIntercept.onStage(number)
    if not hasListener then Bus.AddListener_G1(Bool, 'DroneCarrierChangeShield', onShield) end
    hasListener = true
    Context.OnAirInterceptStageChanged(number)
    describe()
end

-- The client has no explosion for ground units in this mode.
function AirIntercept.onUnitLost(unit)
    if unit.UnitType == UnitType.DroneCarrier then
        Guide.praise(text('CarrierLost'))
        Guide.task = nil
    end
    if isTurret(unit) then Zarn.ExplosionManager.OtherPlaneExplosion(unit.Transform.Position) end
    if not (isTurret(unit) or isEngine(unit)) then return end
    describe()
    if not isEngine(unit) or countLeft(isEngine) > 0 then return end
    Guide.praise(text('CarrierCoreOpen'))
    AirIntercept.renewOrder()
end

function AirIntercept.leave()
    if hasListener then Bus.RemoveListener_G1(Bool, 'DroneCarrierChangeShield', onShield) end
    hasListener = false
end

return AirIntercept
