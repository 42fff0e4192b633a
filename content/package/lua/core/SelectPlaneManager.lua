-- Which planes the player takes into a battle.
local Preferences = CS.OrrinEngine.Preferences

local PlanesInTurn = 3

SelectPlaneManager = { Changed = 'SelectedPlaneChanged' } -- the event after each new choice

local function all() return CS.Zarn.CfgDataCollection.GetPlaneEtcInfoCfgData():GetPlaneList() end

function SelectPlaneManager:GetSelectedPlane()
    local planeId = Preferences.GetInt('SelectedPlane', 0)
    return ProfileMgr.PlaneProfile:ContainsPlane(planeId) and planeId or all()[0]
end

-- The planes that were chosen before, the latest first.
local function earlier()
    local ids = {}
    for id in Preferences.GetString('EarlierPlanes', ''):gmatch('%d+') do ids[#ids + 1] = math.tointeger(id) end
    return ids
end

function SelectPlaneManager:Select(planeId)
    local own = self:GetSelectedPlane()
    if planeId == own then return end
    local ids = { own }
    for _, id in ipairs(earlier()) do
        if id ~= planeId and id ~= own and #ids < PlanesInTurn then ids[#ids + 1] = id end
    end
    Preferences.SetString('EarlierPlanes', table.concat(ids, ' '))
    Preferences.SetInt('SelectedPlane', planeId)
    LuaMessenger:Broadcast(self.Changed)
end

-- A room battle with several lives is flown in three planes in turn: the chosen one, those chosen before it, then the first ones in the hangar. So
-- choosing another of the three changes only their order.
function SelectPlaneManager:GetPlaneList(mode, mission, roomLevel)
    local Helper, own = CS.Zarn.QX4.GameModeHelper, self:GetSelectedPlane()
    local planes = { own }
    if not (Helper.IsOnlineMode(mode) and Helper.IsMultiLife(mode)) then return planes end
    local isAboard, candidates = { [own] = true }, earlier()
    for _, planeId in pairs(all()) do candidates[#candidates + 1] = planeId end
    for _, planeId in ipairs(candidates) do
        if #planes < PlanesInTurn and not isAboard[planeId] and ProfileMgr.PlaneProfile:ContainsPlane(planeId) then
            planes[#planes + 1], isAboard[planeId] = planeId, true
        end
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
