-- The stages of the Boss mode. Each is also a course of battle.Records, whose figure is the seconds that the win took.
--   par     seconds within which a win earns a star
--   waves   as battle.fight.Waves takes them
--   boss    as battle.NpcPlane takes it, with agility (degrees a second) and the wave that joins him at half health
local Vector3 = CS.System.Numerics.Vector3

local Stages = {
    {
        start = { position = Vector3(-6200, 1200, -5200), heading = 58 }, par = 180,
        waves = {
            { 11001, 11001, hpScale = 0.33, damageScale = 0.55 },
            { 11001, 11002, 11001, hpScale = 0.28, damageScale = 0.55 },
            { 11002, 11003, 11001, hpScale = 0.28, damageScale = 0.6 },
        },
        boss = { aiId = 11301, hpScale = 2.2, damageScale = 0.5, agility = 38 },
    },
    {
        start = { position = Vector3(6000, 1200, -5600), heading = -70 }, par = 220,
        waves = {
            { 11003, 11003, hpScale = 0.4, damageScale = 0.7 },
            { 11003, 11004, 11002, hpScale = 0.33, damageScale = 0.7 },
            { 11004, 11004, 11003, hpScale = 0.35, damageScale = 0.7 },
        },
        boss = { aiId = 11302, hpScale = 3, damageScale = 0.75, agility = 58, escort = { 11003, hpScale = 0.3, damageScale = 0.6 } },
    },
    {
        start = { position = Vector3(-6400, 1200, 4800), heading = 170 }, par = 270,
        waves = {
            { 11005, 11004, hpScale = 0.5, damageScale = 0.75 },
            { 11005, 11006, 11004, hpScale = 0.4, damageScale = 0.7 },
            { 11006, 11006, 11005, hpScale = 0.45, damageScale = 0.7 },
        },
        boss = { aiId = 11303, hpScale = 3.6, damageScale = 0.7, agility = 55, escort = { 11004, 11004, hpScale = 0.3, damageScale = 0.55 } },
    },
}

local function isBetter(a, b) return a < b end

local function format(seconds) return string.format('%d:%02d', seconds // 60, seconds % 60) end

for number, stage in ipairs(Stages) do
    stage.number, stage.name, stage.isBetter, stage.format = number, 'Boss' .. number, isBetter, format
end

return Stages
