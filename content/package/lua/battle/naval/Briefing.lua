-- The film before the naval battle: the real patrol, then two sets that exist only during their clips.
local Film = require 'battle.Film'
local Engine = CS.OrrinEngine.Engine

local MissionId, Level = 1, 1
local sets = { [2] = 'map_prefab_film_NavalFleet', [3] = 'map_prefab_film_NavalStrike' }

local Briefing = {}

-- The first clip follows the transform "patrol".
function Briefing.play(patrol, onEnd)
    local set
    local function strike()
        if set then Engine.Destroy(set) end
        set = nil
    end

    Film.play {
        clips = CS.Zarn.DramaAnimationClipMgr.Inst:GetNavalBattleEntryClipNameList(MissionId, Level),
        captions = { 'NavalFilmPatrol', 'NavalFilmFleet', 'NavalFilmStrike' },
        bind = function(number)
            strike()
            if not sets[number] then return patrol end
            set = Engine.Instantiate(CS.Zarn.Loader.PrefabLoader(sets[number]))
            return set.Transform:Find('Focus')
        end,
        onEnd = function()
            strike()
            onEnd()
        end,
    }
end

return Briefing
