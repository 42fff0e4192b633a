-- Sounds by the ids of the sound table (audio/AudioConfig.json).
local Sounds = CS.Zarn.UnitsAudioHelper

UnitsAudioHelper = {}

function UnitsAudioHelper:LoadAudioConfigData() Sounds.LoadAudioConfigData() end

function UnitsAudioHelper:PlayUIClip(id) Sounds.PlayUIClip(id) end

return UnitsAudioHelper
