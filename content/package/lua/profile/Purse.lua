-- What the player can pay with. Power crystals are earned in battles, counted by their value in fragments, and kept on this machine.
-- Gold and diamonds are the game server's.
local Preferences = CS.OrrinEngine.Preferences

-- Names are those of CostType.
local Purse = {
    pictures = { powerFragment = 'PowerCrystal', gold = 'Icon_Gold', diamond = 'Gems_1' },
}

local amounts = {
    powerFragment = function() return Preferences.GetInt('PowerCrystals', 0) end,
    gold = function() return UserProfile.Gold end,
    diamond = function() return UserProfile.Diamond end,
}

function Purse.amountOf(costType) return amounts[costType]() end

function Purse.isServers(costType) return costType ~= 'powerFragment' end

-- Returns the new sum. The caller saves the preferences.
function Purse.addCrystals(value)
    local sum = Purse.amountOf('powerFragment') + value
    Preferences.SetInt('PowerCrystals', sum)
    return sum
end

-- What pages show of it, each with Picture and Count.
function Purse.contents()
    local contents = {}
    for _, costType in ipairs { 'powerFragment', 'gold', 'diamond' } do
        if not Purse.isServers(costType) or require('core.Online').isSignedIn() then
            contents[#contents + 1] = { Picture = Purse.pictures[costType], Count = Purse.amountOf(costType) }
        end
    end
    return contents
end

return Purse
