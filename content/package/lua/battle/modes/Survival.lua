-- Three lives against waves of ever more and ever better pilots. Stars are for the waves that were cleared, the record is the score.
local Fight, Waves = require 'battle.fight.Fight', require 'battle.fight.Waves'
local Guide, Records = require 'battle.Guide', require 'battle.Records'
local Time, Vector3 = CS.OrrinEngine.Time, CS.System.Numerics.Vector3

local Lives = 3
local Start = { position = Vector3(-6200, 1200, -5200), heading = 58 }

-- The player is outnumbered, so enemies are frailer and hit more softly than he does.
local list = {
    { 20001, 20003, hpScale = 0.33, damageScale = 0.25 },
    { 20002, 20004, hpScale = 0.28, damageScale = 0.65 },
    { 20005, 20003, 20001, hpScale = 0.33, damageScale = 0.7 },
    { 20007, 20006, hpScale = 0.45, damageScale = 0.8 },
    { 20008, 20005, 20004, hpScale = 0.35, damageScale = 0.75 },
    { 20009, 20008, 20007, hpScale = 0.4, damageScale = 0.85 },
    { 20010, 20008, 20006, 20003, hpScale = 0.35, damageScale = 0.9 },
    { 20012, 20011, 20007, 20005, hpScale = 0.45, damageScale = 0.95 },
}
local StarWaves = { 2, 5, #list }

local KillPoints, KillPointsPerWave = 100, 25
local CannonFactor = 1.5  -- a kill with the cannon is worth more
local WavePoints = 200
local ParSeconds = 25     -- for each plane of a wave
local PointsPerSecond = 5 -- under par
local LifePoints = 500    -- for each life that is left after the last wave

local Survival = { name = 'Survival' }

function Survival.isBetter(a, b) return a > b end

function Survival.format(points) return LanguageManager:GetValue('Points', points) end

local fight, waves

local function keepRecord()
    local stars = 0
    while StarWaves[stars + 1] and waves.cleared >= StarWaves[stars + 1] do stars = stars + 1 end
    return Records.keep(Survival, fight:Score(), stars)
end

local function finish(isWon)
    if isWon then fight:Earn('LivesLeft', fight.board.lives * LifePoints) end
    local result = keepRecord()
    local nextStar = StarWaves[result.stars + 1]
    result.title, result.isLost = isWon and 'FightWon' or 'FightLost', not isWon
    result.goal = nextStar and LanguageManager:GetValue('NextStarWave', nextStar)
    result.rows = {
        fight:Row('WavesCleared', waves.cleared .. ' / ' .. #list),
        fight:Row('EnemiesDown', tostring(fight.kills)),
        fight:Row('TimeBonus', string.format('%d:%02d', fight:Seconds() // 60, fight:Seconds() % 60)),
        fight:Row('LivesLeft', fight.board.lives .. ' / ' .. Lives),
    }
    BattleManager:Finish(result)
end

local function onWave()
    fight.board.done, fight.board.share = waves.number, 0
    Guide.announce(LanguageManager:GetValue(waves.number == #list and 'LastWave' or 'WaveComes', waves.number, waves.left))
    if waves.number == 1 then Guide.ask('TaskSurvive', nil, 7) end
end

local function onCleared()
    local spareSeconds = #waves:Current() * ParSeconds - (Time.Now - waves.startTime)
    local bonus = math.max(0, math.floor(spareSeconds)) * PointsPerSecond
    fight:Earn('WavesCleared', WavePoints)
    fight:Earn('TimeBonus', bonus)
    if waves:IsOver() then return finish(true) end
    fight:Repair()
    Guide.praise(LanguageManager:GetValue('WaveCleared') .. '  +' .. WavePoints + bonus)
end

local function onEnemyLost(unit)
    local factor = unit.Action.LastDamageSource == CS.Zarn.DamageSource.Cannon and CannonFactor or 1
    fight.kills = fight.kills + 1
    fight:Earn('EnemiesDown', math.floor((KillPoints + KillPointsPerWave * (waves.number - 1)) * factor))
    fight.board.share = 1 - (waves.left - 1) / #waves:Current()
    waves:Remove(unit)
end

function Survival.start() return Fight.revivePlace(Start) end

function Survival.begin(plane)
    if not fight then
        fight, waves = Fight.new { title = 'Wave', count = #list, lives = Lives }, Waves.new(list, onWave, onCleared)
        fight.board.done, fight.board.share, fight.board.score = 1, 0, 0
    end
    fight:SetPlane(plane)
    Guide.task = nil
end

function Survival.update(isFlying)
    if fight:IsOn(isFlying) then waves:Update() end
end

function Survival.onUnitLost(unit)
    if waves:Has(unit) then
        onEnemyLost(unit)
    elseif unit.IsCurrentPlayer and not fight:LoseLife() then
        finish(false)
    end
end

function Survival.giveUp() return fight:Score() > 0 and keepRecord() or nil end

function Survival.leave() fight, waves = nil, nil end

return Survival
