-- Sends enemy planes in waves, each a few seconds after the last plane of the one before is gone.
local Arena, Circling, NpcPlane = require 'battle.fight.Arena', require 'battle.fight.Circling', require 'battle.NpcPlane'
local Time, Context = CS.OrrinEngine.Time, CS.Zarn.BattleContext

local RestSeconds = 4
local Distance = 3600 -- metres ahead of the player: he sees them come before anybody can fire
local Stagger = 450   -- metres more for each further plane, so that their missiles do not arrive at once
local Height = 1100   -- metres at most: fights drift upwards, and each wave brings them back to the landscape
local Spread = 16     -- degrees between two planes

local Waves = {}
Waves.__index = Waves

-- A wave is a list of AI ids and may have hpScale and damageScale. onWave(waves) is called when all of one have appeared, onCleared(waves) when
-- its last plane is gone. To be made while the battle loads.
function Waves.new(list, onWave, onCleared)
    for _, wave in ipairs(list) do
        for _, aiId in ipairs(wave) do NpcPlane.prepare(aiId) end
    end
    return setmetatable({
        list = list, onWave = onWave, onCleared = onCleared, number = 0, coming = 0, cleared = 0, left = 0, planes = {}, nextTime = 0,
        circling = Circling.new(),
    }, Waves)
end

function Waves:Current() return self.list[self.number] end

function Waves:IsOver() return self.cleared == #self.list end

-- Only one plane a frame, because building one takes milliseconds.
function Waves:SendNext()
    local wave = self:Current()
    local i = #wave + 1 - self.coming
    self.coming = self.coming - 1
    local npc = Arena.ahead((i - (#wave + 1) / 2) * Spread, Distance + (i - 1) * Stagger, Height)
    npc.aiId, npc.hpScale, npc.damageScale = wave[i], wave.hpScale, wave.damageScale
    local unit = NpcPlane.create(npc)
    local brain = unit:GetAIPlaneEntity() -- nil for a legacy brain, which finds the player by itself
    if brain then brain:SetAttackTarget(Context.PlayerUnitManager) end -- or it would wander until its first search
    self.planes[unit.HashCode] = unit
    if self.coming == 0 then self.onWave(self) end
end

-- To be called in every frame in which the player flies.
function Waves:Update()
    if self.coming > 0 then return self:SendNext() end
    self.circling:Watch()
    if self.left > 0 or self:IsOver() or Time.Now < self.nextTime then return end
    self.number, self.startTime = self.number + 1, Time.Now
    self.left, self.coming = #self:Current(), #self:Current()
    Context.OnUpdateWave(self.number, #self.list)
end

function Waves:Has(unit) return self.planes[unit.HashCode] ~= nil end

-- One of its planes is gone.
function Waves:Remove(unit)
    self.planes[unit.HashCode], self.left = nil, self.left - 1
    if self.left > 0 then return end
    self.cleared, self.nextTime = self.number, Time.Now + RestSeconds
    self.onCleared(self)
end

return Waves
