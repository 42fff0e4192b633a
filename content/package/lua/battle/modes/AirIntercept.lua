-- A flying drone carrier comes for the space elevator. Its drones attack first; then its turrets, its engines and its core can be shot.
local Campaign = require 'battle.room.Campaign'
local Context = CS.Zarn.BattleContext

-- What each clip of the film follows; the second shows the elevator, which stands still.
local actors = { function() return Context.DroneCarrier.Transform end, function() end, function() return Context.PlayerUnitManager.Transform end }

return Campaign.new {
    name = 'AirIntercept', clips = 1, captions = { 'InterceptFilmCarrier', 'InterceptFilmElevator', 'InterceptFilmPlayers' },
    bind = function(number) return actors[number]() end,
    aiPlanes = { 25001, 25002, 25003, 25004 },
    stages = {
        { title = 'InterceptDrones', task = 'TaskInterceptDrones' },
        { title = 'InterceptTurrets', task = 'TaskInterceptTurrets', news = 'CarrierInRange' },
        { title = 'InterceptEngines', task = 'TaskInterceptEngines', news = 'CarrierShieldUp' },
    },
    onStage = function(number) Context.OnAirInterceptStageChanged(number) end,
}
