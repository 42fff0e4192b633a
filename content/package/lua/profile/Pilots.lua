-- The pilots to choose from, and the player's choice. All are free and fully trained.
local Preferences, Client = CS.OrrinEngine.Preferences, CS.Zarn.CfgDataCollection

local Pilots = {
    SkillLevel = 5,

    -- The id is a row of pilotCfgData, which has the exclusive skill. Each pilot needs one skill that works in rooms.
    all = {
        { id = 1001, callSign = 'Skimmer', skills = { 2003, 2015 } },
        { id = 1002, callSign = 'Spark', skills = { 2002, 2023 } },
        { id = 1003, callSign = 'Granite', skills = { 2013, 2015 } },
        { id = 1004, callSign = 'Comet', skills = { 2003, 2025 } },
        { id = 1005, callSign = 'Mantis', skills = { 2002, 2025 } },
        { id = 1006, callSign = 'Wisp', skills = { 2014, 2016 } },
        { id = 1007, callSign = 'Shepherd', skills = { 2011, 2005 } },
        { id = 1008, callSign = 'Nova', skills = { 2005, 2016 } },
    },
}

-- The room server judges these triggers: low armour, a kill by missile, a kill by cannon, and a revival.
local roomTriggers = { [124] = true, [131] = true, [132] = true, [136] = true }

function Pilots.chosen()
    local id = Preferences.GetInt('SelectedPilot', 0)
    for _, pilot in ipairs(Pilots.all) do
        if pilot.id == id then return pilot end
    end
    return Pilots.all[1]
end

function Pilots.choose(pilot) Preferences.SetInt('SelectedPilot', pilot.id) end

-- The name of its sprite.
function Pilots.portraitOf(pilot) return 'Pilot_' .. pilot.id end

-- Rows of the skill table, the exclusive skill first.
function Pilots.skillsOf(pilot)
    local rows = { Client.GetPilotCfgData():GetPilotCfgItem(pilot.id).ExclusiveSkill, table.unpack(pilot.skills) }
    for slot, id in ipairs(rows) do rows[slot] = Client.GetPilotSkillCfgData():GetPilotSkillCfgItem(id) end
    return rows
end

function Pilots.worksInRooms(skill) return roomTriggers[skill.TriggerId] == true end

-- The pilot as a PilotMember in that plane. Less authority or proficiency would scale the bonuses down.
function Pilots.memberOf(pilot, planeId)
    local member = CS.Zarn.PilotMember()
    member.Id, member.CfgId, member.Plane, member.Auth, member.Prof = pilot.id, pilot.id, planeId, 5, 100
    for slot, row in ipairs(Pilots.skillsOf(pilot)) do
        local skill = CS.Zarn.PilotMemberSkill()
        skill.Slot, skill.SkillId, skill.SkillLevel = slot, row.Id, Pilots.SkillLevel
        member.Skill:Add(skill)
    end
    return member
end

return Pilots
