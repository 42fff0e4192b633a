-- Features that need a server, for those who play without one.
local Offline = {}

-- A feature whose questions have an empty answer each.
function Offline.feature(answers)
    local feature = {}
    for name, answer in pairs(answers) do feature[name] = function() return answer end end
    return feature
end

-- A service that the client calls by itself: it does nothing, and the player needn't know.
function Offline.silent(...)
    local service = {}
    for _, action in ipairs { ... } do service[action] = function() end end
    return service
end

return Offline
