-- Says "Pull up" while the player's flight path leads into the ground, the sea, a building or a ship.
local Time, Landscape, Context = CS.OrrinEngine.Time, CS.OrrinEngine.Landscape, CS.Zarn.BattleContext
local Course = CS.Zarn.CollisionCourse

local LookAheadSeconds, SampleSeconds = 5, 0.25
local ReactionSeconds = 1.5
local Pull = 25          -- m/s²; a third of what a plane can do. A path that the player clears by it after that time is low flying, not a danger
local ObstacleSeconds = 3 -- before the plane would hit something solid above the ground
local HoldSeconds = 0.4  -- keeps the warning from flickering over rough ground
local VoiceSeconds = 1.8 -- between calls
local TakeOffHeight = 30 -- metres up to which a plane that leaves the runway is near the ground by its nature
local MaxSpeed = 1000    -- m/s; a faster step is a new plane, not flight

local GroundWarning = {}

function GroundWarning.new() return setmetatable({ endTime = 0, voiceTime = 0 }, { __index = GroundWarning }) end

local function leadsIntoGround(x, y, z, vx, vy, vz)
    local land = Landscape.Current
    for t = SampleSeconds, LookAheadSeconds, SampleSeconds do
        local surface = land and land:SurfaceAt(x + vx * t, z + vz * t) or 0
        local pullSeconds = math.max(0, t - ReactionSeconds)
        if y + vy * t + Pull * pullSeconds * pullSeconds / 2 < surface then return true end
    end
    return false
end

-- Until it has climbed away from the runway.
local function isTakingOff(x, y, z)
    local land = Landscape.Current
    return y < (land and land:SurfaceAt(x, z) or 0) + TakeOffHeight
end

local function isFlying() return CS.Zarn.Radar.NeedDisplayArrows() and not CS.Zarn.TimeEx.IsPaused end

-- Call once a frame. Returns whether the warning shows.
function GroundWarning:Update()
    if not isFlying() then
        self.x, self.endTime = nil, 0
        return false
    end

    local x, y, z = Context.GetPlayerPosition()
    self.isOnRunway = not CS.Zarn.FightOperateController.Inst.PlaneInAir or self.isOnRunway and isTakingOff(x, y, z)
    if self.isOnRunway then
        self.x, self.endTime = nil, 0
        return false
    end

    local now, delta = Time.Now, Time.SmoothDelta
    local vx, vy, vz = (x - (self.x or x)) / delta, (y - (self.y or y)) / delta, (z - (self.z or z)) / delta
    local isFlight = self.x and vx * vx + vy * vy + vz * vz < MaxSpeed * MaxSpeed
    if isFlight and (leadsIntoGround(x, y, z, vx, vy, vz) or Course.LeadsIntoObstacle(x, y, z, vx, vy, vz, ObstacleSeconds)) then self.endTime = now + HoldSeconds end
    self.x, self.y, self.z = x, y, z
    if now >= self.endTime then return false end

    if now >= self.voiceTime then
        self.voiceTime = now + VoiceSeconds
        CS.Zarn.AudioUtils.PlayVoiceClip('PullUp', CS.Zarn.VoiceType.Common)
    end
    return true
end

return GroundWarning
