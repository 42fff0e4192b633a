-- The coats that the player's planes wear.
local Preferences = CS.OrrinEngine.Preferences

local CoatProfile = {}

function CoatProfile:GetActiveCoat(planeId)
    return Preferences.GetInt('SelectedCoat_' .. planeId, CfgDataCollection.CoatCfgData:GetDefaultCoat(planeId))
end

function CoatProfile:SetActiveCoat(planeId, coatId) Preferences.SetInt('SelectedCoat_' .. planeId, coatId) end

-- Coats that came with their planes are no collection.
function CoatProfile:GetCollectionScore() return 0 end

return CoatProfile
