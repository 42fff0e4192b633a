-- What the hangar's bars show: a plane's values in battle, as a share of what planes can have, from 0 to 100.
local function get(planeId, name) return CfgDataCollection.PlaneParameterCfgData:GetAttrValue(planeId, CS.Zarn.ParameterType[name]) end

local bars = {
    { 'Speed', 140, 255, function(id) return get(id, 'planeSpeed') end },
    { 'Agility', 20, 60, function(id) return get(id, 'agility') end },
    { 'Armour', 70, 150, function(id) return get(id, 'armor') end },
    { -- a missile and a second of the cannon
        'Firepower', 30, 80, function(id)
            return get(id, 'missileDamage') + get(id, 'cannonDamage') * CS.Zarn.CfgDataCollection.GetPlaneCommonAttrCfgData().CannonFrequency
        end,
    },
    { 'Radar', 1500, 3000, function(id) return get(id, 'missileLockRange') * get(id, 'missileLockSpeed') end },
}

local PlaneValues = { Names = {} }

for i, bar in ipairs(bars) do PlaneValues.Names[i] = bar[1] end

-- The values in the order of their names.
function PlaneValues.of(planeId)
    local values = {}
    for i, bar in ipairs(bars) do
        local _, least, most, read = table.unpack(bar)
        local share = (read(planeId) - least) / (most - least)
        values[i] = math.floor(100 * math.max(0, math.min(1, share)) + 0.5)
    end
    return values
end

return PlaneValues
