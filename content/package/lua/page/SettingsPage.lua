-- Settings take effect at once and are kept.
local SettingsPage = require('page.Page'):extend('SettingsPage')

local UI = CS.OrrinEngine
local FlightKeys = require 'battle.FlightKeys'
local LocalUserProfile = require 'profile.LocalUserProfile'

local function menuKeys()
    if UI.Input.UsesGamepad then
        return { { text = 'KeyMove', keys = { '←', '↑', '→', '↓' } }, { text = 'KeyConfirm', keys = { 'A' } }, { text = 'KeyBack', keys = { 'B' } } }
    end
    return {
        { text = 'KeyMove', keys = { '←', '↑', '→', '↓', 'Tab' } },
        { text = 'KeyConfirm', keys = { 'Enter' } },
        { text = 'KeyBack', keys = { 'Esc' } },
        { text = 'KeyFullScreen', keys = { 'F11' } },
    }
end

local function sliderRow(name)
    return { 'SliderRow', name, get = function() return GameSettings:Get(name) end, set = function(value) GameSettings:Set(name, value) end }
end

-- What each tab shows, row by row: how to read a value, and how to set it.
local Tabs = {
    {
        name = 'Sound',
        sliderRow('Volume'),
        sliderRow('Music'),
        { 'SliderRow', 'InterfaceSound', get = function() return CS.VistaTools.soundVolume end, set = function(value) CS.VistaTools.soundVolume = value end },
    },
    {
        name = 'Graphics',
        {
            'ChoiceRow', 'Quality',
            options = function()
                local names = {}
                for _, level in pairs(UI.Quality.Levels) do names[#names + 1] = LanguageManager:GetValue('Quality_' .. level.Name) end
                return names
            end,
            get = function() return UI.Quality.Level end,
            set = function(value) UI.Quality.Level = value end,
        },
        { 'SwitchRow', 'FullScreen', get = function() return UI.Screen.FullScreen end, set = function(value) GameSettings:Set('FullScreen', value and 1 or 0) end },
    },
    {
        name = 'Controls',
        sliderRow('MouseSensitivity'),
        {
            'SwitchRow', 'InvertPitch',
            get = function() return LocalUserProfile:GetBool('IsRevertY', false) end,
            set = function(value) LocalUserProfile:SetBool('IsRevertY', value) end,
        },
        { 'Keys', 'KeysInFight', list = FlightKeys.fighting },
        { 'Keys', 'KeysInFlight', list = FlightKeys.flying },
        { 'Keys', 'KeysInMenus', list = menuKeys },
    },
    -- Another language makes all pages anew, and a flight would go on without its pilot.
    { name = 'Language', notInBattle = true, { 'Languages' } },
}

local function setText(part, name, text) part:Find(name).WorldObject:GetComponent(UI.Text).text = text end

local function copy(template, parent) return UI.Engine.Instantiate(CS.Zarn.Loader.UIPrefabLoader('part_' .. template), parent).Transform end

function SettingsPage:OnCreate()
    self:OnClick('Back', SettingsPage.Close)
    self.switches, self.tabs = {}, {}
    local group = self.Host:Part('Tabs', UI.ToggleGroup)
    for _, tab in ipairs(Tabs) do
        if not (tab.notInBattle and CS.Zarn.BattleContext.InBattle) then
            local title = self.Upper(LanguageManager:GetValue(tab.name))
            self.tabs[tab.name] = self:AddToggle(self.Host:Find('Tabs'), 'Tab', title, group, function() self:Show(tab) end)
        end
    end

    local first = self.tabs[self:Param('Tab') or Tabs[1].name]
    first.IsChecked = true
end

-- F11 fills the screen behind the switch's back.
function SettingsPage:Update()
    for switch, row in pairs(self.switches) do
        if switch.IsChecked ~= row.get() then switch:SetWithoutNotify(row.get()) end
    end
end

function SettingsPage:OnDismiss() UI.Preferences.Save() end

function SettingsPage:Show(tab)
    self.switches = {}
    self.Host.FirstSelected = self.tabs[tab.name]
    self.Clear(self.Host:Find('Content'))
    for _, row in ipairs(tab) do self['Add' .. row[1]](self, row) end
end

function SettingsPage:AddRow(row)
    local line = self:Add('Content', row[1]).Transform
    setText(line, 'Name', LanguageManager:GetValue(row[2]))
    setText(line, 'Hint', LanguageManager:GetValue(row[2] .. 'Tip'))
    return line
end

function SettingsPage:AddSliderRow(row)
    local line = self:AddRow(row)
    local slider = line:Find('Slider').WorldObject:GetComponent(UI.Slider)
    local function show(value) setText(line, 'Figure', string.format('%d%%', math.floor(value * 100 + 0.5))) end
    slider:SetWithoutNotify(row.get())
    show(slider.Value)
    self:Listen(slider.OnValueChanged, function(value)
        row.set(value)
        show(value)
    end)
end

function SettingsPage:AddSwitchRow(row)
    local switch = self:AddRow(row):Find('Switch').WorldObject:GetComponent(CS.SwitchToggle)
    switch:SetWithoutNotify(row.get())
    self:Listen(switch.OnValueChanged, row.set)
    self.switches[switch] = row
end

function SettingsPage:AddChoiceRow(row)
    local choice = self:AddRow(row):Find('Choice').WorldObject:GetComponent(UI.Dropdown)
    choice:AddOptions(row.options())
    choice:SetWithoutNotify(row.get())
    self:Listen(choice.OnValueChanged, row.set)
end

function SettingsPage:AddKeys(row)
    setText(self:Add('Content', 'Heading').Transform, 'Label', self.Upper(LanguageManager:GetValue(row[2])))
    local grid = self:Add('Content', 'KeyGrid').Transform
    for _, hint in ipairs(row.list()) do
        local line = copy('KeyRow', grid)
        setText(line, 'Label', LanguageManager:GetValue(hint.text))
        for _, key in ipairs(hint.keys) do setText(copy('KeyCap', line:Find('Keys')), 'Label', key) end
    end
end

function SettingsPage:AddLanguages()
    local grid = self:Add('Content', 'OptionGrid')
    for language, name in pairs(CS.LanguageManager.SupportedLanguages) do
        local toggle = self:AddToggle(grid.Transform, 'OptionRow', name, grid:GetComponent(UI.ToggleGroup), function() self:SetLanguage(language) end)
        toggle:SetWithoutNotify(language == CS.LanguageManager.CurrentLanguage)
        if toggle.IsChecked then self.Host.FirstSelected = toggle end
    end
end

function SettingsPage:AddToggle(parent, template, text, group, choose)
    local part = copy(template, parent)
    setText(part, 'Label', text)
    local toggle = part.WorldObject:GetComponent(CS.TabToggle)
    toggle.Group = group
    self:Listen(toggle.OnValueChanged, function(on) if on then choose() end end)
    return toggle
end

-- Pages take their texts when they are made: all are made anew.
function SettingsPage:SetLanguage(language)
    if language == CS.LanguageManager.CurrentLanguage then return end
    CS.LanguageManager.Inst:SetLanguage(language)
    local base = CS.PageMgr.CurrentBasePage.PageName
    PageCache:Unload()
    luaPageMgr:ShowBasePage(base)
    luaPageMgr:ShowPopPage('SettingsPage', { Tab = 'Language' })
end

return SettingsPage
