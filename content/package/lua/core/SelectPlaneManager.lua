-- Which planes the player takes into a battle.
local Preferences = CS.OrrinEngine.Preferences

local PlanesInTurn = 3

SelectPlaneManager = {}

local function all() return CS.Zarn.CfgDataCollection.GetPlaneEtcInfoCfgData():GetPlaneList() end

function SelectPlaneManager:GetSelectedPlane()
    local planeId = Preferences.GetInt('SelectedPlane', 0)
    return ProfileMgr.PlaneProfile:ContainsPlane(planeId) and planeId or all()[0]
end

function SelectPlaneManager:Select(planeId) Preferences.SetInt('SelectedPlane', planeId) end

-- A room battle with several lives is flown in three planes in turn: the chosen one, then those after it in the hangar.
function SelectPlaneManager:GetPlaneList(mode, mission, roomLevel)
    local Helper, ids, own = CS.Zarn.QX4.GameModeHelper, all(), self:GetSelectedPlane()
    local planes = { own }
    if not (Helper.IsOnlineMode(mode) and Helper.IsMultiLife(mode)) then return planes end
    for step = 1, ids.Count - 1 do
        local planeId = ids[(ids:IndexOf(own) + step) % ids.Count]
        if #planes < PlanesInTurn and ProfileMgr.PlaneProfile:ContainsPlane(planeId) then planes[#planes + 1] = planeId end
    end
    return planes
end

-- Two wingmen, in other planes than the player's.
function SelectPlaneManager:GetWingPlaneList(mode, roomLevel)
    local wing, own = {}, self:GetSelectedPlane()
    for _, planeId in pairs(all()) do
        if planeId ~= own and #wing < 2 then wing[#wing + 1] = planeId end
    end
    return wing
end

-- For an air raid on a city, or against one.
function SelectPlaneManager:GetGWARSelectPlanes(cityId, isAttacker) return { self:GetSelectedPlane() } end

return SelectPlaneManager
