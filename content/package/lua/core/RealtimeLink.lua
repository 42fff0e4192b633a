-- The player's line to the realtime server, and every feature that uses it. It lives from the sign-in to the sign-out, through battles too.
local GroupListeners = { 'chat.GroupChat', 'core.GroupLoadout', 'core.GroupLeader' }
local UI, Zarn = CS.OrrinEngine, CS.Zarn

local RealtimeLink = {}

local object

-- Logs the signed-in player in, and keeps him logged in. Call it once the profile is there. Without the setting "server.realtime" nothing happens.
function RealtimeLink.open()
    RealtimeLink.close()
    object = UI.WorldObject('Online')
    object.Tag = 'DestroyWhenLogout'
    UI.Engine.Keep(object)
    local channel = object:AddComponent(Zarn.Realtime.Realtime)
    if channel.Url == '' then return end

    channel.AutoReconnect = true
    channel.SignatureFactory = Zarn.SignatureFactoryMgr.Inst:GetSignatureFactory()
    object:AddComponent(Zarn.RealtimeMgr)
    for _, feature in ipairs { -- each push goes to them in this order
        Zarn.Realtime.IMMgr, Zarn.DataSyncMgr, Zarn.GroupMgr, Zarn.QX4.GWAirRaidGroupMgr, Zarn.QX4.GWGroupMgr,
        Zarn.OnlineStateMgr, Zarn.RealtimeMsgMgr, Zarn.TerritoryDataMgr, Zarn.MailHandler,
    } do
        object:AddComponent(feature)
    end

    for _, name in ipairs(GroupListeners) do require(name).open() end
    Zarn.DataSyncMgr.ProcessInClient = true
    Zarn.RealtimeMgr.ChatRoomConvId = require('chat.LuaIMMgr').Room
    Zarn.QX4.GWGroupMgr.GroupFilterStr = CS.ProfileProxyCache.UserProfile_HostNameMd5
    Zarn.RealtimeMgr.Inst:Login(tostring(CS.ProfileProxyCache.UserProfile_id))
end

-- Logs the player out.
function RealtimeLink.close()
    if not object then return end
    for _, name in ipairs(GroupListeners) do require(name).close() end
    if Zarn.RealtimeMgr.Exist then
        Zarn.RealtimeMgr.Inst:LogOut()
        Zarn.Realtime.IMMgr.Inst:Logout()
        Zarn.MailHandler.HostNameMd5 = nil
    end
    Zarn.SignatureFactoryMgr.Inst:Logout()
    UI.Engine.DestroyNow(object) -- at once, because the next player's must not meet these
    object = nil
end

return RealtimeLink
