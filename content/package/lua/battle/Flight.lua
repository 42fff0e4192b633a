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

-- The same from a page: the loading page covers it at once, while the room has still to answer.
function Flight.depart(mode, place)
    luaPageMgr:ShowBlockPage('CurtainPage')
    BGMController:FadeOut()
    Flight.begin(mode, place)
end

function Flight.again() Flight.depart(Flight.mode, Flight.place) end

return Flight
