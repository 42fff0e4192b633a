-- Teaches lock, missile, flares, break and cannon against two weak planes. The script flies them, and the player cannot lose.
local Arena, Fight, Puppet = require 'battle.fight.Arena', require 'battle.fight.Fight', require 'battle.fight.Puppet'
local Guide, NpcPlane = require 'battle.Guide', require 'battle.NpcPlane'
local Time, Mathx, Vector3 = CS.OrrinEngine.Time, CS.OrrinEngine.Mathx, CS.System.Numerics.Vector3
local Context, Action, Source = CS.Zarn.BattleContext, CS.Zarn.PilotAction, CS.Zarn.DamageSource

local Start = { position = Vector3(-7200, 2200, -7200), heading = 20 } -- above the peaks: the lessons ask to fly straight on
local Middle = Vector3(0, 2200, 0)       -- targets circle around it
local Target, Chaser = 20001, 20002       -- AI ids
local PauseSeconds = 2.5                  -- between two lessons
local ChaseDistance = 1400                -- metres behind the player, from which the second plane fires
local FlareSeconds = 3.5                  -- before the impact
local BreakSeconds = 2.2                  -- before the impact; with a player's reaction time the turn then begins at the best moment
local BreakTries = 3
local SteeredDegrees = 15                 -- off the course at the best moment; less isn't done on purpose
local Stars = 3
local AheadDegrees = 15                   -- off the nose; the lock alone would come without steering
local ApproachDegrees = 45                -- off the nose, within which the player is on his way to the enemy

local Tutorial = { name = 'Tutorial' }

local fight, lesson, enemy

local function player() return Context.Player.Transform end

local function distance() return enemy:DistanceTo(player().Position) end

local function hasEnemy() return enemy and enemy:IsAlive() end

-- Shows a task unless it is shown already.
local function ask(text, ...)
    if not Guide.task or Guide.task.text ~= text then Guide.ask(text, { ... }) end
end

-- Whether the enemy is within so many degrees of the player's nose.
local function isAhead(degrees) return player():InverseTransformPoint(enemy.place.Position).Z > math.cos(math.rad(degrees)) * distance() end

-- Beyond the range of the player's missiles nothing locks, however long one waits. Speed only helps a player who flies towards the enemy.
local function askToLock()
    local isTooFar = distance() > fight.action.MissilePropertyToAir.LockDistance
    if isTooFar and isAhead(ApproachDegrees) then ask('TaskGetCloser', Action.SpeedUp) else ask('TaskLock') end
end

local function addEnemy(aiId, degrees, metres, isLeaving, hpScale)
    local npc = Arena.ahead(degrees, metres)
    npc.aiId, npc.hpScale, npc.damageScale = aiId, hpScale, 0.25
    if isLeaving then npc.heading = npc.heading + 180 end
    enemy = Puppet.new(npc)
end

-- Flies straight on and level, turns back before the edge, and adapts its speed so that the player stays about that far behind.
local function flee(metres)
    local ahead = enemy.place:TransformPoint(Vector3(0, 0, 2500))
    local way = Arena.contains(ahead.X, ahead.Z) and Vector3(ahead.X, enemy.place.Position.Y, ahead.Z) or Middle
    local speed = fight.action:GetSpeed() + (metres - distance()) * 0.25
    enemy:FlyTo(way, math.max(90, math.min(260, speed)), 7)
end

-- Stays behind the player. Returns whether a missile from there would come from astern.
local function chase()
    if not hasEnemy() then addEnemy(Chaser, 180, ChaseDistance + 200, false, 0.4) end
    enemy:FlyTo(player().Position, math.max(70, fight.action:GetSpeed() + (distance() - ChaseDistance) * 0.5), 60)
    local seen = enemy.place:InverseTransformPoint(player().Position)
    return seen.Z > 0.95 * distance() and math.abs(distance() - ChaseDistance) < 350 and player():InverseTransformPoint(enemy.place.Position).Z < 0
end

local function secondsToImpact(missile)
    local seen = player():InverseTransformPoint(missile.Transform.Position)
    local metres = seen:Length()
    return metres / math.max(50, missile.MissileProperty.Speed + fight.action:GetSpeed() * seen.Z / metres)
end

-- The missile that follows a unit, if one does.
local function missileAfter(unit) return CS.Zarn.AIUtils.FindIncomingMissile(unit, math.huge, false) end

local function isHit() return fight.action.HP < fight.action.OriginalHp end

-- Some missiles miss whoever flies straight on, which is luck and not his doing.
local function watchSteering(state, seconds)
    if fight.action.IsAutoPilot then state.nose = nil end -- it turns back at the edge by itself
    if seconds < BreakSeconds then state.nose = state.nose or player().Forward end
    local hasTurned = state.nose and Mathx.Angle(state.nose, player().Forward) > SteeredDegrees
    state.hasSteered = state.hasSteered or hasTurned or state.nose and fight.action.IsAerobatic
end

-- Has the chaser fire one missile after the other, each once the player can defend himself. Returns the seconds to impact while one flies, and
-- true once when it is over.
local function underFire(state, canDefend)
    local canFire, missile = chase(), missileAfter(fight.action.UnitManager)
    state.missile = missile or state.missile
    if missile then
        local seconds = secondsToImpact(missile)
        watchSteering(state, seconds)
        return seconds
    end
    if state.hasFired then
        state.hasFired, state.nextTime = false, Time.Now + PauseSeconds
        return nil, true
    end
    if canFire and canDefend and Time.Now > (state.nextTime or state.startTime + PauseSeconds) then
        fight:Repair()
        enemy.action:MissileFire(fight.action.UnitManager)
        state.hasFired, state.missile, state.tries = true, nil, (state.tries or 0) + 1
        state.nose, state.hasSteered = nil, false
    end
end

-- Each lesson runs every frame with a table of its own, and returns the language key of its praise when it is learnt.
local function lock()
    if not hasEnemy() then addEnemy(Target, 24, 2300, true, 0.2) end
    flee(1000)
    askToLock()
    return isAhead(AheadDegrees) and fight.action.LockedTarget and 'LessonLocked'
end

local function missile()
    if not hasEnemy() then return 'LessonShotDown' end
    flee(1000)
    if missileAfter(enemy.unit) then
        Guide.task = nil -- it needs no other missile while this one is on its way
    elseif fight.action.LockedTarget then
        ask('TaskMissile', Action.Missile)
    else
        askToLock()
    end
end

-- Here flares always work: in a fight they sometimes fail, which would teach the wrong thing.
local function flares(state)
    if state.hasFired and state.missile and fight.action.IsDecoyActive then state.hasReleased = true end
    if state.hasReleased then
        chase()
        Guide.task = nil
        local incoming = state.missile
        if not incoming.WorldObject.ActiveSelf then return 'LessonFlares' end
        if secondsToImpact(incoming) > 0.6 and incoming.FlyTime < 8 then return end
        incoming:MissileExplosionLong()
        incoming:Destroy()
        return 'LessonFlares'
    end

    local seconds, isOver = underFire(state, fight.action:IsDecoyReady())
    if isOver and isHit() then
        Guide.blame(LanguageManager:GetValue('LessonHit'))
    elseif isOver and not state.hasSteered then
        Guide.blame(LanguageManager:GetValue('LessonLuck'))
    elseif isOver then
        Guide.praise(LanguageManager:GetValue('LessonEvaded')) -- but the flares are still to be learnt
    end
    if seconds and seconds < FlareSeconds and fight.action:IsDecoyReady() then ask('TaskFlares', Action.Decoy) else ask('TaskChased') end
end

local function breakAway(state)
    local seconds, isOver = underFire(state, true)
    if seconds and seconds < BreakSeconds then state.isTime = true end
    state.usedFlares = state.usedFlares or seconds and fight.action.IsDecoyActive
    if state.isTime then ask('TaskBreak', Action.TurnLeft, Action.TurnRight) else ask('TaskWaitToBreak') end
    if not isOver then return end
    local usedFlares = state.usedFlares
    state.isTime, state.usedFlares = false, false
    if not isHit() and not usedFlares and state.hasSteered then return 'LessonEvaded' end
    if state.tries >= BreakTries then return 'LessonGoOn' end
    Guide.blame(LanguageManager:GetValue(isHit() and 'LessonHit' or usedFlares and 'LessonWithoutFlares' or 'LessonLuck'))
end

local function cannon(state)
    if not hasEnemy() then
        if state.lastSource == Source.Cannon then return 'LessonShotDown' end
        if state.lastSource then Guide.blame(LanguageManager:GetValue('LessonUseCannon')) end
        addEnemy(Chaser, 0, 900, true, 0.4)
    end

    state.hasPassed = state.hasPassed or player():InverseTransformPoint(enemy.place.Position).Z > 200
    if state.hasPassed then flee(330) else enemy:FlyTo(player():TransformPoint(Vector3(60, 15, 700)), fight.action:GetSpeed() + 280, 60) end

    if not state.hasPassed then
        ask('TaskOvertaken')
    elseif distance() > fight.action.CannonProperty.Distance then
        ask('DFMMsg2', Action.SpeedUp)
    elseif fight.action.CanDFM and not fight.action.IsDfmFollow then
        ask('TaskDogFight', Action.DogFight)
    else
        ask('TaskCannon', Action.Cannon)
    end
end

local lessons = { lock, missile, flares, breakAway, cannon }

local function finish()
    local isRepeated = not Tutorial.isAdvised()
    ProfileMgr.LocalUserProfile:SetBool('KnowsFighting', true)
    local rows = {}
    for i, name in ipairs { 'Missile', 'Cannon', 'Decoy', 'DogFight' } do rows[i] = { 'Key' .. name, '', CS.Zarn.PilotKeys.NameOf(Action[name]) } end
    BattleManager:Finish {
        title = 'Tutorial', isUnpaid = isRepeated,
        figure = LanguageManager:GetValue('TutorialPassed'),
        stars = Stars,
        goal = LanguageManager:GetValue('TutorialNext'),
        rows = rows,
        next = require('battle.Modes').find(CS.Zarn.QX4.GameMode.SURVIVAL),
    }
end

local function beginLesson(number)
    local isAtOnce = lessons[number] == lock or lessons[number] == missile
    lesson = { number = number, startTime = Time.Now + (isAtOnce and 0 or PauseSeconds) }
    fight.board.done, fight.board.share = number, (number - 1) / #lessons
    Guide.task = nil
end

-- The flight page marks the tutorial until it has been finished once.
function Tutorial.isAdvised() return not ProfileMgr.LocalUserProfile:GetBool('KnowsFighting', false) end

-- What its card shows instead of a record.
function Tutorial.best()
    if not Tutorial.isAdvised() then return LanguageManager:GetValue('TutorialPassed'), Stars end
end

function Tutorial.start() return Fight.revivePlace(Start) end

function Tutorial.begin(plane)
    if not fight then
        fight = Fight.new { title = 'Lesson', count = #lessons }
        NpcPlane.prepare(Target)
        NpcPlane.prepare(Chaser)
        beginLesson(1)
    end
    fight:SetPlane(plane)
end

function Tutorial.update(isFlying)
    if not fight:IsOn(isFlying) or Time.Now < lesson.startTime then
        if hasEnemy() and not CS.Zarn.BattleManager.Inst.IsInMovie then enemy:FlyTo(isFlying and player().Position or Middle, 180, 30) end
        return
    end

    local praise = lessons[lesson.number](lesson)
    if not praise then return end
    Guide.praise(LanguageManager:GetValue(praise))
    fight:Repair()
    if lessons[lesson.number + 1] then return beginLesson(lesson.number + 1) end
    fight.board.share = 1
    finish()
end

-- A new plane is undamaged, which is no proof that the missile was evaded or followed the flares.
function Tutorial.onUnitLost(unit)
    if unit.IsCurrentPlayer then
        lesson.hasFired, lesson.isTime, lesson.hasReleased = false, false, false
    else
        lesson.lastSource = unit.Action.LastDamageSource
    end
end

function Tutorial.hasProgress() return lesson.number > 1 end

function Tutorial.leave() fight, lesson, enemy = nil, nil, nil end

return Tutorial
