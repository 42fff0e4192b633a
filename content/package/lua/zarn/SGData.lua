-- Values that scripts and C# share. Scope 0 lasts as long as the scene, scope 1 as long as the game.

local stores = { [0] = {}, [1] = {} }

SGData = {}

function SGData:Put(key, value, scope)
    stores[scope or 0][key] = value
end

function SGData:Get(key, scope)
    return stores[scope or 0][key]
end

function SGData:HasKey(key, scope)
    return self:Get(key, scope) ~= nil
end

-- Gives the value and forgets it.
function SGData:Pop(key, scope)
    local value = self:Get(key, scope)
    self:Put(key, nil, scope)
    return value
end

local function orDefault(read)
    return function(self, key, default, scope)
        local value = self[read](self, key, scope)
        if value == nil then return default end
        return value
    end
end

for _, kind in ipairs { 'Bool', 'Int', 'Float', 'String' } do
    SGData['Get' .. kind] = orDefault('Get')
    SGData['Pop' .. kind] = orDefault('Pop')
end

-- The scene ends.
function SGData:OnDestroy()
    stores[0] = {}
end

return SGData
