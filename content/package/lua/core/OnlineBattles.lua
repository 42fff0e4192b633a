-- What the client can ask about battles between players.
local Terrain, Mode = CS.Zarn.TerrainName, CS.Zarn.QX4.GameMode

local OnlineBattles = {
    MostPlayers = 8,
    terrains = { Terrain.HD, Terrain.HY, Terrain.Dubai1 }, -- where a group can choose to fight: at the coast, at sea and over the city
}

-- What a group can fight. Some battles have a landscape of their own, fewer seats than a group, their own clock, or no AI pilots.
OnlineBattles.ofGroups = {
    { mode = Mode.NEXO_VER_4V4 },
    { mode = Mode.NEXO_ACT_CFB },
    { mode = Mode.NEXO_ACT_BDB, terrain = Terrain.HD },
    { mode = Mode.NEXO_ACT_TSC },
    { mode = Mode.NEXO_ACT_SC },
    { mode = Mode.NEXO_ACT_MELEE },
    { mode = Mode.NEXO_AirIntercept, terrain = Terrain.Dubai, seats = 2, hasOwnClock = true },
    { mode = Mode.NEXO_ESCORTAIRBUS, terrain = Terrain.Dubai, seats = 2, hasOwnClock = true },
    { mode = Mode.NEXO_FREE_FLIGHT, terrain = Terrain.HD, seats = 6, hasOwnClock = true, isPeaceful = true },
}
for _, battle in ipairs(OnlineBattles.ofGroups) do battle.seats = battle.seats or OnlineBattles.MostPlayers end

-- Where a fight takes place that nobody has chosen a landscape for. The open sea has nothing by which to see one's speed and height.
local usual = { Terrain.HD, Terrain.Dubai1 }

-- The entry of a mode; the first one for a mode that groups can't choose.
function OnlineBattles.find(mode)
    for _, battle in ipairs(OnlineBattles.ofGroups) do
        if battle.mode == mode then return battle end
    end
    return OnlineBattles.ofGroups[1]
end

local MostMedals = 32 -- that one battle can bring or cost

function GetPvpTerrain() return usual[CS.OrrinEngine.Rng.Range(1, #usual + 1)] end

-- How many medals a result (1 won, 0 drawn, -1 lost) brings, or costs as a negative number. Beating a stronger side brings more.
function CalcMedal(result, own, rival)
    local expected = 1 / (1 + 10 ^ ((rival - own) / 400))
    return checkint(MostMedals * ((result + 1) / 2 - expected))
end

return OnlineBattles
