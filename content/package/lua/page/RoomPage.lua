-- The size of a room battle and the level of its AI pilots. Both choices are kept for the next time.
local RoomPage = require('page.Page'):extend('RoomPage')

local Flight, Match = require 'battle.Flight', require 'battle.room.Match'
local UI, Helper = CS.OrrinEngine, CS.Zarn.QX4.GameModeHelper

local entry -- of battle.Modes

function RoomPage.open(chosen)
    entry = chosen
    luaPageMgr:ShowPopPage('RoomPage')
end

function RoomPage:OnCreate()
    self:OnClick('Start', RoomPage.Depart)
    self:OnClick('Back', RoomPage.Close)
end

function RoomPage:OnBringIn()
    self:SetText('Window/Title', self.Upper(LanguageManager:GetValue(entry.name)))
    self:SetText('Story', LanguageManager:GetValue(entry.name .. 'Story'))
    self.mode = entry.mode
    self:SetActive('Size', entry.sizes ~= nil)
    self:ShowSizes(entry.sizes or {})

    self.Clear(self.Host:Find('Level/Options'))
    for index, level in ipairs(Match.levels) do
        self:AddOption('Level', LanguageManager:GetValue(level.name), index == Match.level(), function() Match.setLevel(index) end)
    end
end

function RoomPage:ShowSizes(sizes)
    local kept = UI.Preferences.GetInt('RoomSize', entry.mode)
    self.Clear(self.Host:Find('Size/Options'))
    for _, mode in ipairs(sizes) do
        local seats = Helper.GetSingleCampPlayerCnt(mode)
        self:AddOption('Size', LanguageManager:GetValue('SeatsASide', seats), mode == kept, function()
            self.mode = mode
            UI.Preferences.SetInt('RoomSize', mode)
        end)
    end
end

function RoomPage:AddOption(row, text, isChosen, choose)
    local option = self:Add(row .. '/Options', 'Option')
    option.Transform:Find('Label').WorldObject:GetComponent(UI.Text).text = text
    local toggle = option:GetComponent(CS.TabToggle)
    toggle.Group = self.Host:Part(row .. '/Options', UI.ToggleGroup)
    self:Listen(toggle.OnValueChanged, function(on) if on then choose() end end)
    if isChosen then toggle.IsChecked = true end
end

function RoomPage:Depart() Flight.depart(self.mode) end

return RoomPage
