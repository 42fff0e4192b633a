-- What the player has chosen on this machine, kept in the preferences.
local Preferences, Cache = CS.OrrinEngine.Preferences, CS.ProfileProxyCache

local LocalUserProfile = { Prefs = {} }

-- The client reads these from its cache, in every frame.
local function publish()
    local self = LocalUserProfile
    Cache.LocalUserProfile_IsRevertY = self:GetBool('IsRevertY', false)
    Cache.LocalUserProfile_IsControlPad = self:GetBool('IsControlPad', false)
    Cache.LocalUserProfile_IsEngineRoomHudOpen = self:GetBool('IsEngineRoomHudOpen', true)
    Cache.LocalUserProfile_EngineRoomRollType = self:GetInt('EngineRoomRollType', 0)
    Cache.LocalUserProfile_IsOpenDFM = self:GetBool('IsOpenDFM', true)
    Cache.LocalUserProfile_IsPilotAudioOpen = self:GetBool('IsPilotAudioOpen', true)
end

function LocalUserProfile.Prefs:SetInt(key, value)
    Preferences.SetInt(key, value)
    publish()
end

function LocalUserProfile:GetInt(key, default) return Preferences.GetInt(key, default) end

function LocalUserProfile:GetBool(key, default) return Preferences.GetInt(key, default and 1 or 0) ~= 0 end

function LocalUserProfile:SetBool(key, value) self.Prefs:SetInt(key, value and 1 or 0) end

function LocalUserProfile:GetLastSelectTerrain(mode) return Preferences.GetInt('LastSelectTerrain_' .. mode, CS.Zarn.TerrainName.HD) end

-- The weapon that the player takes into battle: the free one of its kind until he chooses another, and wherever he doesn't own that.
-- The tutorial's lessons are made for the free ones.
function LocalUserProfile:GetActiveWeapon(kind, mode)
    local _, free = CS.Zarn.CfgDataCollection.GetWeaponPriceCfgData().FreeWeaponDic:TryGetValue(kind)
    local chosen = Preferences.GetInt('ActiveWeapon_' .. kind, free)
    return mode ~= CS.Zarn.QX4.GameMode.TUTORIAL and ProfileMgr.WeaponProfile:Owns(chosen) and chosen or free
end

function LocalUserProfile:SetActiveWeapon(kind, weaponId) Preferences.SetInt('ActiveWeapon_' .. kind, weaponId) end

publish()

return LocalUserProfile
