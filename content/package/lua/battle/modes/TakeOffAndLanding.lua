-- Take off, fly a round and land where it began. Points are for the rings and for how well the wheels meet the ground.
local Guide, Records, Route = require 'battle.Guide', require 'battle.Records', require 'battle.Route'
local UI, Context, Action = CS.OrrinEngine, CS.Zarn.BattleContext, CS.Zarn.PilotAction

local Runway = 3           -- its index on the route
local AimPoint = -670      -- metres along the runway: its broad white marks
local RunwayEnd = 1150     -- metres from its middle, in both directions
local Approach = { along = -2600, height = 280, speed = 110 } -- where the plane after a failed landing starts
local KmhPerSpeed = 3.6
local RingPoints = 100
local Marks = { 650, 950 } -- points for the second and third star; the last takes lifting the nose before the ground

-- All of the points up to "good", none from "bad" on. More than "most" breaks the plane. Whoever slows down and flies straight at the marker stays below
-- that, also with the keyboard, where late corrections end in a sink rate of 20 to 29 m/s.
local judged = {
    { name = 'SinkRate', unit = 'MetresPerSecond', points = 300, good = 2, bad = 12, most = 30 },
    { name = 'Speed', unit = 'KilometresPerHour', points = 100, good = 350, bad = 700, most = 500 },
    { name = 'OffCentre', unit = 'Metres', points = 150, good = 3, bad = 30, most = 48 }, -- the runway and a strip of grass
    { name = 'OffAimPoint', unit = 'Metres', points = 150, good = 80, bad = 800 },
}

local TakeOffAndLanding = { name = 'TakeOffAndLanding' }

function TakeOffAndLanding.isBetter(a, b) return a > b end

function TakeOffAndLanding.format(points) return LanguageManager:GetValue('Points', points) end

local round -- the go that runs, which the client knows as CareerRController
local Round = {}

local function airfield() return UI.Landscape.Current.Settings.Airfield end

-- From metres along the runway, to its left and above the ground.
local function place(along, left, height)
    local point = airfield():ToWorld(along, left)
    return { point.X, point.Z, height }
end

-- The high chimneys of the base beside the runway stand between the first two rings.
local function clearTheWay()
    if not CS.Zarn.FacilityRefMgr.Exist then return end
    for _, chimney in ipairs { 9, 12 } do CS.Zarn.FacilityRefMgr.Inst:FindFacility(chimney).obj:SetActive(false) end
end

local function addRunway()
    local template, turn = CS.Zarn.Loader.MapPrefabLoader('Runway'), UI.Mathx.Euler(0, airfield().Heading, 0)
    local runway = UI.Engine.Instantiate(template, airfield():ToWorld(AimPoint, 0), turn):GetComponent(CS.Zarn.FlyRoadPoint)
    runway:Init(Runway, 0, false, true)
    return runway
end

local function onRing(route, isPassed)
    round.rings, round.isClimbing = route:Passed(), false
    Guide.board.done = round.rings
    if not isPassed then Guide.blame(LanguageManager:GetValue('RingMissed')) end
    if route:Next() then Guide.ask('TaskRound') else round:Approach('TaskLand') end
end

function Round:OnPlaneSlide() end

function Round:OnTakeOff()
    self.isFlying, self.touchDown = true, nil
    if not self.route:Next() then return Guide.ask('TaskGoRound') end -- touch and go; behind the runway the next approach begins
    self.isClimbing = true
    Guide.ask('TaskPullUp', { Action.NoseUp })
end

function Round:TakeOff()
    self.isFlying, self.isClimbing, self.hasLeft = false, false, false
    Guide.ask('TaskTakeOff', { Action.SpeedUp })
end

-- "Pull the nose up" ends once the nose points at the first ring or above it.
function Round:WatchClimb()
    local ahead, above = self.route:NextFrom(self.plane)
    if above > 0 and self.plane.Forward.Y * ahead < above then return end
    self.isClimbing = false
    Guide.ask('TaskRound')
end

-- Wheels out, and the runway is what the player is led to.
function Round:Approach(task)
    self.isLanding, self.ground.LandingOpen = true, true
    self.runway:WaitEnter()
    Route.mark(self.runway, true)
    Guide.ask(task, { Action.SpeedDown })
end

function Round:OnPlaneEnterPoint(index) self.route:OnEnter(index) end

function Round:OnPlaneExitPoint(index)
    if index ~= Runway then return self.route:OnExit(index, true) end
    self.ground.EnterLandWay = false -- or any meadow would do
    if self.isFlying and not self.route:Next() then self:Approach('TaskGoRound') end
end

-- What a touch-down at this moment is like.
function Round:Touch()
    local spot = airfield():ToRunway(self.x, self.z)
    return { SinkRate = math.max(0, self.sinkRate), Speed = self.speed, OffCentre = math.abs(spot.Y), OffAimPoint = math.abs(spot.X - AimPoint) }
end

-- The first rule by which a touch-down breaks the plane; nil if the plane can take it.
local function tooMuch(touchDown)
    for _, rule in ipairs(judged) do
        if rule.most and touchDown[rule.name] > rule.most then return rule end
    end
end

function Round:OnLandWay()
    if not self.hasLeft then return self:TakeOff() end -- it was only a hop
    local touchDown = self:Touch()
    if tooMuch(touchDown) then return self.plane:GetComponentInChildren(CS.Zarn.FighterOnTrigger):ApplyDamage(nil) end
    self.touchDown = touchDown
    self.isFlying, self.isClimbing = false, false
    self.ground.LandingOpen = true -- also for who comes back early
    self.route:Clear()
    Route.mark(self.runway, false)
    Guide.ask('TaskBrake', { Action.SpeedDown })
end

-- True on the grass and among the buildings beside the runway.
function Round:IsBesideRunway()
    local spot = airfield():ToRunway(self.x, self.z)
    return math.abs(spot.X) < RunwayEnd and math.abs(spot.Y) < airfield().Aside
end

-- Says what broke the plane.
function Round:Blame()
    local touchDown = self:Touch()
    local rule = tooMuch(touchDown)
    if not rule then return end
    local function text(number) return LanguageManager:GetValue(rule.unit, math.ceil(number)) end
    Guide.blame(LanguageManager:GetValue('TooMuch', LanguageManager:GetValue(rule.name), text(touchDown[rule.name]), text(rule.most)))
end

function Round:OnPlaneStop()
    if not self.touchDown or BattleManager.result then return end
    local sum = self.rings * RingPoints
    local rows = { { 'Rings', self.rings .. ' / ' .. self.route.count, '+' .. sum } }
    for _, rule in ipairs(judged) do
        local value = math.floor(self.touchDown[rule.name] + 0.5)
        local points = math.floor(rule.points * UI.Mathx.Clamp01((rule.bad - value) / (rule.bad - rule.good)) + 0.5)
        rows[#rows + 1] = { rule.name, LanguageManager:GetValue(rule.unit, value), '+' .. points }
        sum = sum + points
    end
    local result = Records.judge(TakeOffAndLanding, sum, Marks)
    result.rows = rows
    BattleManager:Finish(result)
end

-- The rings that were flown still count.
function Round:RepeatApproach()
    local start = airfield():ToWorld(Approach.along, 0)
    self.ground:StartInAir(CS.System.Numerics.Vector3(start.X, start.Y + Approach.height, start.Z), Approach.speed)
    self.isFlying, self.isClimbing = true, false
    self:Approach('TaskApproachAgain')
end

function TakeOffAndLanding.start()
    if round and round.isLanding then return { position = airfield():ToWorld(AimPoint, 0), heading = airfield().Heading } end -- begin lifts it
    return { position = airfield():ToWorld(900, 0), heading = airfield().Heading + 180 } -- towards the sea
end

-- A plane that was lost before the approach flies the whole round again.
function TakeOffAndLanding.begin(plane)
    if round then round.route:Clear() else round = setmetatable({ runway = addRunway() }, { __index = Round }) end
    clearTheWay()
    CareerRController = round
    round.plane, round.ground, round.touchDown, round.y = plane.Transform, plane.FlyController.TolCtrl, nil, nil
    round.ground.CanWork = true
    if round.isLanding then return round:RepeatApproach() end

    local places = { place(900, 0, 0), place(-1100, 0, 150), place(-2800, 1300, 200), place(-2550, 60, 190), place(AimPoint, 0, 0) }
    round.route = Route.new { places = places, size = 1, endsWithRing = false, onRing = onRing }
    round.rings = 0
    Route.mark(round.runway, false)
    Guide.board = { title = TakeOffAndLanding.name, done = 0, count = round.route.count }
    round:TakeOff()
end

function TakeOffAndLanding.update(isFlying)
    if not isFlying or round.ground.InControlling then return end
    local x, y, z = Context.GetPlayerPosition()
    round.sinkRate = ((round.y or y) - y) / UI.Time.SmoothDelta
    round.speed = round.ground.FlyCtrl.powerSystem.currentSpeed * KmhPerSpeed
    round.x, round.y, round.z = x, y, z
    round.hasLeft = round.hasLeft or math.abs(airfield():ToRunway(x, z).X) > RunwayEnd -- not just above it
    if round.isClimbing then round:WatchClimb() end
    round.route:Watch(x, y, z)
end

-- Whoever loses a plane on the runway repeats the approach, also if he came back before the last ring. In a dive or at full speed a plane breaks before
-- its wheels touch the ground.
function TakeOffAndLanding.onUnitLost(unit)
    if not unit.IsCurrentPlayer then return end
    local isOnRunway = round.ground.EnterLandWay
    if round.isFlying and (isOnRunway or round.isLanding and round:IsBesideRunway()) then round:Blame() end
    round.isLanding = round.isLanding or round.hasLeft and isOnRunway
end

function TakeOffAndLanding.leave() round, CareerRController = nil, nil end

return TakeOffAndLanding
