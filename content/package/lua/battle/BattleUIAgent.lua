-- What the client wants to see on the battle's page.
BattleUIAgent = {}

function BattleUIAgent:ShowFullScreenDamageEffect()
    local page = luaPageMgr:GetPage('HUDPage')
    if page then page:ShowDamage() end
end

return BattleUIAgent
