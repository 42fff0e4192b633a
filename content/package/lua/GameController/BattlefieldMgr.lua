-- What the client asks the scripts about the battlefield.
_BattlefieldMgr = {}

function _BattlefieldMgr:new() return setmetatable({}, { __index = self }) end

function _BattlefieldMgr:Init() end

function _BattlefieldMgr:OnDestroy() end

function _BattlefieldMgr:UpdateBattlefieldInfoByCS()
    if BattleManager.OnBattlefieldInfo then BattleManager:OnBattlefieldInfo(CS.Nexo.BattlefieldMgr.Inst.DicForLua) end
end

-- Whether a unit is marked on the screen at that distance.
function _BattlefieldMgr:IsTargetRectVisible(_, distance) return distance < 6000 end

return _BattlefieldMgr
