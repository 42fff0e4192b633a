-- The buildings of the terrains that are battle units in a base defence, by the id of their facility in the scene.
local Zarn, Vector3 = CS.Zarn, CS.System.Numerics.Vector3

local Units = { Building_Tower = 1, Building_Radar = 2, Building_Chimney = 3 }
local Coords = {}

-- Red has the facilities 1 to 6, Blue 7 to 12: two of each type. Other terrains have no bases.
function Units:GetBuildingType(terrain, id)
    if terrain ~= Zarn.TerrainName.HD or id < 1 or id > 12 then return 0 end
    return (id - 1) % 3 + 1
end

-- Of the scene that is loaded.
local function placeOf(id)
    local facility = Zarn.FacilityRefMgr.Exist and Zarn.FacilityRefMgr.Inst:FindFacility(id)
    return facility and facility.obj.Transform
end

local function coord(id, name)
    local place = placeOf(id)
    return place and place[name] or Vector3()
end

function Coords:GetCoordPos(_, id) return coord(id, 'Position') end

function Coords:GetCoordAngle(_, id) return coord(id, 'Euler') end

BaseGuardBattleUnitCfgData = Units -- its types are read as a global

return { units = Units, coords = Coords }
