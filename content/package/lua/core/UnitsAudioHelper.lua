-- Sounds of pages.
UnitsAudioHelper = {}

function UnitsAudioHelper:LoadAudioConfigData() end

function UnitsAudioHelper:PlayUIClip(name) CS.VistaTools.PlaySound(CS.Zarn.Loader.AudioClipLoader(name)) end

return UnitsAudioHelper
