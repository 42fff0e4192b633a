-- Tells a room about the player's pilot. The server has no tables of pilots, so it gets every effect as numbers; see docs/rooms.md.
local Pilots, PlayerPlane = require 'profile.Pilots', require 'battle.PlayerPlane'
local Efx, Json = CS.Zarn.EfxAttrUtils, require 'rapidjson'
local Diff = CS.System.Collections.Generic.Dictionary(CS.System.Int32, CS.System.Object)

local RoomCrew = {}

local segments = {
    PlaneProperty = Efx.AttrSeg_Plane, MissileProperty = Efx.AttrSeg_AirMissile, MissileGrProperty = Efx.AttrSeg_GroundMissile,
    CannonProperty = Efx.AttrSeg_Cannon, DecoyProperty = Efx.AttrSeg_Decoy,
}

-- What the pilot adds without any skill, by ParameterType.
local function ownBonus(pilot, planeId)
    local bonus, member = {}, Pilots.memberOf(pilot, planeId):ToCallArgPilotMember()
    for attribute, value in pairs(CS.Zarn.CfgDataCollection.GetPilotCfgData():GetPilotAddAttr(member)) do bonus[attribute] = value end
    return bonus
end

-- By attribute-effect key: the value without the skill, and with one stack of it.
local function effectsOf(skill, pilot, planeId, mode)
    local bonus = ownBonus(pilot, planeId)
    local plain = PlayerPlane.values(planeId, mode, bonus)
    for _, item in pairs(skill.AddAttr) do bonus[item.AttrType] = (bonus[item.AttrType] or 0) + item.AttrValue + item.AddValue * Pilots.SkillLevel end
    local lit, without, with, effects = PlayerPlane.values(planeId, mode, bonus), Diff(), Diff(), {}
    for set, segment in pairs(segments) do
        lit[set]:CollectDiff(plain[set], without, segment)
        plain[set]:CollectDiff(lit[set], with, segment)
    end
    for key, value in pairs(with) do effects[tostring(key)] = { without:get_Item(key), value } end
    return effects
end

-- The plane's AttrPack with the pilot's own bonus.
function RoomCrew.values(pilot, planeId, mode) return PlayerPlane.values(planeId, mode, ownBonus(pilot, planeId)) end

-- The skills that the server runs for the pilot in that plane.
function RoomCrew.skills(pilot, planeId, mode)
    local list = Json.array {}
    for _, skill in ipairs(Pilots.skillsOf(pilot)) do
        if Pilots.worksInRooms(skill) then
            list[#list + 1] = { id = skill.Id, trigger = skill.TriggerId, seconds = skill.Duration, stacks = skill.Overlay, effects = effectsOf(skill, pilot, planeId, mode) }
        end
    end
    return list
end

-- The actor property Pilots: the same pilot in each of the planes.
function RoomCrew.roster(pilot, planeIds)
    local roster = {}
    for _, planeId in ipairs(planeIds) do
        local member, skills = Pilots.memberOf(pilot, planeId), {}
        for _, skill in pairs(member.Skill) do skills[tostring(skill.Slot)] = { id = skill.SkillId, lv = skill.SkillLevel } end
        roster[tostring(planeId)] = { Id = member.Id, CfgId = member.CfgId, Plane = planeId, Auth = member.Auth, Prof = member.Prof, Skill = skills }
    end
    return roster
end

-- What the player takes into a room battle: the planes as texts, the pilot in each, and the pilot's skills.
function RoomCrew.describe(planeIds, mode)
    local pilot, ids, planes, skills = Pilots.chosen(), {}, Json.array {}, Json.array {}
    for _, planeId in pairs(planeIds) do
        local i = #ids + 1
        ids[i], planes[i], skills[i] = planeId, CS.Nexo.NexoHelper.DescribePlane(RoomCrew.values(pilot, planeId, mode)), RoomCrew.skills(pilot, planeId, mode)
    end
    return planes, RoomCrew.roster(pilot, ids), skills
end

return RoomCrew
