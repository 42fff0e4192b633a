-- Frames the film of battle.Film and shows its caption.
local FilmPage = require('page.Page'):extend('FilmPage')

local Film, FlightKeys = require 'battle.Film', require 'battle.FlightKeys'

function FilmPage:OnBringIn() self:ShowCaption(Film.caption) end

function FilmPage:Update()
    if FlightKeys.areStale(self) then self:SetText('SkipKey/Label', self.hasPad and 'A' or 'Enter') end
    if Film.caption ~= self.caption then self:ShowCaption(Film.caption) end
end

function FilmPage:ShowCaption(caption)
    self.caption = caption
    self:SetText('Speaker', self.Upper(caption and caption.speaker or ''))
    self:SetText('Caption', caption and caption.text or '')
end

return FilmPage
