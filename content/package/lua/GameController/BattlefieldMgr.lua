-- What the client asks the scripts about the battlefield.
local Context, Unlocked = CS.Zarn.BattleContext, CS.Zarn.LockState.Unlocked
local Carrier, Plane = CS.Zarn.UnitType.DroneCarrier, CS.Zarn.UnitType.Plane

_BattlefieldMgr = {}

function _BattlefieldMgr:new() return setmetatable({}, { __index = self }) end

function _BattlefieldMgr:Init() end

function _BattlefieldMgr:OnDestroy() end

function _BattlefieldMgr:UpdateBattlefieldInfoByCS()
    if BattleManager.OnBattlefieldInfo then BattleManager:OnBattlefieldInfo(CS.Nexo.BattlefieldMgr.Inst.DicForLua) end
end

-- Whether the interception marks a unit on the screen at that distance: what the battle is about, from anywhere, and the carrier's parts only from
-- nearby and while they can be shot, or their markers would hide it.
function _BattlefieldMgr:IsTargetRectVisible(unit, distance)
    if unit.UnitType == Carrier or unit:IsSpaceElevator() then return true end
    if not unit.HasParent or unit.UnitType == Plane then return distance < 6000 end
    if unit.IsInvincible or distance >= 2500 then return false end
    if Context.AirInterceptStage < 3 or unit:IsDroneCarrierEngine() then return true end
    return distance < 600 or unit.targetManager:GetLockState() ~= Unlocked -- turrets would hide the engines and the core
end

return _BattlefieldMgr
