-- A course of rings against the clock. Every manoeuvre on the way takes seconds off.
local Route = require 'battle.Route'
local Time, Vector3 = CS.OrrinEngine.Time, CS.System.Numerics.Vector3

local SecondsForManoeuvre = 2

-- Over the airfield, along the bay, past the town and back over the sea.
local places = {
    { -5400, -1560, 150 }, { -4050, -1010, 90 }, { -2900, -900, 120 }, { -1900, -1500, 110 }, { -1100, -2200, 130 },
    { -420, -3100, 140 }, { -900, -4200, 80 }, { -2200, -4500, 60 }, { -3500, -4000, 90 }, { -4700, -3300, 150 },
}

local RingCourse = { goal = 'RingCourseGoal' }

-- Who has lost his plane goes on from the last ring that he passed.
function RingCourse.start()
    local ring = FlyTrainingRoadMgr and FlyTrainingRoadMgr.rings[FlyTrainingRoadMgr.next]
    if ring then return { position = ring.Transform.Position, heading = ring.Transform.Euler.Y } end
    return { position = Vector3(-6600, 260, -2200), heading = 62 }
end

function RingCourse.begin()
    if FlyTrainingRoadMgr then return end
    FlyTrainingRoadMgr = { rings = Route.build(places, true), next = 0, manoeuvres = 0, startTime = Time.Now }

    function FlyTrainingRoadMgr:OnEnterPoint(_) end

    function FlyTrainingRoadMgr:OnExitPoint(index, direction)
        if index == self.next and direction == 1 then self:WaitForNext(index + 1) end
    end

    function FlyTrainingRoadMgr:WaitForNext(index)
        self.next = index
        if self.rings[index + 1] then Route.await(self.rings[index + 1]) else self:Finish() end
    end

    function FlyTrainingRoadMgr:Finish()
        local seconds = Time.Now - self.startTime - self.manoeuvres * SecondsForManoeuvre
        BattleManager:ShowResult(LanguageManager:GetValue('RingCourseResult', string.format('%.1f', seconds), self.manoeuvres))
    end

    CS.Zarn.FightTimeMgr.Inst:Timing(-1)
    FlyTrainingRoadMgr:WaitForNext(0)
end

function RingCourse.update(plane)
    local course = FlyTrainingRoadMgr
    local isFlyingOne = plane.PlayerPlaneAction.IsAerobatic
    if isFlyingOne and not course.wasFlyingOne then course.manoeuvres = course.manoeuvres + 1 end
    course.wasFlyingOne = isFlyingOne
end

function RingCourse.leave() FlyTrainingRoadMgr = nil end

return RingCourse
