-- Opens a solo battle.
local Flight = {}

function Flight.begin(mode)
    CS.Nexo.NexoHelper.OfflineMode(mode, CS.Zarn.TerrainName.HD)
end

return Flight
