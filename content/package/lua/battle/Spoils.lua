-- What a fight has used up, and the power crystals that it earns.
local Purse = require 'profile.Purse'

local Spoils = {}

-- In fragments. Five minutes with one star are worth more than two minutes with three, and the first new weapon (config/weaponPrice.json) about two fights.
local PerMinute, MostMinutes, PerStar = 7, 10, 6
local SecondsToPay = 60 -- for who gives up without a star

-- The client asks for this. Returns fragments, shards and crystals; argX is the number of stars, and the seed adds a few fragments.
function CalcRewardPowerCrystal(_, argX, playerLevel, seed) return playerLevel + seed % 5 + PerStar * argX, 0, 0 end

-- Rounds, missiles and salvos of decoys.
function Spoils.used()
    local Weapon, amounts = CS.Zarn.WeaponType, {}
    for weaponId, amount in pairs(CS.Zarn.FightConsumeMgr.GetConsumeWeapon()) do
        local kind = CfgDataCollection.WeaponAttrCfgData:GetWeaponAttrType(weaponId)
        if kind ~= Weapon.Cannon and kind ~= Weapon.Decoy then kind = Weapon.Missile end
        amounts[kind] = (amounts[kind] or 0) + amount
    end
    return amounts[Weapon.Cannon] or 0, amounts[Weapon.Missile] or 0, amounts[Weapon.Decoy] or 0
end

-- Who has used no weapon has not fought. If he is back in a battle, nobody knows what he had used before.
local function secondsFought(seconds, isBack) return (isBack or CS.Zarn.FightConsumeMgr.GetConsumeWeapon().Count > 0) and seconds or 0 end

-- Adds the reward for a fight to the player's crystals, and returns it as a text.
function Spoils.grant(stars, seconds, isBack)
    local reward = CS.System.Collections.Generic.Dictionary(CS.System.String, CS.System.Object)()
    CS.Zarn.BattleResultCalcSimulator.CalcRewardPowerCrystal_WithSeed(reward, CS.Zarn.BattleContext.GameMode, stars, 1, CS.OrrinEngine.Time.FrameCount)
    local value = reward:get_Item('#crystalValue') + math.floor(PerMinute * math.min(secondsFought(seconds, isBack) / 60, MostMinutes))
    local sum = Purse.addCrystals(value)
    CS.OrrinEngine.Preferences.Save()
    return LanguageManager:GetValue('CrystalsEarned', value, sum)
end

-- The same for a fight that the player leaves, with what Records gives for his score, or nil. He reads of it where he goes. Returns whether he is paid.
function Spoils.grantEarly(name, result, seconds, isBack)
    local stars = result and result.stars or 0
    if stars == 0 and secondsFought(seconds, isBack) < SecondsToPay then return false end
    local score = result and result.figure .. (result.isRecord and '  ' .. LanguageManager:GetValue 'NewRecord' or '')
    Spoils.news = LanguageManager:GetValue(name) .. (score and ':  ' .. score or '') .. '\n' .. Spoils.grant(stars, seconds, isBack)
    return true
end

function Spoils.tell()
    if Spoils.news then TipsMgr:Create(Spoils.news) end
    Spoils.news = nil
end

-- Says what the crystals are for; nil when they have unlocked everything.
function Spoils.offer()
    local weaponId, cost = ProfileMgr.WeaponProfile:NextForCrystals()
    if not weaponId then return end
    return ProfileMgr.WeaponProfile:CanPay(weaponId) and LanguageManager:GetValue 'WeaponAffordable' or LanguageManager:GetValue('NextWeapon', cost)
end

return Spoils
