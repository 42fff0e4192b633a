-- Opens solo battles.
local Mode = CS.Zarn.QX4.GameMode

local Flight = {
    mode = Mode.SURVIVAL,
    place = nil, -- where a free flight begins
}

function Flight.begin(mode, place)
    Flight.mode, Flight.place = mode, place
    CS.Nexo.NexoHelper.OfflineMode(mode, CS.Zarn.TerrainName.HD)
end

function Flight.again() Flight.begin(Flight.mode, Flight.place) end

return Flight
