-- Frames the film of battle.Film and shows its caption.
local FilmPage = require('page.Page'):extend('FilmPage')

local Film, FlightKeys = require 'battle.Film', require 'battle.FlightKeys'

function FilmPage:OnBringIn() self:ShowCaption(Film.caption) end

function FilmPage:Update()
    if FlightKeys.areStale(self) then self.model.SkipKey = self.hasPad and 'A' or 'Enter' end
    if Film.caption ~= self.caption then self:ShowCaption(Film.caption) end
end

function FilmPage:ShowCaption(caption)
    self.caption = caption
    self.model.Speaker = caption and caption.speaker
    self.model.Caption = caption and caption.text
end

return FilmPage
