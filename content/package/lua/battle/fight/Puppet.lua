-- An enemy plane that a script flies instead of its brain, so that a lesson goes the same way every time.
local Arena, NpcPlane = require 'battle.fight.Arena', require 'battle.NpcPlane'
local UI, Vector3 = CS.OrrinEngine, CS.System.Numerics.Vector3

local Acceleration = 120 -- metres a second, each second
local BankPerTurn = 3    -- degrees of bank for each degree a second of turn
local MaxBank = 70
local MaxPitch = 60      -- steep enough to stay behind a player who climbs
local PitchRate = 30     -- degrees a second

local Puppet = {}
Puppet.__index = Puppet

-- Takes the table of NpcPlane.create.
function Puppet.new(npc)
    local unit = NpcPlane.create(npc)
    unit.Keeper.ForbiddenAttackPlayer = true
    return setmetatable({ unit = unit, action = unit.Action, place = unit.Transform, heading = npc.heading, pitch = 0, bank = 0, speed = 180 }, Puppet)
end

function Puppet:IsAlive() return self.unit:Exists() and self.unit.IsAlive end

function Puppet:DistanceTo(point) return Vector3.Distance(self.place.Position, point) end

-- One frame of flight towards a point, or towards a safe height above it. The turn rate is in degrees a second.
function Puppet:FlyTo(point, speed, turnRate)
    local here, seconds = self.place.Position, UI.Time.Delta
    local x, y, z = point.X - here.X, Arena.heightAbove(here.X, point.Y, here.Z) - here.Y, point.Z - here.Z
    local turn = math.max(-turnRate, math.min(turnRate, 2 * UI.Mathx.DeltaAngle(self.heading, math.deg(math.atan(x, z)))))
    local climb = math.deg(math.atan(y, math.min(1200, math.sqrt(x * x + z * z))))

    self.heading = self.heading + turn * seconds
    self.pitch = UI.Mathx.MoveTowards(self.pitch, -math.max(-MaxPitch, math.min(MaxPitch, climb)), PitchRate * seconds)
    self.bank = UI.Mathx.MoveTowards(self.bank, -math.max(-MaxBank, math.min(MaxBank, turn * BankPerTurn)), 60 * seconds)
    self.speed = UI.Mathx.MoveTowards(self.speed, speed, Acceleration * seconds)

    self.place.Euler = Vector3(self.pitch, self.heading, 0)
    self.place:Translate(Vector3(0, 0, self.speed * seconds))
    self.unit.Keeper.Model.LocalEuler = Vector3(0, 0, self.bank)
    self.unit.Keeper.Control.AiEntity.CurrentSpeed = self.speed -- missiles and the dog-fight mode lead by it
end

return Puppet
