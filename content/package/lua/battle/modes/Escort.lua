-- An airliner is brought home to a city whose airport is under attack. It approaches, circles, lands and rolls out; then help arrives.
local Campaign = require 'battle.room.Campaign'
local Context = CS.Zarn.BattleContext
local Ground = CS.Zarn.PilotAction.GroundMissile

local Escort

-- The client may call this too. After a rejoin the airliner can come later than the round.
EscortAirbusController = {}

function EscortAirbusController:EnterNextRound()
    local round = Escort.number
    CS.Nexo.BattlefieldMgr.Inst:StartRoutine(function()
        while not Context.PrimeUnit do coroutine.yield(nil) end
        if round == Escort.number then Context.PrimeUnit.Keeper.AirbusControl:OnEnterNextRound(round) end
    end)
end

Escort = Campaign.new {
    name = 'Escort', ward = 'Airliner', loss = 'AirlinerLost', clips = 2, captions = { 'EscortFilm1', 'EscortFilm2', 'EscortFilm3' },
    aiPlanes = { 25001, 25002, 25003, 25004, 25005, 25006, 25007, 25008 },
    sets = { [2] = 'map_prefab_film_EscortAirport' },
    target = function(clip) return clip == 1 and Context.PrimeUnit or clip == 3 and Context.PlayerUnitManager or nil end,
    stages = {
        { title = 'EscortRound1', task = 'EscortTask1' },
        { title = 'EscortRound2', task = 'EscortTask2', actions = { Ground } },
        { title = 'EscortRound3', task = 'EscortTask3', actions = { Ground } },
        { title = 'EscortRound4', task = 'EscortTask4', actions = { Ground } },
    },
    warnings = { { percent = 80, text = 'EscortHit1' }, { percent = 50, text = 'EscortHit2' }, { percent = 25, text = 'EscortHit3' } },
    onStage = function(round)
        Escort.notes = {
            { picture = 'Icon_radar_Airbus', color = 'friend', text = LanguageManager:GetValue('Airliner') },
            { picture = 'Icon_radar_Tank', color = 'enemy', text = LanguageManager:GetValue('Attackers') },
        }
        Context.OnEscortAirbusStageChanged(round)
        if round > 0 then EscortAirbusController:EnterNextRound() end
    end,
}

return Escort
