-- Three waves and then their leader, against the clock. The flight's place is the number of the stage.
-- A win earns a star, a quick one another, and one without a lost plane a third. The mode's own record sums up those of its stages.
local BossPlane, Stages = require 'battle.boss.BossPlane', require 'battle.boss.Stages'
local Fight, Waves = require 'battle.fight.Fight', require 'battle.fight.Waves'
local Film, Flight, Guide, Records = require 'battle.Film', require 'battle.Flight', require 'battle.Guide', require 'battle.Records'
local Context, Time = CS.Zarn.BattleContext, CS.OrrinEngine.Time

local Lives = 3
local SecondsToBoss = 3 -- after the last wave

local Boss = { name = 'Boss' }

function Boss.isBetter(a, b) return a > b end

function Boss.format(beaten) return beaten .. ' / ' .. #Stages end

-- How many bosses were beaten with a plane, and the average of their stars. All who are not beaten yet count, but no star that was earned gets lost.
function Boss.record(planeId)
    local beaten, stars = 0, 0
    for _, stage in ipairs(Stages) do
        local best, earned = Records.best(stage, planeId)
        if best then beaten, stars = beaten + 1, stars + earned end
    end
    if beaten > 0 then return beaten, math.max(1, stars // #Stages) end
end

local battle -- stage, fight and waves; later bossTime, boss and escort

local function text(key, ...) return LanguageManager:GetValue(key, ...) end

local function victory()
    local stage, fight = battle.stage, battle.fight
    local isQuick, isUnhurt = fight:Seconds() <= stage.par, fight.board.lives == Lives
    local result = Records.keep(stage, fight:Seconds(), 1 + (isQuick and 1 or 0) + (isUnhurt and 1 or 0))
    result.title = 'FightWon'
    result.goal = not isQuick and text('NextStar', stage.format(stage.par)) or not isUnhurt and text('BossStarLives') or nil
    result.next = Stages[stage.number + 1] and { name = 'NextBoss', mode = Context.GameMode, place = stage.number + 1 }
    return result
end

-- The title is a language key.
local function defeat(title)
    return { title = title, isLost = true, stars = 0, figure = text('BossName_' .. battle.stage.number), goal = text('BossStarWin') }
end

local function finish(result)
    local fight, health = battle.fight, battle.boss and battle.boss.health or 1
    luaPageMgr:Hide('BossHudPage')
    result.rows = {
        { 'BossDamage', math.floor(100 * (1 - health)) .. ' %', '' },
        { 'EnemiesDown', tostring(fight.kills), '' },
        { 'FlightTime', battle.stage.format(fight:Seconds()), '' },
        { 'LivesLeft', fight.board.lives .. ' / ' .. Lives, '' },
    }
    BattleManager:Finish(result)
end

-- The boss is the last wave, also for the AI, which adapts to how many are left.
local function beginWave(number)
    local board = battle.fight.board
    board.done, board.share = number, 0
    Context.OnUpdateWave(number, board.count)
end

local function onWave(waves)
    beginWave(waves.number)
    Guide.announce(text('WaveComes', waves.number, waves.left))
    if waves.number == 1 then Guide.ask('TaskBossWaves', nil, 7) end
end

local function onCleared(waves)
    battle.fight:Repair()
    Guide.praise(text('WaveCleared'))
    if waves:IsOver() then battle.bossTime = Time.Now + SecondsToBoss end
end

local function callEscort() battle.waves = battle.escort or battle.waves end

local function sendBoss()
    battle.bossTime = nil
    beginWave(battle.fight.board.count)
    battle.boss = BossPlane.new(battle.stage, callEscort)
end

local function newBattle()
    local stage = Stages[Flight.place or 1]
    local fight = Fight.new { title = 'Wave', count = #stage.waves + 1, lives = Lives, timeLimit = CfgDataCollection.GameModeTimeCfgData:GetGameTime(Context.GameMode) }
    fight.board.done, fight.board.share, fight.board.seconds = 1, 0, fight.timeLimit
    Context.MissionIndex = stage.number
    return {
        stage = stage, fight = fight, waves = Waves.new(stage.waves, onWave, onCleared),
        escort = stage.boss.escort and Waves.new({ stage.boss.escort }, function() beginWave(fight.board.count) end, function() end),
    }
end

local function followClock(fight)
    local before, left = fight.board.seconds, fight.clock.DisplayTime
    fight.board.seconds = left
    if before > 60 and left <= 60 then Guide.blame(text('BossLastMinute')) end
    if left == 0 then finish(defeat('BossTimeUp')) end
end

function Boss.start(place) return Fight.revivePlace(Stages[place or 1].start) end

function Boss.begin(plane)
    battle = battle or newBattle()
    battle.fight:SetPlane(plane)
    Guide.task = nil
end

function Boss.update(isFlying)
    local fight, boss = battle.fight, battle.boss
    if Film.isRunning() then return end
    if fight:IsOn(isFlying) then
        battle.waves:Update()
        if battle.bossTime and Time.Now >= battle.bossTime then return sendBoss() end
    end
    if boss then
        boss:Update()
        fight.board.share = 1 - boss.health
    end
    if fight.clock then followClock(fight) end
end

function Boss.onUnitLost(unit)
    local fight, waves, boss = battle.fight, battle.waves, battle.boss
    if unit.IsCurrentPlayer then
        if not fight:LoseLife() then finish(defeat('FightLost')) end
        return
    end
    fight.kills = fight.kills + 1
    if boss and boss:Is(unit) then
        boss.health, fight.board.share = 0, 1
        finish(victory())
    elseif waves:Has(unit) then
        if not boss then fight.board.share = 1 - (waves.left - 1) / #waves:Current() end
        waves:Remove(unit)
    end
end

function Boss.hasProgress() return battle.fight.kills > 0 end

function Boss.leave() battle = nil end

return Boss
