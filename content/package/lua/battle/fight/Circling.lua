-- Two planes that only turn after each other can go on for minutes. After some seconds without a lock, the player is told to brake, and the enemy flies
-- away until the player has turned round and locked him.
local Guide = require 'battle.Guide'
local Time, Mathx, Vector3 = CS.OrrinEngine.Time, CS.OrrinEngine.Mathx, CS.System.Numerics.Vector3
local Context, Brake, FlyAway = CS.Zarn.BattleContext, CS.Zarn.PilotAction.SpeedDown, CS.Zarn.AIPlaneStateType.LowAiNearMoveAway

local Metres, Seconds = 1500, 15
local LeastTurn = 8      -- degrees a second
local MostSecondsAway = 8
local AdviceSeconds, SecondsToNextAdvice = 8, 40

local Circling = {}
Circling.__index = Circling

function Circling.new() return setmetatable({ seconds = 0, checkTime = 0, adviceTime = 0, leaveEnd = 0 }, Circling) end

local function isEnemyPlane(unit)
    return unit.IsAlive and not unit.IsMyself and unit.UnitType == CS.Zarn.UnitType.Plane and not Context.IsFriendCamp(Context.PlayerCamp, unit.Camp)
end

local function nearestEnemy()
    local here, nearest, metres = Context.Player.Transform.Position, nil, Metres
    for _, unit in pairs(Context.GetAllUnits()) do
        local distance = isEnemyPlane(unit) and Vector3.Distance(unit.Transform.Position, here) or metres
        if distance < metres then nearest, metres = unit, distance end
    end
    return nearest
end

-- A short lock in passing takes back only some of the seconds that were counted.
function Circling:Count(enemy, hasLock)
    local nose = Context.Player.Transform.Forward
    local isTurning = self.nose and Mathx.Angle(self.nose, nose) > LeastTurn
    self.nose = nose
    if hasLock or not enemy then
        self.seconds = math.max(0, self.seconds - 2)
    elseif isTurning then
        self.seconds = self.seconds + 1
    end
end

function Circling:BreakOff(enemy)
    self.seconds, self.leaver, self.leaveEnd = 0, enemy, Time.Now + MostSecondsAway
    if Time.Now < self.adviceTime or Context.PlayerUnitManager.Action.InSpeedDown then return end -- he brakes already
    self.adviceTime = Time.Now + SecondsToNextAdvice
    Guide.ask('TaskStopCircling', { Brake }, AdviceSeconds)
end

-- Only for whom this game flies, and not for a legacy brain.
local function flyAway(unit)
    local brain = unit.IsAlive and unit:GetAIPlaneEntity()
    if brain then brain.MajorStateMachine:ForceState(FlyAway) end
end

-- To be called in every frame in which the player flies. It looks once a second.
function Circling:Watch()
    if Time.Now < self.checkTime then return end
    self.checkTime = Time.Now + 1
    local enemy, hasLock = nearestEnemy(), Context.PlayerUnitManager.Action.LockedTarget ~= nil
    self:Count(enemy, hasLock)
    if self.seconds >= Seconds then self:BreakOff(enemy) end
    if hasLock or Time.Now >= self.leaveEnd then self.leaver = nil end
    if self.leaver then flyAway(self.leaver) end
end

return Circling
