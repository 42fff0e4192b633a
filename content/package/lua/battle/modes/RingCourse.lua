-- A course of rings against the clock, which starts at the first. Some are reached by a manoeuvre, and that takes seconds off.
local Guide, Records, Route = require 'battle.Guide', require 'battle.Records', require 'battle.Route'
local Time, Vector3, Context = CS.OrrinEngine.Time, CS.System.Numerics.Vector3, CS.Zarn.BattleContext
local Action, Aerobatic = CS.Zarn.PilotAction, CS.Zarn.AerobaticType

local BonusSeconds = 3   -- for a manoeuvre that was asked for
local PenaltySeconds = 5 -- for a ring that was missed
local Marks = { 1, 0.8 } -- for the second and third star: shares of the time that the bare way takes at the plane's own speed

-- What the guide says; a manoeuvre also has its name and the kinds that count as it.
local roll = { text = 'TaskRoll', name = 'Roll', actions = { Action.RollLeft, Action.RollRight }, [Aerobatic.RollLeft] = true, [Aerobatic.RollRight] = true }
local climb = { text = 'TaskClimb', name = 'ClimbOut', actions = { Action.ClimbOut }, [Aerobatic.Climbout] = true }
local turnBack = { text = 'TaskTurnBack', name = 'TurnBack', actions = { Action.TurnBack }, [Aerobatic.FlipFlop] = true }
-- These two describe where the ring is, so they show only while that is true.
function climb.isTrue(_, above) return above > 150 end
function turnBack.isTrue(ahead) return ahead < 0 end
local first = { text = 'TaskFirstRing' }
local hurry = { text = 'TaskNextRing', actions = { Action.SpeedUp } } -- only where it leaves the energy for the next manoeuvre
local Manoeuvres = 3

-- Low over the airfield, along the bay, up above the town, and back down to the sea.
local places = {
    { -6750, -2170, 150 },
    { -5300, -1550, 130, advice = first },
    { -4250, -1095, 75, advice = hurry },
    { -2900, -900, 120, manoeuvre = roll },
    { -1900, -1450, 110, advice = hurry },
    { -1050, -2200, 130 },
    { -330, -2850, 640, manoeuvre = climb },
    { 400, -3550, 600 },
    { -600, -3100, 620, manoeuvre = turnBack },
    { -1750, -2950, 230, advice = hurry },
    { -2900, -3200, 60, advice = hurry },
}

local RingCourse = { name = 'RingCourse' }

-- Its figure is tenths of a second.
function RingCourse.isBetter(a, b) return a < b end

function RingCourse.format(tenths)
    local seconds = string.format('%.1f', tenths / 10):gsub('%.', LanguageManager:GetValue('DecimalMark'))
    return LanguageManager:GetValue('Seconds', seconds)
end

local course -- the go that runs, which the client knows as FlyTrainingRoadMgr

local function signed(seconds) return LanguageManager:GetValue('Seconds', (seconds < 0 and '-' or '+') .. math.abs(seconds)) end

local function flownSeconds() return course.startTime and Time.Now - course.startTime or 0 end

local function scoredSeconds() return math.max(0, flownSeconds() + course.route.missed * PenaltySeconds - course.flown * BonusSeconds) end

-- The manoeuvre that leads to the next ring, until it is flown.
local function wanted()
    local gate = course.route:Next()
    return gate and not gate.isFlown and gate.place.manoeuvre
end

local function currentTask()
    local task = wanted() or course.route:Next().place.advice
    if task and task.isTrue and not task.isTrue(course.route:NextFrom(course.plane)) then return nil end
    return task
end

local function ask()
    local task = currentTask()
    course.task = task
    if task then Guide.ask(task.text, task.actions, nil, signed(-BonusSeconds)) else Guide.task = nil end
end

local function finish()
    local route, plain = course.route, course.route:Length() / course.planeSpeed
    local result = Records.judge(RingCourse, math.floor(scoredSeconds() * 10 + 0.5), { math.floor(plain * Marks[1]) * 10, math.floor(plain * Marks[2]) * 10 })
    result.rows = {
        { 'FlightTime', '', RingCourse.format(flownSeconds() * 10) },
        { 'Rings', route:Passed() .. ' / ' .. route.count, signed(route.missed * PenaltySeconds) },
        { 'Manoeuvres', course.flown .. ' / ' .. Manoeuvres, signed(-course.flown * BonusSeconds) },
    }
    BattleManager:Finish(result)
    course.autoPilot:StartAutoPiloting() -- the last ring is low, and nobody watches the sea any more
end

local function onRing(route, isPassed)
    course.startTime = course.startTime or Time.Now
    Guide.board.done = route:Passed()
    if not isPassed then Guide.blame(LanguageManager:GetValue('RingMissed') .. '  ' .. signed(PenaltySeconds)) end
    if route:Next() then ask() else finish() end
end

-- Who has lost his plane goes on from the last ring.
function RingCourse.start()
    local gate = course and course.route.gates[course.route.done]
    if gate then return { position = Vector3(gate.x, gate.y, gate.z), heading = math.deg(math.atan(gate.wayX, gate.wayZ)) } end
    return { position = Vector3(places[1][1], places[1][3], places[1][2]), heading = 66.7 }
end

function RingCourse.begin(plane)
    if not course then
        course = { flown = 0, route = Route.new { places = places, size = 0.6, endsWithRing = true, onRing = onRing } }
        function course:OnEnterPoint(index) self.route:OnEnter(index) end
        function course:OnExitPoint(index, direction) self.route:OnExit(index, direction == 1) end
        FlyTrainingRoadMgr = course
        Guide.board = { title = RingCourse.name, done = 0, count = course.route.count, seconds = 0 }
    end
    course.plane, course.action = plane.Transform, plane.PlayerPlaneAction
    course.autoPilot = plane.FlyController.pilotSystem
    course.planeSpeed = course.action.PlaneProperty.NormalSpeed
    course.route:ForgetPlane()
    ask()
end

function RingCourse.update(isFlying)
    Guide.board.seconds = scoredSeconds()
    if not isFlying then return end

    local manoeuvre = wanted()
    if manoeuvre and manoeuvre[course.action:GetActiveAerobaticType()] then
        course.route:Next().isFlown, course.flown = true, course.flown + 1
        Guide.praise(LanguageManager:GetValue(manoeuvre.name) .. '  ' .. signed(-BonusSeconds))
    end
    if currentTask() ~= course.task then ask() end
    course.route:Watch(Context.GetPlayerPosition())
end

function RingCourse.leave() course, FlyTrainingRoadMgr = nil, nil end

return RingCourse
