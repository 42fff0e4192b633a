-- The size of a room battle, the level of its AI pilots and the order of the player's planes. The choices are kept for the next time.
local RoomPage = require('page.Page'):extend('RoomPage')

local Flight, Match, PlanesInTurn = require 'battle.Flight', require 'battle.room.Match', require 'page.PlanesInTurn'
local Preferences, Helper = CS.OrrinEngine.Preferences, CS.Zarn.QX4.GameModeHelper

local entry -- of battle.Modes

function RoomPage.open(chosen)
    entry = chosen
    luaPageMgr:ShowPopPage('RoomPage')
end

function RoomPage:OnBringIn()
    local sizes, levels = {}, {}
    self.mode = entry.mode
    for i, mode in ipairs(entry.sizes or {}) do
        local isChosen = mode == Preferences.GetInt('RoomSize', entry.mode)
        sizes[i] = { Name = LanguageManager:GetValue('SeatsASide', Helper.GetSingleCampPlayerCnt(mode)), IsChosen = isChosen, mode = mode }
        self.mode = isChosen and mode or self.mode
    end
    for i, level in ipairs(Match.levels) do levels[i] = { Name = LanguageManager:GetValue(level.name), IsChosen = i == Match.level(), level = i } end

    self.model.Title = entry.name
    self.model.HasSizes = #sizes > 0
    self.model.Sizes = sizes
    self.model.Levels = levels
    PlanesInTurn.show(self, self.mode)
end

function RoomPage:OnIsChosenChanged(option, isChosen)
    if not isChosen then return end
    if option.level then return Match.setLevel(option.level) end
    if option.plane then return PlanesInTurn.choose(self, option, self.mode) end
    self.mode = option.mode
    Preferences.SetInt('RoomSize', option.mode)
end

function RoomPage:Depart() Flight.depart(self.mode) end

return RoomPage
