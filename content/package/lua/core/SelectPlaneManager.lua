-- Which planes the player takes into a battle.
local Preferences = CS.OrrinEngine.Preferences

SelectPlaneManager = {}

local function all() return CS.Zarn.CfgDataCollection.GetPlaneEtcInfoCfgData():GetPlaneList() end

function SelectPlaneManager:GetSelectedPlane()
    local planeId = Preferences.GetInt('SelectedPlane', 0)
    return ProfileMgr.PlaneProfile:ContainsPlane(planeId) and planeId or all()[0]
end

function SelectPlaneManager:Select(planeId) Preferences.SetInt('SelectedPlane', planeId) end

function SelectPlaneManager:GetPlaneList(mode, mission, roomLevel) return { self:GetSelectedPlane() } end

-- Two wingmen, in other planes than the player's.
function SelectPlaneManager:GetWingPlaneList(mode, roomLevel)
    local wing, own = {}, self:GetSelectedPlane()
    for _, planeId in pairs(all()) do
        if planeId ~= own and #wing < 2 then wing[#wing + 1] = planeId end
    end
    return wing
end

return SelectPlaneManager
