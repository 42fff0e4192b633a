-- What the player takes into battles that groups fight, as texts that travel with the group. The battle's room reads them: see docs/rooms.md.
local Json = require 'rapidjson'

-- Not before the first battle: the crew needs the tables.
local function describe(planeIds, mode) return require('battle.room.RoomCrew').describe(planeIds, mode) end

local EquipmentProfile, TechnologyProfile = {}, {}

-- The planes with their weapons.
function EquipmentProfile:PruneJsonContent(planeIds, mode) return Json.encode((describe(planeIds, mode))) end

-- The level that the player's group has chosen, or else the one that he would choose.
local function level()
    local Match, group = require 'battle.room.Match', CS.Zarn.GroupMgr.Exist and CS.Zarn.GroupMgr.Inst.CurrentGroup
    return Match.levels[group and group.RoomLevel > 0 and group.RoomLevel or Match.level()] or Match.levels[1]
end

-- The pilots and their skills. For a campaign also the wingmen, and what the AI pilots of the battle fly: the room takes the leader's word.
function TechnologyProfile:PruneJsonContent(planeIds, mode)
    local Match = require 'battle.room.Match'
    local _, roster, skills = describe(planeIds, mode)
    local crew = { [tostring(CS.Zarn.QX4.CloudMsgKey.Pilots)] = roster, skills = skills, novice = Match.isNovice() }
    if CS.Zarn.QX4.GameModeHelper.IsCampaignMode(mode) then
        crew.wingmen, crew.planes = Match.wingmen(mode), Match.planes(mode, level())
    end
    return Json.encode(crew)
end

return { EquipmentProfile = EquipmentProfile, TechnologyProfile = TechnologyProfile }
