-- Rings in the air, to be flown through one after the other.
local Engine, Mathx, Vector3 = CS.OrrinEngine.Engine, CS.OrrinEngine.Mathx, CS.System.Numerics.Vector3

local Waiting = 0.55 -- size of a ring whose turn has not come
local Next = 2 -- look of the one whose turn it is

local Route = {}

local function add(template, position, heading)
    local object = Engine.Instantiate(CS.Zarn.Loader.MapPrefabLoader(template), position, Mathx.Euler(0, heading, 0))
    return object:GetComponent(CS.Zarn.FlyRoadPoint)
end

-- Places are { x, z, metres above ground or sea }. Each ring looks from the one before it to the one behind it.
function Route.build(places, isLastARing)
    local land = CS.OrrinEngine.Landscape.Current
    local rings = {}
    for i, place in ipairs(places) do
        local from, to = places[i - 1] or place, places[i + 1] or place
        local heading = math.deg(math.atan(to[1] - from[1], to[2] - from[2]))
        local ring = add('Ring', Vector3(place[1], land:SurfaceAt(place[1], place[2]) + place[3], place[2]), heading)
        ring.Transform.LocalScale = Vector3(Waiting, Waiting, Waiting)
        ring:Init(i - 1, 1, true, isLastARing and i == #places)
        rings[i] = ring
    end
    return rings
end

-- Shows which ring is next.
function Route.await(ring)
    ring:WaitEnter()
    ring:SetRenderMaterial(Next)
    ring.Transform.LocalScale = Vector3.One
end

-- The air over the runway.
function Route.runway(index, airfield)
    local runway = add('Runway', airfield:ToWorld(0, 0), airfield.Heading)
    runway:Init(index, 1, false, true)
    return runway
end

return Route
