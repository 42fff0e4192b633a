-- Which team owns which city. The client writes the server's text into the profile.
local json = require 'rapidjson'

local Owners = {}

local Others = { '#E0574A', '#E0A23A', '#9B6BD6', '#4FB57A', '#D66BA8', '#C9C24E' } -- the teams' colours

local text, teams = '', {}

-- True when the server has sent something new since the last call.
function Owners.refresh()
    local now = ProfileMgr.TerritoryProfile.CSData or ''
    if now == text then return false end
    text = now
    local isGood, reply = pcall(json.decode, now)
    if isGood and type(reply) == 'table' and type(reply.owners) == 'table' then teams = reply.owners end
    return true
end

-- 0 for nobody.
function Owners.of(city) return teams[tostring(city)] or 0 end

function Owners.isOwn(city) return Owners.of(city) ~= 0 and Owners.of(city) == CS.ProfileProxyCache.TeamProfile_TeamId end

-- Nil for a city that nobody owns.
function Owners.colorOf(city)
    if Owners.isOwn(city) then return '#38D6FF' end
    local team = Owners.of(city)
    return team ~= 0 and Others[team % #Others + 1] or nil
end

-- The same for widgets.
function Owners.tintOf(city)
    local hex = Owners.colorOf(city)
    return hex and select(2, CS.OrrinEngine.Color.TryParse(hex)) or 'textDim'
end

return Owners
