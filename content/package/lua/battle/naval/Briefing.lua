-- The film before the naval battle: the real patrol, then two sets that exist only during their clips.
local Film = require 'battle.Film'

local MissionId, Level = 1, 1

local Briefing = {}

-- The first clip follows the transform "patrol".
function Briefing.play(patrol, onEnd)
    Film.play {
        clips = CS.Zarn.DramaAnimationClipMgr.Inst:GetNavalBattleEntryClipNameList(MissionId, Level),
        captions = { 'NavalFilmPatrol', 'NavalFilmFleet', 'NavalFilmStrike' },
        bind = patrol,
        sets = { [2] = 'map_prefab_film_NavalFleet', [3] = 'map_prefab_film_NavalStrike' },
        onEnd = onEnd,
    }
end

return Briefing
