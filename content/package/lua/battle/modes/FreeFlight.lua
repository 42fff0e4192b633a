-- Flying for its own sake.
local Guide = require 'battle.Guide'
local Vector3 = CS.System.Numerics.Vector3

local GoalSeconds = 14 -- the plane's entry included

local FreeFlight = {}

local hasBegun = false -- the greeting is for the first plane only

-- From each start, the straight line to the edge of the map is clear of the ground.
local starts = {
    Coast = { position = Vector3(-7400, 300, -1000), heading = 97 },
    Sea = { position = Vector3(-8700, 170, -4800), heading = 87 },
    Mountains = { position = Vector3(900, 1120, 6200), heading = 180 },
    Town = { position = Vector3(-3300, 290, -3400), heading = 75 },
    City = { position = Vector3(-2600, 720, -4900), heading = 62 },
}

function FreeFlight.start(place) return starts[place] or starts.Coast end

function FreeFlight.begin()
    if hasBegun then Guide.task = nil else Guide.ask('TaskFreeFlight', nil, GoalSeconds) end
    hasBegun = true
end

function FreeFlight.leave() hasBegun = false end

return FreeFlight
