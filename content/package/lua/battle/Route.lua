-- Rings in the air, to be flown through one after the other. One that is flown past is gone too, so that nobody has to circle.
local Engine, Mathx, Vector3 = CS.OrrinEngine.Engine, CS.OrrinEngine.Mathx, CS.System.Numerics.Vector3
local Guide = require 'battle.Guide'

local Shown = 3     -- rings at a time
local NextLook = 2  -- among the ring's materials
local MissedAt = 70 -- metres behind a ring
local MissedBy = 450 -- metres beside it; who is farther off has not tried, and still has to come

local Route = {}

local function positionOf(place)
    return Vector3(place[1], CS.OrrinEngine.Landscape.Current:SurfaceAt(place[1], place[2]) + place[3], place[2])
end

local function wayBetween(from, to) return Vector3.Normalize(Vector3.Subtract(positionOf(to), positionOf(from))) end

-- Half way between where the plane comes from and where it goes on to, unless it goes on by a manoeuvre or turns back.
local function directionOf(before, place, after)
    local way = wayBetween(before, place)
    if not after or after.manoeuvre then return way end
    local onward = wayBetween(place, after)
    return Vector3.Dot(way, onward) > 0 and Vector3.Normalize(Vector3.Add(way, onward)) or way
end

-- A plan has places, each { x, z, metres above ground or sea }: the first is where the plane comes from, all others have a ring,
-- but for the last one where the route does not end with a ring.
-- Rings wait at the plan's size. Its onRing(route, isPassed) hears of each one that is done with.
function Route.new(plan)
    local count = #plan.places - (plan.endsWithRing and 1 or 2)
    local route = setmetatable({ plan = plan, gates = {}, count = count, done = 0, missed = 0 }, { __index = Route })
    for i = 1, route.count do
        local place = plan.places[i + 1]
        local at, way = positionOf(place), directionOf(plan.places[i], place, plan.places[i + 2])
        route.gates[i] = { place = place, x = at.X, y = at.Y, z = at.Z, wayX = way.X, wayY = way.Y, wayZ = way.Z }
    end
    route:AwaitNext()
    return route
end

function Route:Next() return self.gates[self.done + 1] end

function Route:Passed() return self.done - self.missed end

-- Where the next ring lies from a plane: metres ahead of its nose, and metres above it.
function Route:NextFrom(plane)
    local gate, at, nose = self:Next(), plane.Position, plane.Forward
    return (gate.x - at.X) * nose.X + (gate.y - at.Y) * nose.Y + (gate.z - at.Z) * nose.Z, gate.y - at.Y
end

function Route:AddRing(number)
    local gate, size = self.gates[number], self.plan.size
    local turn = Mathx.LookRotation(Vector3(gate.wayX, gate.wayY, gate.wayZ))
    local object = Engine.Instantiate(CS.Zarn.Loader.MapPrefabLoader('Ring'), Vector3(gate.x, gate.y, gate.z), turn)
    object.Transform.LocalScale = Vector3(size, size, size)
    gate.ring = object:GetComponent(CS.Zarn.FlyRoadPoint)
    gate.ring:Init(number - 1, 0, true, self.plan.endsWithRing and number == self.count)
    Route.mark(gate.ring, false)
end

-- Only what comes next has a marker on the screen.
function Route.mark(point, isMarked)
    if point.TargetRect then point.TargetRect.WorldObject:SetActive(isMarked) end
end

function Route:AwaitNext()
    self:ForgetPlane()
    for number = self.done + 1, math.min(self.done + Shown, self.count) do
        if not self.gates[number].ring then self:AddRing(number) end
    end
    local gate = self:Next()
    if not gate then return end
    gate.ring:WaitEnter()
    gate.ring:SetRenderMaterial(NextLook)
    Route.mark(gate.ring, true)
end

function Route:Advance(isPassed)
    local ring = self:Next().ring
    ring:FadeOut()
    Route.mark(ring, false)
    CS.Zarn.FlyRoadRadar.Inst:StopTrack()
    self.done = self.done + 1
    if isPassed then Guide.play('ui_confirm', 0.9 + 0.5 * self.done / self.count) else self.missed = self.missed + 1 end
    self:AwaitNext()
    self.plan.onRing(self, isPassed)
end

-- What the client reports of a ring, whose index counts from 0.
function Route:OnEnter(index)
    if index == self.done then self.isInside = true end
end

function Route:OnExit(index, isValid)
    if index ~= self.done or not self:Next() then return end
    self.isInside = false
    if isValid then self:Advance(true) end
end

-- For a new plane or a new ring: they have not met yet.
function Route:ForgetPlane() self.isBefore, self.isInside = false, false end

-- Each frame, with the plane's position.
function Route:Watch(x, y, z)
    local gate = self:Next()
    if not gate or self.isInside then return end
    x, y, z = x - gate.x, y - gate.y, z - gate.z
    local behind = x * gate.wayX + y * gate.wayY + z * gate.wayZ
    if behind < 0 then
        self.isBefore = true
    elseif self.isBefore and behind > MissedAt then
        self.isBefore = false
        if x * x + y * y + z * z - behind * behind < MissedBy * MissedBy then self:Advance(false) end
    end
end

-- Takes away the rings that are left.
function Route:Clear()
    for number = self.done + 1, self.count do
        if self.gates[number].ring then Engine.Destroy(self.gates[number].ring.WorldObject) end
    end
    self.done = self.count
    CS.Zarn.FlyRoadRadar.Inst:StopTrack()
end

-- Metres from the first ring to the last.
function Route:Length()
    local length = 0
    for i = 2, self.count do
        local from, to = self.gates[i - 1], self.gates[i]
        length = length + math.sqrt((to.x - from.x) ^ 2 + (to.y - from.y) ^ 2 + (to.z - from.z) ^ 2)
    end
    return length
end

return Route
