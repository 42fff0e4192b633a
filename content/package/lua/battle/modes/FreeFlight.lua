-- Flying for its own sake.
local Vector3 = CS.System.Numerics.Vector3

local FreeFlight = {}

function FreeFlight.start() return { position = Vector3(-6600, 260, -2200), heading = 62 } end

return FreeFlight
