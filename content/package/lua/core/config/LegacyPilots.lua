-- The skill of the pilots with the legacy brain (ids up to 20000). What they fly is in config/aiPlaneAttr.json.
--   level    1 to 20; selects the weights in aiMoveStateWeight. A boss loops back on a pursuer with a chance of 10 % a level
--   run      seconds that an attack run may take to bring the target into view
--   pauses   seconds between two runs; each pilot draws one
--   fire     the chance that he launches a missile when he can
--   react    seconds until he answers a missile, and dodge, the chance that he does
--   flares   seconds between a boss's decoys, at least
local rows = {
    [11001] = { level = 3, run = 6, pauses = { 5, 6 }, fire = 0.5, react = 2, dodge = 0.15 },
    [11002] = { level = 5, run = 6, pauses = { 4, 5 }, fire = 0.6, react = 1.8, dodge = 0.25 },
    [11003] = { level = 8, run = 7, pauses = { 4, 5 }, fire = 0.7, react = 1.6, dodge = 0.35 },
    [11004] = { level = 10, run = 7, pauses = { 3, 4 }, fire = 0.75, react = 1.4, dodge = 0.45 },
    [11005] = { level = 13, run = 8, pauses = { 3, 4 }, fire = 0.8, react = 1.2, dodge = 0.55 },
    [11006] = { level = 15, run = 8, pauses = { 2, 3 }, fire = 0.9, react = 1, dodge = 0.65 },

    [11301] = { level = 4, run = 9, pauses = { 4 }, fire = 0.8, react = 1.5, dodge = 0.25, flares = 18 },
    [11302] = { level = 14, run = 9, pauses = { 3 }, fire = 0.6, react = 1, dodge = 0.8, flares = 14 },
    [11303] = { level = 18, run = 10, pauses = { 2.5 }, fire = 0.8, react = 1, dodge = 0.6, flares = 7 },
}
local Unknown = rows[11001]

local LegacyPilots = {}

function LegacyPilots:SetIntelligent(aiId, entity)
    local row = rows[aiId] or Unknown
    local skill = CS.Zarn.AIActionPara(row.level, row.run, row.pauses, row.fire, row.react, row.dodge)
    if not row.flares then return entity:setIntelligentOrdinary(skill) end
    entity:setIntelligentAdvanced(skill)
    entity.flameTraceIntevalTime, entity.flameTraceProb = row.flares, 0.9
end

return LegacyPilots
