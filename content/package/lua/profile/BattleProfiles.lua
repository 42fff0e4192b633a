-- What the player takes into battles that groups fight, as texts that travel with the group. The battle's room reads them: see docs/rooms.md.
local Json = require 'rapidjson'

-- Not before the first battle: the crew needs the tables.
local function describe(planeIds, mode) return require('battle.room.RoomCrew').describe(planeIds, mode) end

local EquipmentProfile, TechnologyProfile = {}, {}

-- The planes with their weapons.
function EquipmentProfile:PruneJsonContent(planeIds, mode) return Json.encode((describe(planeIds, mode))) end

-- The pilots and their skills.
function TechnologyProfile:PruneJsonContent(planeIds, mode)
    local _, roster, skills = describe(planeIds, mode)
    return Json.encode { [tostring(CS.Zarn.QX4.CloudMsgKey.Pilots)] = roster, skills = skills }
end

return { EquipmentProfile = EquipmentProfile, TechnologyProfile = TechnologyProfile }
