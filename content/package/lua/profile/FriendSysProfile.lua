-- The player's friends. The game server sends them with the profile.
local json = require 'rapidjson'

local FriendSysProfile = {
    Friends = {},         -- each with id, Alias and ConvId, the conversation with him
    FriendIds = {},
    ConvIdsJson = '[]',
}

-- Takes over what a reply says.
function FriendSysProfile:Take(reply)
    local known, ids, conversations, added = {}, {}, json.array {}, {}
    for _, id in ipairs(self.FriendIds) do known[id] = true end
    for i, friend in ipairs(reply.Friends) do
        ids[i], conversations[i] = friend.id, friend.ConvId
        if not known[friend.id] then added[#added + 1] = friend.id end
    end
    self.Friends, self.FriendIds, self.ConvIdsJson = reply.Friends, ids, json.encode(conversations)
    if #added > 0 and CS.Zarn.OnlineStateMgr.Exist then CS.Zarn.OnlineStateMgr.Inst:FollowOnlineState(added, true) end
end

function FriendSysProfile:IsFriend(playerId)
    for _, id in ipairs(self.FriendIds) do
        if id == playerId then return true end
    end
    return false
end

-- Both players are friends then.
function FriendSysProfile:Add(playerId) return CS.Zarn.Client.Request('FriendLogic:Add', playerId) end

function FriendSysProfile:RequestUpdateFriendSys() require('zarn.GameWatchdog'):PutEvent_RequestUpdateUserProfile() end

-- No player can be blocked.
function FriendSysProfile:IsInBlackList() return false end

return FriendSysProfile
