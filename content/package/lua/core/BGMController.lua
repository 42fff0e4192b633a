-- The music behind pages and flights. It goes on when the scene changes.
local UI = CS.OrrinEngine

-- The hangar has nothing but its music; without more of it, each battle would be a shock.
local Loudness = { music_hangar = 2.2, music_battle = 0.8 }

BGMController = { Volume = 1 }

function BGMController:PlayInGameMusic() self:Play('music_hangar') end

function BGMController:PlayBattleMusic() self:Play('music_battle') end

function BGMController:Play(clip)
    if self.clip == clip and self._audioSource and self._audioSource:Exists() and self._audioSource.IsPlaying then return end
    if not (self._audioSource and self._audioSource:Exists()) then
        local object = UI.WorldObject('BGM')
        UI.Engine.Keep(object)
        self._audioSource = object:AddComponent(UI.AudioSource)
        self._audioSource.Positioned = false
        self._audioSource.Loop = true
    end
    UI.Tweens.Kill(self._audioSource) -- the last piece may still be fading
    self.clip = clip
    self._audioSource.Clip = CS.Zarn.Loader.AudioClipLoader(clip)
    self:SetVolume(self.Volume)
    self._audioSource:Play()
end

function BGMController:SetVolume(volume)
    self.Volume = volume
    if self.clip and self._audioSource:Exists() then self._audioSource.Volume = volume * Loudness[self.clip] end
end

function BGMController:FadeOut()
    local source = self._audioSource
    self.clip = nil
    if not (source and source:Exists()) then return end
    UI.Tweens.To(function() return source.Volume end, function(volume) source.Volume = volume end, 0.0, 1, source)
end

return BGMController
