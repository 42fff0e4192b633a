-- Hears what happens to the battle's units.
BattlefieldTaskCache = {}

function BattlefieldTaskCache:OnUnitDestroy(unit)
    if BattleManager then BattleManager:OnUnitLost(unit) end
end

function BattlefieldTaskCache:UpdateUnitData() end

return BattlefieldTaskCache
