-- Names in the player's language.
LocalizeUtils = {}

local CategoryColors = { B = '#9FC4DC', A = '#5CD68C', S = '#38D6FF', X = '#FFC040' }

function LocalizeUtils:GetPlaneName(planeId) return LanguageManager:GetValue('PlaneName_' .. planeId) end

function LocalizeUtils:GetIAPName(product) return LanguageManager:GetValue('IAPName_' .. product) end

function LocalizeUtils:GetPlaneCatTextColor(category)
    for name, color in pairs(CategoryColors) do
        if CS.Zarn.PlaneCategory[name] == category then return color end
    end
    return '#FFFFFF'
end

-- What to tell the player about a request's result: our own text for the code, else the server's.
function LocalizeUtils:GetRequestResult(code, message)
    local key = 'RequestResult_' .. code
    local text = LanguageManager:GetValue(key)
    if text ~= key then return text end
    return message and message ~= '' and message or LanguageManager:GetValue('ConnectFailed')
end

return LocalizeUtils
