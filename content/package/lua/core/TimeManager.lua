-- The game server's clock: TimeManager.ServerTimestamp, in seconds since 1970, and SmoothServerTimestamp, the same with fractions. Until the first
-- sync it is this machine's.
local Time = CS.OrrinEngine.Time

local ahead = os.time() - Time.RealSinceStartup

TimeManager = setmetatable({}, {
    __index = function(_, name)
        if name == 'ServerTimestamp' then return math.floor(ahead + Time.RealSinceStartup) end
        if name == 'SmoothServerTimestamp' then return ahead + Time.RealSinceStartup end
    end,
})

-- The client has just heard from the server.
function TimeManager:ResetServerTime(milliseconds) ahead = milliseconds / 1000 - Time.RealSinceStartup end

return TimeManager
