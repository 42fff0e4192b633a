-- The film before the naval battle: the real patrol, then two sets that exist only during their clips.
local Film = require 'battle.Film'

local Zarn, UI = CS.Zarn, CS.OrrinEngine

local MissionId, Level = 1, 1
local StrikeClip = 3

local Briefing = {}

-- The fighter in the last clip is the player's own.
local function bringPlane(set)
    local id, focus = SelectPlaneManager:GetSelectedPlane(), set.Transform:Find('Focus')
    local template = Zarn.Loader.PlayerPlanePrefabLoader(Zarn.CfgDataCollection.GetPlaneMiscCfgData():GetPlanePrefabName(id))
    local plane = UI.Engine.Instantiate(template, focus:Find('Model')):GetComponent(Zarn.PlanePrefabHierarchyKeeper)
    plane:SetUp_ByLua(id, ProfileMgr.CoatProfile:GetActiveCoat(id), nil, false, true, false, false)
    plane.Wheel.WorldObject:SetActive(false)
    Zarn.AppearanceControl.EquipEngineInBattlefield(id, plane.Transform)
    local pylon = plane.LeftMissiles[2] -- for ground missiles
    if pylon and pylon:Exists() then focus:Find('Missile').Position = pylon.Position end
end

-- The first clip follows the transform "patrol".
function Briefing.play(patrol, onEnd)
    Film.play {
        name = 'Naval',
        clips = CS.Zarn.DramaAnimationClipMgr.Inst:GetNavalBattleEntryClipNameList(MissionId, Level),
        captions = { 'NavalFilmPatrol', 'NavalFilmFleet', 'NavalFilmStrike' },
        bind = patrol,
        sets = { [2] = 'map_prefab_film_NavalFleet', [StrikeClip] = 'map_prefab_film_NavalStrike' },
        onClip = function(number, set) if number == StrikeClip then bringPlane(set) end end,
        onEnd = onEnd,
    }
end

return Briefing
