-- What each plane has more or less than all planes share (planeCommonAttr). armor, agility and damage are points, the rest is
-- relative: 0.1 is 10 % more.
-- The flight model wants turn rates from 30 to 60 degrees a second (agility -10 to 20).
local rows = {
    -- Cinder: in the middle of all, and its energy is soon back
    [101] = { nature = 'Agility', agility = 6, armor = -8, energyRegeneration = 0.2 },
    -- Boulder: the slowest, with a long breath
    [106] = { nature = 'Defense', agility = -6, armor = 45, planeSpeed = -0.15, totalEnergy = 0.8, missileDamage = 6, cannonDamage = 1 },
    -- Scythe: turns inside everybody
    [201] = { nature = 'Agility', agility = 18, armor = -4, planeSpeed = -0.1, dfmMaxTraceTime = 0.2 },
    -- Glaive: the fastest, in wide curves
    [202] = { nature = 'Blance', agility = -1, armor = -4, planeSpeed = 0.26, totalEnergy = 0.3, missileLockSpeed = 0.15 },
    -- Monolith: slow to turn and slow to gather speed
    [301] = { nature = 'Attack', agility = -9, armor = 32, planeSpeed = 0.1, totalEnergy = 0.4, missileDamage = 10 },
    -- Umbra: fast and sharp, but soon out of energy
    [418] = { nature = 'Attack', agility = 11, armor = 4, planeSpeed = 0.12, totalEnergy = -0.35, missileLockRange = 0.2 },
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
