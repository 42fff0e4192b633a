-- Who plays. A game server sends the profile as JSON; it is kept in the preferences, and without a server it is all there is.
local json = require 'rapidjson'
local Preferences, Cache = CS.OrrinEngine.Preferences, CS.ProfileProxyCache

-- A new player. The client reads each of these from its cache.
local values = { id = 0, UserAlias = 'Pilot', UserAvatar = '1001', Level = 1, Gold = 0, Diamond = 0, CreateAtTimestamp = os.time() }

UserProfile = {}

-- Takes over what is a value of the profile, and keeps it.
function UserProfile:Update(changes)
    for name, value in pairs(values) do
        if math.type(changes[name]) == math.type(value) and type(changes[name]) == type(value) then values[name] = changes[name] end
        Cache['UserProfile_' .. name] = values[name]
    end
    Preferences.SetString('UserProfile', json.encode(values))
    LuaMessenger:Broadcast(MessengerName.MSG_UserProfileUpdate)
end

-- Remembers the present values, so that a battle's end can tell what it has brought.
function UserProfile:TakeSnapshot()
    self.Snapshot = {}
    for name, value in pairs(values) do self.Snapshot[name] = value end
end

local function import(text)
    local reply = json.decode(text)
    if type(reply) ~= 'table' then return end
    if math.type(reply._sn) == 'integer' then Cache.SN = reply._sn end
    UserProfile:Update(type(reply.UserProfile) == 'table' and reply.UserProfile or reply)
end

setmetatable(UserProfile, {
    __index = function(_, name)
        if name == 'InTeam' then return Cache.UserProfile_InTeam end
        return values[name]
    end,
    __newindex = function(self, name, value)
        if name == 'RpcJson' then import(value) else rawset(self, name, value) end
    end,
})

local isGood, kept = pcall(json.decode, Preferences.GetString('UserProfile', '{}'))
UserProfile:Update(isGood and type(kept) == 'table' and kept or {})

return UserProfile
