-- The player's pilot in an offline battle.
local Pilots = require 'profile.Pilots'
local Mgr, Numbers, Voices, Mode = CS.Zarn.PilotMgr, CS.Zarn.HashCodeMgr, CS.Zarn.VoiceMgr, CS.Zarn.QX4.GameMode

local Crew = {}

local isAboard = false

-- Of lines that come at the same moment, the first of these is spoken. None of them interrupts another voice.
local chatter = { 'DestroyTargetPlane', 'DestroyTargetUnit', 'HitEnemyPilot' }

for rank, line in ipairs(chatter) do
    for _, name in ipairs { line .. '_male', line .. '_female' } do
        Voices.VoicePeriod:set_Item(name, 100 + rank)
        Voices.DonotPlayWhileOtherIsPlaying:set_Item(name, true)
    end
end

-- Pilots take part in fights only: lessons and the records of courses are the same for everybody.
function Crew.fliesIn(mode, place)
    local isFreeFlight = mode == Mode.SURVIVAL and place
    return not isFreeFlight and mode ~= Mode.TUTORIAL and mode ~= Mode.CareerN and mode ~= Mode.CareerR
end

-- Call it once the player has a hash code, and before the plane is built.
function Crew.board(planeId)
    Mgr.Inst:SetPlayerPilotMember(Numbers.PlayerHashCode, Pilots.memberOf(Pilots.chosen(), planeId))
    isAboard = true
end

function Crew.leave() isAboard = false end

-- What the pilot and the active skills add to the player's plane now, by ParameterType; nil outside an offline fight.
function Crew.bonus(planeId)
    if not isAboard then return nil end
    local bonus, hashCode = {}, Numbers.PlayerHashCode
    for _, part in ipairs { Mgr.Inst:GetRealtimePilotEfxAttr(hashCode, planeId), Mgr.Inst:GetRealtimePilotSkillEfxAttr(hashCode, planeId) } do
        for attribute, value in pairs(part) do bonus[attribute] = (bonus[attribute] or 0) + value end
    end
    return bonus
end

return Crew
