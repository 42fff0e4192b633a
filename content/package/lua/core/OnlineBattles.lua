-- What the client can ask about battles between players.
local Terrain = CS.Zarn.TerrainName

-- Where a group can choose to fight: at the coast, at sea and over the city.
local OnlineBattles = { terrains = { Terrain.HD, Terrain.HY, Terrain.Dubai1 } }

-- Where a fight takes place that nobody has chosen a landscape for. The open sea has nothing by which to see one's speed and height.
local usual = { Terrain.HD, Terrain.Dubai1 }

local MostMedals = 32 -- that one battle can bring or cost

function GetPvpTerrain() return usual[CS.OrrinEngine.Rng.Range(1, #usual + 1)] end

-- How many medals a result (1 won, 0 drawn, -1 lost) brings, or costs as a negative number. Beating a stronger side brings more.
function CalcMedal(result, own, rival)
    local expected = 1 / (1 + 10 ^ ((rival - own) / 400))
    return checkint(MostMedals * ((result + 1) / 2 - expected))
end

return OnlineBattles
