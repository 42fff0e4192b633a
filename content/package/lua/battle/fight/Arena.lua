-- Finds places for planes to appear: inside the AI's flight box and well above the ground.
local UI, Vector3 = CS.OrrinEngine, CS.System.Numerics.Vector3

local Margin = 1200               -- metres to the sides of the box
local Clearance = 400             -- metres above the ground
local Lowest, Highest = 800, 2400 -- AI pilots do not dodge below 600 m

local Arena = {}

function Arena.contains(x, z)
    local box = CS.Zarn.BattleContext.NpcLimit
    return x > box.MinX + Margin and x < box.MaxX - Margin and z > box.MinZ + Margin and z < box.MaxZ - Margin
end

-- Returns y, or the lowest height that is safe above the ground there.
function Arena.heightAbove(x, y, z) return math.max(y, Lowest, UI.Landscape.Current:SurfaceAt(x, z) + Clearance) end

-- The same for a plane that its brain flies, which stays low.
function Arena.height(x, y, z) return Arena.heightAbove(x, math.min(y, Highest), z) end

local function step(x, z, bearing, metres) return x + math.sin(math.rad(bearing)) * metres, z + math.cos(math.rad(bearing)) * metres end

-- A start some metres from a point and heading towards it, as a table with position and heading. It lies at the given bearing (degrees), or
-- at the nearest one that is inside the box.
function Arena.facing(point, bearing, metres)
    local x, z
    for try = 0, 12 do
        bearing = bearing + 30 * try * (-1) ^ try -- to the left and to the right in turn, farther each time
        x, z = step(point.X, point.Z, bearing, metres)
        if Arena.contains(x, z) then break end
    end

    local y = 0
    for ahead = 0, 1500, 250 do -- its first seconds of flight are clear of the ground too
        local wayX, wayZ = step(x, z, bearing, -ahead)
        y = math.max(y, Arena.height(wayX, point.Y, wayZ))
    end
    return { position = Vector3(x, y, z), heading = bearing + 180 }
end

-- A start in front of the player, some degrees to his right. It is at his height, or at the given one if that is lower and the ground allows it.
function Arena.ahead(degrees, metres, height)
    local player = CS.Zarn.BattleContext.Player.Transform
    local here = player.Position
    return Arena.facing(Vector3(here.X, math.min(here.Y, height or Highest), here.Z), player.Euler.Y + degrees, metres)
end

return Arena
