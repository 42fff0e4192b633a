-- Opens battles.
local Mode = CS.Zarn.QX4.GameMode

local Flight = {
    mode = Mode.SURVIVAL,
    place = nil, -- where a free flight begins
}

function Flight.begin(mode, place)
    Flight.mode, Flight.place = mode, place
    if BattleManager then BattleManager:Abandon() end
    if CS.Zarn.GroupMgr.Exist then CS.Zarn.GroupMgr.Inst:LeftGroup(false) end -- his group would call him away from this flight
    if CS.Zarn.QX4.GameModeHelper.IsOnlineMode(mode) then return require('battle.room.Match').enter(mode) end
    local entry = require('battle.Modes').find(mode, place) or {}
    CS.Nexo.NexoHelper.OfflineMode(mode, entry.terrain or CS.Zarn.TerrainName.HD, { [CS.Zarn.QX4.CloudMsgKey.MissionId] = entry.missionId })
end

-- Whoever has company in his group may not know that this flight takes him out of it.
local function askToLeaveGroup(leave)
    local group = CS.Zarn.GroupMgr.Exist and CS.Zarn.GroupMgr.Inst.CurrentGroup
    if not group or group.PlayerCount < 2 then return leave() end
    require('page.ConfirmPage'):Warn('LeaveGroup', 'LeaveGroupWarning', 'LeaveGroup', leave)
end

-- The same from a page: the loading page covers it at once, while the room has still to answer.
function Flight.depart(mode, place)
    if luaPageMgr:IsPageActive('CurtainPage') then return end -- one is on its way
    local function depart()
        luaPageMgr:ShowBlockPage('CurtainPage')
        BGMController:FadeOut()
        Flight.begin(mode, place)
    end
    askToLeaveGroup(function()
        if BattleManager then BattleManager:AskToLeave(depart) else depart() end
    end)
end

function Flight.again() Flight.depart(Flight.mode, Flight.place) end

return Flight
