-- The place behind the main page: a fighter on a turntable that turns slowly, and a camera that orbits it.
local UI, Vector3, Keeper = CS.OrrinEngine, CS.System.Numerics.Vector3, CS.Zarn.PlanePrefabHierarchyKeeper
local IdleSpeed = 8 -- degrees a second
local Arrival = { angle = 160, speed = 70 } -- a fighter swings round to its best side
local SlowDownRate, StartRate = 2.5, 0.25 -- shares a second; after a drag the player has time to look

Hangar = { Coats = 3 } -- of each fighter

-- The scene has the place; it would take a script too long to load.
function Hangar:Open()
    self.Stand = UI.WorldObject.Find('Hangar/Stand').Transform
    self.turntable = self.Stand:GetComponent(CS.Zarn.RotatePlane)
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
        self.planeId, self.turntable.rotateSpeed, self.Stand.LocalEuler = planeId, Arrival.speed, Vector3(0, Arrival.angle, 0)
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

-- A drag stops the turntable.
function Hangar:Update(seconds)
    local speed = self.view and self.view:Exists() and self.view.IsDraging and 0 or self.turntable.rotateSpeed
    local rate = speed > IdleSpeed and SlowDownRate or StartRate
    self.turntable.rotateSpeed = speed + (IdleSpeed - speed) * math.min(1, seconds * rate)
end

return Hangar
