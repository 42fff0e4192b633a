-- Texts in the player's language.
LanguageManager = {}

function LanguageManager:GetValue(key, ...)
    if select('#', ...) == 0 then return CS.LanguageManager.GetValue(key) end
    return CS.LanguageManager.GetValueByLua(key, { ... })
end

return LanguageManager
