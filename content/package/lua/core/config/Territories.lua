-- The territories of the world map. The client has their numbers: CS.Zarn.TerritoryCfgDataTools.
local json = require 'rapidjson'
local Tools, Loader = CS.Zarn.TerritoryCfgDataTools, CS.Zarn.Loader

-- What is drawn later on the map covers the rest. The client adds the borders at 26.
MapUISortLayer = { WarpWeftDown = 5, NoUseMesh = 8, CtryMesh = 10, WarpWeftUp = 20, Arrow = 30 }

local Territories = { Names = {} }

local text = Loader.ConfigLoader(Tools.ConfigFileName).Text
Tools.Load(text)
for id, row in pairs(json.decode(text)) do Territories.Names[tonumber(id) or 0] = row:match('[^/]*$') end -- the last column

function Territories:GetAllTradeCity()
    local cities = {}
    for _, id in pairs(Tools.GetAllCityId()) do
        if Tools.GetTerritoryCfgItem(id).isTrade then cities[#cities + 1] = id end
    end
    return cities
end

return Territories
