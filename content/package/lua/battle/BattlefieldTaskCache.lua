-- Hears what happens to the battle's units.
BattlefieldTaskCache = {}

function BattlefieldTaskCache:OnUnitDestroy(unit)
    if BattleManager and unit.IsCurrentPlayer then BattleManager:OnPlayerLost() end
end

function BattlefieldTaskCache:UpdateUnitData() end

return BattlefieldTaskCache
