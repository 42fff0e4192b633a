-- Hears what happens to the battle's units.
BattlefieldTaskCache = {}

function BattlefieldTaskCache:OnUnitDestroy(unit)
    if BattleManager then BattleManager:OnUnitLost(unit) end
end

-- The room has sent new hit points, lives or scores.
function BattlefieldTaskCache:UpdateUnitData()
    if BattleManager and BattleManager.OnUnitData then BattleManager:OnUnitData() end
end

return BattlefieldTaskCache
