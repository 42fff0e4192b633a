-- What the player has chosen, kept between starts. Each setting, from 0 to 1, has a value by default and a way to take effect.
local UI, Preferences, Cache = CS.OrrinEngine, CS.OrrinEngine.Preferences, CS.ProfileProxyCache

GameSettings = {}

local settings = {
    Volume = { default = 0.9, apply = function(value) UI.AudioListener.Volume = value end },
    Music = {
        default = 0.5,
        apply = function(value)
            Cache.LocalSettings_MusicVolume = value
            BGMController:SetVolume(value)
        end,
    },
    MouseSensitivity = { default = 0.5, apply = function(value) CS.Zarn.DesktopInputSystem.MouseSensitivity = 3 ^ (2 * value - 1) end }, -- 1/3 to 3 times
    FullScreen = { default = 0, apply = function(value) UI.Screen.FullScreen = value == 1 end },
}

function GameSettings:Get(name) return UI.Mathx.Clamp01(Preferences.GetFloat(name, settings[name].default)) end

function GameSettings:Set(name, value)
    Preferences.SetFloat(name, value)
    settings[name].apply(value)
end

-- At the start. What is as it is by default stays alone.
function GameSettings:Apply()
    Cache.LocalSettings_SoundVolume, Cache.LocalSettings_PilotSoundVolume = 1, 1 -- "Volume" is for all sounds together
    for name, setting in pairs(settings) do
        if Preferences.HasKey(name) or name ~= 'FullScreen' then setting.apply(self:Get(name)) end
    end
end

return GameSettings
