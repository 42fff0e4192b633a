-- What the client asks the scripts about the battlefield.
_BattlefieldMgr = {}

function _BattlefieldMgr:new() return setmetatable({}, { __index = self }) end

function _BattlefieldMgr:Init() end

function _BattlefieldMgr:OnDestroy() end

function _BattlefieldMgr:UpdateBattlefieldInfoByCS()
    if BattleManager.OnBattlefieldInfo then BattleManager:OnBattlefieldInfo(CS.Nexo.BattlefieldMgr.Inst.DicForLua) end
end

-- Whether the interception marks a unit on the screen at that distance: what the battle is about, from anywhere.
function _BattlefieldMgr:IsTargetRectVisible(unit, distance)
    return distance < 6000 or unit.UnitType == CS.Zarn.UnitType.DroneCarrier or unit:IsSpaceElevator()
end

return _BattlefieldMgr
