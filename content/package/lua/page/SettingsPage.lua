-- Settings take effect at once and are kept.
local SettingsPage = require('page.Page'):extend('SettingsPage')

local UI = CS.OrrinEngine

-- What each tab shows, row by row: how to read a value, and how to set it.
local Tabs = {
    {
        name = 'Sound',
        { 'SliderRow', 'Volume', get = function() return GameSettings:Get('Volume') end, set = function(value) GameSettings:Set('Volume', value) end },
        { 'SliderRow', 'Music', get = function() return GameSettings:Get('Music') end, set = function(value) GameSettings:Set('Music', value) end },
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
        { 'KeyRow', 'KeyMove', keys = '← ↑ → ↓   Tab' },
        { 'KeyRow', 'KeyConfirm', keys = 'Enter   Space   Ⓐ' },
        { 'KeyRow', 'KeyBack', keys = 'Esc   Ⓑ' },
        { 'KeyRow', 'KeyFullScreen', keys = 'F11' },
    },
    { name = 'Language' },
}

function SettingsPage:OnCreate()
    self:OnClick('Back', SettingsPage.Close)
    self.group = self.Host:Part('Tabs', UI.ToggleGroup)
    for i, tab in ipairs(Tabs) do
        local toggle = self:AddTab('Tabs', 'Tab', self.Upper(LanguageManager:GetValue(tab.name)), self.group, function() self:Show(tab) end)
        if i == (self:Param('Tab') or 1) then toggle.IsChecked = true end
    end
end

function SettingsPage:Show(tab)
    self.Clear(self.Host:Find('Content'))
    if tab.name == 'Language' then self:AddLanguages() end
    for _, row in ipairs(tab) do self['Add' .. row[1]](self, row) end
end

function SettingsPage:AddRow(row)
    local line = self:Add('Content', row[1]).Transform
    line:Find('Name').WorldObject:GetComponent(UI.Text).text = LanguageManager:GetValue(row[2])
    local tip = row[2] .. 'Tip'
    line:Find('Hint').WorldObject:GetComponent(UI.Text).text = CS.LanguageManager.ContainsKey(tip) and LanguageManager:GetValue(tip) or ''
    return line
end

function SettingsPage:AddSliderRow(row)
    local line = self:AddRow(row)
    local figure = line:Find('Figure').WorldObject:GetComponent(UI.Text)
    local slider = line:Find('Slider').WorldObject:GetComponent(UI.Slider)
    local function show(value) figure.text = string.format('%d%%', math.floor(value * 100 + 0.5)) end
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
end

function SettingsPage:AddChoiceRow(row)
    local choice = self:AddRow(row):Find('Choice').WorldObject:GetComponent(UI.Dropdown)
    choice:AddOptions(row.options())
    choice:SetWithoutNotify(row.get())
    self:Listen(choice.OnValueChanged, row.set)
end

function SettingsPage:AddKeyRow(row) self:AddRow(row):Find('Keys').WorldObject:GetComponent(UI.Text).text = row.keys end

function SettingsPage:AddLanguages()
    local group = self.Host.WorldObject:GetOrAddComponent(UI.ToggleGroup)
    for language, name in pairs(CS.LanguageManager.SupportedLanguages) do
        local toggle = self:AddTab('Content', 'OptionRow', name, group, function() self:SetLanguage(language) end)
        toggle:SetWithoutNotify(language == CS.LanguageManager.CurrentLanguage)
    end
end

function SettingsPage:AddTab(parent, template, text, group, choose)
    local tab = self:Add(parent, template)
    tab.Transform:Find('Label').WorldObject:GetComponent(UI.Text).text = text
    local toggle = tab:GetComponent(CS.TabToggle)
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
    luaPageMgr:ShowPopPage('SettingsPage', { Tab = #Tabs })
end

return SettingsPage
