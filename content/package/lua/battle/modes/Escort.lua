-- An airliner is brought home to a city whose airport is under attack. It approaches, circles, lands and rolls out; then help arrives.
local Campaign = require 'battle.room.Campaign'
local Context = CS.Zarn.BattleContext
local Ground = CS.Zarn.PilotAction.GroundMissile

return Campaign.new {
    name = 'Escort', clips = 2, captions = { 'EscortFilm1', 'EscortFilm2', 'EscortFilm3' },
    aiPlanes = { 25001, 25002, 25003, 25004, 25005, 25006, 25007, 25008 },
    stages = {
        { title = 'EscortRound1', task = 'EscortTask1' },
        { title = 'EscortRound2', task = 'EscortTask2', actions = { Ground } },
        { title = 'EscortRound3', task = 'EscortTask3', actions = { Ground } },
        { title = 'EscortRound4', task = 'EscortTask4', actions = { Ground } },
    },
    warnings = { { percent = 80, text = 'EscortHit1' }, { percent = 50, text = 'EscortHit2' }, { percent = 25, text = 'EscortHit3' } },
    onStage = function(round) Context.OnEscortAirbusStageChanged(round) end,
}
