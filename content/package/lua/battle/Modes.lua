-- Every flight that can be chosen, in the rows in which FlightPage shows them.
--
-- An entry has a name, which is its language key, the name of its picture in ui/texture/flight and, with "Story" appended, the key of its
-- description. Its rules are battle/modes/NAME.lua unless "script" says otherwise. Entries that share a game mode differ by "place".
-- A card with a "page" leads to that page, which chooses the place.
-- One that names no "terrain" is flown over the island, or in a room over any landscape; "missionId" is passed on to the room.
-- A room battle's card leads to RoomPage first, unless it "isPeaceful". Its "sizes" are the game modes to choose from there; "others" play by its rules too.
local Mode = CS.Zarn.QX4.GameMode

local function freeFlight(place, terrain)
    return { name = place, mode = Mode.SURVIVAL, place = place, script = 'FreeFlight', terrain = terrain }
end

local Modes = {}

-- A row's weight is its share of the page's height. Up to seven cards fit into a row.
Modes.rows = {
    {
        title = 'Fights', weight = 1.45,
        { name = 'Tutorial', mode = Mode.TUTORIAL },
        { name = 'Survival', mode = Mode.SURVIVAL, isUsual = true },
        { name = 'Boss', mode = Mode.BOSS, page = 'BossPage' },
        { name = 'Naval', mode = Mode.LABS_NAVAL_BATTLE, terrain = CS.Zarn.TerrainName.HY, missionId = 1 },
        { name = 'AirIntercept', mode = Mode.NEXO_AirIntercept, terrain = CS.Zarn.TerrainName.Dubai },
        { name = 'Escort', mode = Mode.NEXO_ESCORTAIRBUS, terrain = CS.Zarn.TerrainName.Dubai },
    },
    {
        title = 'RoomBattles', weight = 1.25,
        {
            name = 'TeamFight', mode = Mode.NEXO_VER_4V4,
            sizes = { Mode.NEXO_VER_1V1, Mode.NEXO_VER_2V2, Mode.NEXO_VER_3V3, Mode.NEXO_VER_4V4, Mode.NEXO_VER_5V5 },
            others = { Mode.NEXO_PRACTICE_1V1, Mode.NEXO_PRACTICE_2V2, Mode.NEXO_PRACTICE_4V4 },
        },
        { name = 'CaptureTheFlag', mode = Mode.NEXO_ACT_CFB, terrain = CS.Zarn.TerrainName.HD },
        { name = 'BaseDefence', mode = Mode.NEXO_ACT_BDB, terrain = CS.Zarn.TerrainName.HD },
        { name = 'Rounds', mode = Mode.NEXO_ACT_TSC },
        { name = 'LastOneFlying', mode = Mode.NEXO_ACT_SC },
        { name = 'Melee', mode = Mode.NEXO_ACT_MELEE },
    },
    {
        title = 'PracticeFlights', weight = 1,
        { name = 'RingCourse', mode = Mode.CareerN },
        { name = 'TakeOffAndLanding', mode = Mode.CareerR },
        { name = 'Coast', mode = Mode.NEXO_FREE_FLIGHT, script = 'FlyTogether', terrain = CS.Zarn.TerrainName.HD, isPeaceful = true }, -- the plane can land
        freeFlight('Sea'), freeFlight('Mountains'), freeFlight('Town'),
        freeFlight('City', CS.Zarn.TerrainName.Dubai),
    },
}

-- Flights without a card.
local unlisted = { freeFlight('Coast') }

local all = { table.unpack(Modes.rows) }
table.insert(all, unlisted)

local function contains(list, value)
    for _, item in ipairs(list or {}) do
        if item == value then return true end
    end
end

-- The entry of a game mode with that place, or else its first; nil for a mode that the game does not offer.
function Modes.find(mode, place)
    local first
    for _, row in ipairs(all) do
        for _, entry in ipairs(row) do
            if entry.mode == mode and entry.place == place then return entry end
            if entry.mode == mode or contains(entry.sizes, mode) or contains(entry.others, mode) then first = first or entry end
        end
    end
    return first
end

function Modes.rulesOf(entry) return require('battle.modes.' .. (entry.script or entry.name)) end

return Modes
