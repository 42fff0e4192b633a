-- The coats that the player's planes wear.
local Preferences = CS.OrrinEngine.Preferences

local CoatProfile = {}

-- The plane's own where the chosen one is none of its coats, or no longer.
function CoatProfile:GetActiveCoat(planeId)
    local coats, coatId = CfgDataCollection.CoatCfgData, Preferences.GetInt('SelectedCoat_' .. planeId, 0)
    local isKnown = coats:IsSuitCoat(planeId, coatId) and CS.Zarn.CfgDataCollection.GetPlaneMiscCfgData():HasCoat(coatId)
    return isKnown and coatId or coats:GetDefaultCoat(planeId)
end

function CoatProfile:SetActiveCoat(planeId, coatId) Preferences.SetInt('SelectedCoat_' .. planeId, coatId) end

-- Coats that came with their planes are no collection.
function CoatProfile:GetCollectionScore() return 0 end

return CoatProfile
