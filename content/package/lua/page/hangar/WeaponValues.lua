-- What the weapon page tells of a weapon: figures, and bars that are longer the better the value is among the weapons of its kind.
local Weapon, Type = CS.Zarn.WeaponType, CS.Zarn.ParameterType

local function words(key, ...) return LanguageManager:GetValue(key, ...) end

local function metres(value) return words('Metres', math.floor(value + 0.5)) end

local function seconds(value) return words('Seconds', string.format(value % 1 < 0.05 and '%.0f' or '%.1f', value)) end

local function percent(value) return words('Percent', math.floor(value + 0.5)) end

local function points(value) return string.format('%.0f', value) end

local function degrees(value) return string.format('%.0f°', value) end

-- get asks for attributes of the weapon tables. Of times to wait, less is better.
local missile = {
    { name = 'WeaponDamage', show = points, of = function(get) return get 'missileDamage' end },
    { name = 'WeaponRange', show = metres, of = function(get) return get 'missileLockRange' end },
    { name = 'TurningPerSecond', show = degrees, of = function(get) return get 'missileTraceAngle' end },
    { name = 'LockTime', show = seconds, isWait = true, of = function(get) return 1 / get 'missileLockSpeed' end },
    { name = 'ReloadTime', show = seconds, isWait = true, of = function(get) return 1 / get 'reloadMissileTime' end },
}

local lists = {
    [Weapon.Missile] = missile,
    [Weapon.MissileGr] = missile,
    [Weapon.Cannon] = {
        { name = 'DamagePerSecond', show = points, of = function(get) return get 'cannonDamage' * get 'cannonFrequency' end },
        { name = 'WeaponRange', show = metres, of = function(get) return get 'cannonRange' end },
        { name = 'AimTolerance', show = metres, of = function(get) return get 'cannonPrecision' end },
        { name = 'FiringTime', show = seconds, of = function(get) return get 'cannonOverheatThreshold' end },
        { name = 'CoolingTime', show = seconds, isWait = true, of = function(get) return get 'cannonCoolingTime' end },
    },
    [Weapon.Decoy] = {
        { name = 'DecoyChance', show = percent, of = function(get) return 2 * get 'decoyEffect' end },
        { name = 'DecoyTime', show = seconds, of = function(get) return get 'decoySustain' end },
        { name = 'ReloadTime', show = seconds, isWait = true, of = function(get) return get 'decoyCoolingdown' end },
    },
}

local WeaponValues = {}

local function read(value, weaponId)
    local weapon = CS.Zarn.CfgDataCollection.GetWeaponAttrCfgData():GetWeaponAttr(weaponId)
    return value.of(function(name) return weapon:GetAttrValueOrDefault(Type[name], 0) end)
end

-- Of the best weapon of the kind, from 0 to 100.
local function shareOf(value, weaponId, weaponIds)
    local own, best = read(value, weaponId), nil
    for _, id in ipairs(weaponIds) do
        local other = read(value, id)
        best = not best and other or value.isWait and math.min(best, other) or not value.isWait and math.max(best, other) or best
    end
    return 100 * (value.isWait and best / own or own / best)
end

-- The values of a weapon beside those of another one, which may be the same.
function WeaponValues.compare(kind, weaponId, otherId, weaponIds)
    local rows = {}
    for i, value in ipairs(lists[kind]) do
        local share, other = shareOf(value, weaponId, weaponIds), shareOf(value, otherId, weaponIds)
        rows[i] = {
            Label = value.name, Figure = value.show(read(value, weaponId)), Share = share,
            OtherFigure = weaponId ~= otherId and value.show(read(value, otherId)) or nil, OtherShare = other,
            Color = share > other and 'good' or share < other and 'danger' or 'text',
        }
    end
    return rows
end

return WeaponValues
