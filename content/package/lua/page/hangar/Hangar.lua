-- The place behind the main page: a fighter on a turntable that turns slowly, and a camera that orbits it.
local UI, Vector3, Keeper = CS.OrrinEngine, CS.System.Numerics.Vector3, CS.Zarn.PlanePrefabHierarchyKeeper
local IdleSpeed = 3 -- degrees a second
local Arrival = { angle = 160, speed = 70 } -- a fighter swings round to its best side

Hangar = { speed = IdleSpeed, angle = 0, Coats = 3 } -- coats of each fighter

-- The scene has the place; it would take a script too long to load.
function Hangar:Open()
    self.Stand = UI.WorldObject.Find('Hangar/Stand').Transform
    Keeper.CanFlyAnim = true -- now and then the fighter tries its rudders and flaps
end

local function planeTemplate(planeId)
    return CS.Zarn.Loader.PlayerPlanePrefabLoader(CS.Zarn.CfgDataCollection.GetPlaneMiscCfgData():GetPlanePrefabName(planeId))
end

-- Gives a function that reads one more of the hall's and a fighter's files each time, and false after the last.
function Hangar:ReadAhead(planeId)
    return coroutine.wrap(function()
        coroutine.yield(CS.Zarn.Loader.MapPrefabLoader('Hangar'))
        coroutine.yield(planeTemplate(planeId))
        for i = 0, self.Coats - 1 do coroutine.yield(self:Paint(planeId * 100 + i)) end
        return false
    end)
end

function Hangar:Show(planeId, coatId)
    local planes = CS.Zarn.CfgDataCollection.GetPlaneMiscCfgData()
    if self.planeId ~= planeId or not (self.plane and self.plane:Exists()) then
        if self.plane and self.plane:Exists() then UI.Engine.DestroyNow(self.plane) end
        self.planeId, self.angle, self.speed = planeId, Arrival.angle, Arrival.speed
        self.plane = UI.Engine.Instantiate(planeTemplate(planeId), self.Stand)
        local scale = planes:GetHangarPlaneScale(planeId)
        self.plane.Transform.LocalScale = Vector3(scale, scale, scale)
        self.plane.Transform.LocalPosition = Vector3(0, (planes:GetPlaneDisplayPosition(planeId).Y + 2) * scale, 0)
        self.plane:AddComponent(CS.Zarn.ParkedPlane)
        self.plane:GetComponent(Keeper):OpenFlyAnimSimulation()
        self:Focus()
    end
    UI.Coats.Wear(self.plane, self:Paint(coatId))
end

-- For the first fighter, the camera comes in from the back of the hall.
function Hangar:Focus()
    if not CS.Zarn.CameraCloseUp.Exist then return end
    local closeUp = CS.Zarn.CameraCloseUp.Inst
    closeUp.focusPlane, self.view = self.plane, closeUp.vc
    closeUp:Action()
end

function Hangar:Paint(coatId)
    return CS.Zarn.Loader.PlaneMaterialLoader(CS.Zarn.CfgDataCollection.GetPlaneMiscCfgData():GetPlaneMaterialName(coatId), false)
end

function Hangar:Update(seconds)
    if self.view and self.view:Exists() and self.view.IsDraging then self.speed = 0 end
    self.angle = self.angle + self.speed * seconds
    self.speed = self.speed + (IdleSpeed - self.speed) * math.min(1, seconds * 2.5)
    self.Stand.LocalEuler = Vector3(0, self.angle % 360, 0)
end

return Hangar
