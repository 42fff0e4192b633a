-- Flying for its own sake.
local Guide = require 'battle.Guide'
local Vector3 = CS.System.Numerics.Vector3

local GoalSeconds = 14 -- the plane's entry included

local FreeFlight = {}

-- Each leaves more than twenty seconds to who does not steer yet.
local starts = {
    Coast = { position = Vector3(-6600, 260, -2200), heading = 62 },
    Sea = { position = Vector3(-3600, 160, -7600), heading = 25 },
    Mountains = { position = Vector3(0, 900, 5000), heading = 170 },
    Town = { position = Vector3(-2700, 230, -3300), heading = 72 },
}

function FreeFlight.start(place) return starts[place] or starts.Coast end

function FreeFlight.begin() Guide.ask('TaskFreeFlight', nil, GoalSeconds) end

return FreeFlight
