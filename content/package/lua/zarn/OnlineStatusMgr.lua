-- Where other players are: 0 offline, 1 online, 2 in a group, 3 in a battle.
local json = require 'rapidjson'

OnlineStatusMgr = {}

local states = {}

function OnlineStatusMgr:StateOf(playerId) return states[playerId] or 0 end

-- The client has heard where a player is.
function OnlineStatusMgr:UpdateState(playerId, state)
    if self:StateOf(playerId) == state then return end
    states[playerId] = state
    LuaMessenger:Broadcast(MessengerName.MSG_OnlineStatusChange)
end

-- The client has just logged in: asks it to follow the player's friends.
function OnlineStatusMgr:QueryNotify()
    states = {}
    local friends = ProfileMgr.FriendSysProfile.FriendIds
    if #friends > 0 then CS.Zarn.OnlineStateMgr.Inst:FollowOnlineState(friends, false) end
end

return OnlineStatusMgr
