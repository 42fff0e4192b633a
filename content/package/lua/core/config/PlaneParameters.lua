-- What each plane has more or less than all planes share (planeCommonAttr). armor, agility and damage are points, the rest is
-- relative: 0.1 is 10 % more.
local rows = {
    [101] = { nature = 'Agility', agility = 6, armor = -8 },                                                            -- Cinder
    [106] = { nature = 'Defense', agility = -12, armor = 45, planeSpeed = -0.12, missileDamage = 6, cannonDamage = 1 }, -- Boulder
    [201] = { nature = 'Agility', agility = 14, armor = -4, planeSpeed = 0.02, dfmMaxTraceTime = 0.2 },                 -- Scythe
    [202] = { nature = 'Blance', agility = 2, armor = -4, planeSpeed = 0.14, missileLockSpeed = 0.15 },                 -- Glaive
    [301] = { nature = 'Attack', agility = -8, armor = 32, planeSpeed = 0.04, missileDamage = 10 },                     -- Monolith
    [418] = { nature = 'Attack', agility = 4, armor = 4, planeSpeed = 0.08, missileLockRange = 0.2 },                   -- Umbra
}
local Unknown = rows[101]

local PlaneParameters = {}

function PlaneParameters.natureOf(planeId) return (rows[planeId] or Unknown).nature end

local values = {}

-- As the client's class that adds them to the common values.
function PlaneParameters.valuesOf(planeId)
    if not values[planeId] then
        local offsets = {}
        for name, value in pairs(rows[planeId] or Unknown) do
            if name ~= 'nature' then offsets[CS.Zarn.ParameterType[name]] = value end
        end
        values[planeId] = CS.Zarn.PlaneParameter(planeId, CS.Zarn.PlaneNature[PlaneParameters.natureOf(planeId)], offsets)
    end
    return values[planeId]
end

return PlaneParameters
