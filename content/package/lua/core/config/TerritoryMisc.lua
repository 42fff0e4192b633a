-- Numbers of the territory war that its server changes while the game runs.
local json = require 'rapidjson'

local TerritoryMisc = { Values = {} }

-- Takes over the server's table, a JSON object.
function TerritoryMisc:Load(text)
    local values = json.decode(text)
    if type(values) == 'table' then self.Values = values end
end

return TerritoryMisc
