-- Every flight that can be chosen, in the rows in which FlightPage shows them.
--
-- An entry has a name, which is its language key, the name of its picture in ui/texture/flight and, with "Story" appended, the key of its
-- description. Its rules are battle/modes/NAME.lua unless "script" says otherwise. Entries that share a game mode differ by "place".
local Mode = CS.Zarn.QX4.GameMode

local function freeFlight(place) return { name = place, mode = Mode.SURVIVAL, place = place, script = 'FreeFlight' } end

local Modes = {}

-- A row's weight is its share of the page's height. Up to six cards fit into a row.
Modes.rows = {
    {
        title = 'Fights', weight = 1.7,
        { name = 'Tutorial', mode = Mode.TUTORIAL },
        { name = 'Survival', mode = Mode.SURVIVAL, isUsual = true },
    },
    {
        title = 'PracticeFlights', weight = 1,
        { name = 'RingCourse', mode = Mode.CareerN },
        { name = 'TakeOffAndLanding', mode = Mode.CareerR },
        freeFlight('Coast'), freeFlight('Sea'), freeFlight('Mountains'), freeFlight('Town'),
    },
}

-- The entry of a game mode with that place, or else its first; nil for a mode that the game does not offer.
function Modes.find(mode, place)
    local first
    for _, row in ipairs(Modes.rows) do
        for _, entry in ipairs(row) do
            if entry.mode == mode and entry.place == place then return entry end
            if entry.mode == mode then first = first or entry end
        end
    end
    return first
end

function Modes.rulesOf(entry) return require('battle.modes.' .. (entry.script or entry.name)) end

return Modes
