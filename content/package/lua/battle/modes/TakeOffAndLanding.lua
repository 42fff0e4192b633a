-- Take off, fly a round and land where it began.
local Route = require 'battle.Route'

local Runway = 3 -- its number on the route

local TakeOffAndLanding = { goal = 'TakeOffGoal' }

local function airfield() return CS.OrrinEngine.Landscape.Current.Settings.Airfield end

function TakeOffAndLanding.start()
    local field = airfield()
    return { position = field:ToWorld(900, 0), heading = field.Heading + 180 } -- towards the sea
end

-- Metres along the runway and to its left, and above the ground.
local function place(along, left, height)
    local point = airfield():ToWorld(along, left)
    return { point.X, point.Z, height }
end

function TakeOffAndLanding.begin(plane)
    plane.FlyController.TolCtrl.CanWork = true
    if CareerRController then return end -- another plane on the same course

    CareerRController = { next = 0, rings = Route.build { place(-1700, 0, 120), place(-3600, 900, 260), place(-2200, 0, 70) } }
    Route.runway(Runway, airfield())

    function CareerRController:OnTakeOff() self:WaitForNext(0) end

    function CareerRController:WaitForNext(index)
        self.next = index
        if self.rings[index + 1] then Route.await(self.rings[index + 1]) end
    end

    function CareerRController:OnPlaneEnterPoint(_) end

    function CareerRController:OnPlaneExitPoint(index)
        if index == self.next and index < Runway then self:WaitForNext(index + 1) end
    end

    function CareerRController:OnPlaneSlide() end

    function CareerRController:OnLandWay() self.hasLanded = true end

    function CareerRController:OnPlaneStop()
        if not self.hasLanded then return end
        self.hasLanded = false
        BattleManager:ShowResult(LanguageManager:GetValue(self.next == Runway and 'LandingResult' or 'LandingResultShort'))
    end
end

function TakeOffAndLanding.leave() CareerRController = nil end

return TakeOffAndLanding
