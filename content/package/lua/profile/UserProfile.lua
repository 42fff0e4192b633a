-- Who plays. Offline the profile is kept in the preferences; online the game server sends it with its replies. The two are kept apart.
local json = require 'rapidjson'
local Preferences, Cache = CS.OrrinEngine.Preferences, CS.ProfileProxyCache
local isSignedIn = require('core.Online').isSignedIn
local WeaponProfile = require 'profile.WeaponProfile'

local Areas = { 'TeamProfile', 'FriendSysProfile', 'WeaponProfile', 'UserProfile' }

-- What the client reads from its cache, and what the player's team adds to it.
local values, team

-- The number of the reply that each value of an area comes from.
local numbers

UserProfile = {}

-- Where the present player's profile is kept.
local function place() return isSignedIn() and 'UserProfile_Online' or 'UserProfile' end

-- Takes over those changes that have the type of a known value.
local function take(area, known, changes)
    for name, value in pairs(known) do
        if math.type(changes[name]) == math.type(value) and type(changes[name]) == type(value) then known[name] = changes[name] end
        Cache[area .. name] = known[name]
    end
end

-- Begins with what is kept of the present player, or with a new one. To be called after signing in and out.
function UserProfile:Load()
    values = {
        id = 0, UserAlias = 'Pilot', UserAvatar = '1001', Level = 1, Gold = 0, Diamond = 0,
        CreateAtTimestamp = os.time(), HostNameMd5 = '',
    }
    team, numbers = { TeamId = 0, TeamName = '', TeamAvatar = '' }, {}
    take('TeamProfile_', team, {})
    WeaponProfile:Take {}
    local isGood, kept = pcall(json.decode, Preferences.GetString(place(), '{}'))
    self:Update(isGood and type(kept) == 'table' and kept or {})
end

-- Takes over what is a value of the profile, and keeps it.
function UserProfile:Update(changes)
    take('UserProfile_', values, changes)
    Preferences.SetString(place(), json.encode(values))
    LuaMessenger:Broadcast(MessengerName.MSG_UserProfileUpdate)
end

-- Remembers the present values, so that a battle's end can tell what it has brought.
function UserProfile:TakeSnapshot()
    self.Snapshot = {}
    for name, value in pairs(values) do self.Snapshot[name] = value end
end

-- The server numbers its replies. One that was overtaken loses what a newer one has brought. Any other counts even with a lower number: a server
-- that was started anew counts from the beginning.
local function sift(reply, isOvertaken)
    for _, area in ipairs(Areas) do
        local changes = type(reply[area]) == 'table' and reply[area] or {}
        for name in pairs(changes) do
            local value = area .. '.' .. name
            if isOvertaken and (numbers[value] or 0) > reply._sn then changes[name] = nil else numbers[value] = reply._sn end
        end
        if isOvertaken and next(changes) == nil then reply[area] = nil end
    end
    Cache.SN = isOvertaken and math.max(Cache.SN, reply._sn) or reply._sn
end

-- A reply that comes after the player has signed out concerns nobody.
local function import(text, isOvertaken)
    local reply = json.decode(text)
    if type(reply) ~= 'table' or not isSignedIn() then return end
    if math.type(reply._sn) == 'integer' then sift(reply, isOvertaken) end
    if type(reply.TeamProfile) == 'table' then
        take('TeamProfile_', team, reply.TeamProfile)
        ProfileMgr.TeamProfile.ConvId, ProfileMgr.TeamProfile.JoinTime = reply.TeamProfile.ConvId or 0, reply.TeamProfile.JoinTime or 0
    end
    if type(reply.FriendSysProfile) == 'table' then ProfileMgr.FriendSysProfile:Take(reply.FriendSysProfile) end
    if type(reply.WeaponProfile) == 'table' then WeaponProfile:Take(reply.WeaponProfile) end
    if type(reply.UserProfile) == 'table' then UserProfile:Update(reply.UserProfile) end
end

setmetatable(UserProfile, {
    __index = function(_, name)
        if name == 'InTeam' then return Cache.UserProfile_InTeam end
        return values[name]
    end,
    __newindex = function(self, name, value)
        if name == 'RpcJson' or name == 'OvertakenRpcJson' then import(value, name ~= 'RpcJson') else rawset(self, name, value) end
    end,
})

UserProfile:Load()

return UserProfile
