-- A flying drone carrier comes for the space elevator. Its drones attack first; then its turrets, its engines and its core can be shot.
local Campaign = require 'battle.room.Campaign'
local Context = CS.Zarn.BattleContext

return Campaign.new {
    name = 'AirIntercept', clips = 1, captions = { 'InterceptFilmCarrier', 'InterceptFilmElevator', 'InterceptFilmPlayers' },
    aiPlanes = { 25001, 25002, 25003, 25004 },
    stages = {
        { title = 'InterceptDrones', task = 'TaskInterceptDrones' },
        { title = 'InterceptTurrets', task = 'TaskInterceptTurrets', news = 'CarrierInRange' },
        { title = 'InterceptEngines', task = 'TaskInterceptEngines', news = 'CarrierShieldUp' },
    },
    onStage = function(number) Context.OnAirInterceptStageChanged(number) end,
}
