-- Settings take effect at once and are kept.
local SettingsPage = require('page.Page'):extend('SettingsPage')

local UI = CS.OrrinEngine
local FlightKeys = require 'battle.FlightKeys'
local LocalUserProfile = require 'profile.LocalUserProfile'
local Online = require 'core.Online'
local ZarnID = CS.Zarn.ZarnID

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

local function qualityNames()
    local names = {}
    for _, level in pairs(UI.Quality.Levels) do names[#names + 1] = LanguageManager:GetValue('Quality_' .. level.Name) end
    return names
end

-- Pages take their texts when they are made, so all are made anew.
local function setLanguage(language)
    CS.LanguageManager.Inst:SetLanguage(language)
    ZarnID.ZarnIDMgr.LoadLanguage(language)
    local base = CS.PageMgr.CurrentBasePage.PageName
    PageCache:Unload()
    luaPageMgr:ShowBasePage(base)
    luaPageMgr:ShowPopPage('SettingsPage', { Tab = 'Language' })
end

local function languages()
    local options = {}
    for language, name in pairs(CS.LanguageManager.SupportedLanguages) do
        options[#options + 1] = { Name = name, IsChosen = language == CS.LanguageManager.CurrentLanguage, choose = function() setLanguage(language) end }
    end
    return options
end

local function sliderRow(name)
    return { 'part_SliderRow', name, get = function() return GameSettings:Get(name) end, set = function(value) GameSettings:Set(name, value) end }
end

local function keysRow(name, list) return { 'part_KeyGrid', name, options = function() return FlightKeys.items(list()) end } end

-- Whoever leaves the account there goes on at the sign-in page, which signs in again if another account was chosen.
local function openAccount()
    ZarnID.ThirdPage.LeaveAccount = function(clearSavedSession)
        Online.leave(clearSavedSession)
        CS.Zarn.Loader.LoadSceneAsync('Level1')
    end
    ZarnID.ZarnIDBasePage.UseCouponAction = function() luaPageMgr:ShowPopPage('ShopPage') end
    ZarnID.ZarnIDBasePage.Show(ZarnID.PageType.MainPage)
end

local function atDesk(row)
    row.atDesk = true
    return row
end

-- What each tab shows. A row has its template and its language key, and may say how to get and set its value, what it lists and what it opens.
-- With `atDesk` it is shown only there (true) or only on touch screens (false).
local Tabs = {
    {
        name = 'Sound',
        sliderRow('Volume'),
        sliderRow('Music'),
        { 'part_SliderRow', 'InterfaceSound', get = function() return CS.VistaTools.soundVolume end, set = function(value) CS.VistaTools.soundVolume = value end },
    },
    {
        name = 'Graphics',
        {
            'part_ChoiceRow', 'Quality',
            options = qualityNames,
            get = function() return UI.Quality.Level end,
            set = function(value) UI.Quality.Level = value end,
        },
        { 'part_SwitchRow', 'FullScreen', get = function() return UI.Screen.FullScreen end, set = function(value) GameSettings:Set('FullScreen', value and 1 or 0) end },
    },
    {
        name = 'Controls',
        atDesk(sliderRow('MouseSensitivity')),
        {
            'part_SwitchRow', 'TouchStick', atDesk = false,
            get = function() return LocalUserProfile:GetBool('IsControlPad', false) end,
            set = function(value) LocalUserProfile:SetBool('IsControlPad', value) end,
        },
        {
            'part_SwitchRow', 'InvertPitch',
            get = function() return LocalUserProfile:GetBool('IsRevertY', false) end,
            set = function(value) LocalUserProfile:SetBool('IsRevertY', value) end,
        },
        atDesk(keysRow('KeysInFight', FlightKeys.fighting)),
        atDesk(keysRow('KeysInFlight', FlightKeys.flying)),
        atDesk(keysRow('KeysInMenus', menuKeys)),
    },
    -- A new language creates all pages again. A battle would go on meanwhile, without its HUD.
    { name = 'Language', notInBattle = true, { 'part_OptionGrid', options = languages } },
    {
        name = 'Account', notInBattle = true, needsAccount = true,
        { 'part_CommandRow', 'AccountCentre', open = openAccount },
        { 'part_CommandRow', 'AgeRating', open = function() ZarnID.ZarnIDBasePage.ShowPop(ZarnID.ZarnIDPopupCADPA) end },
    },
}

local function isShown(tab)
    return not (tab.notInBattle and CS.Zarn.BattleContext.InBattle) and not (tab.needsAccount and not CS.Zarn.Varnel.VarnelAccountMgr.IsLogin)
end

function SettingsPage:OnCreate()
    local chosen = self:Param('Tab') or Tabs[1].name
    self.model.Tabs = {}
    for _, tab in ipairs(Tabs) do
        if isShown(tab) then
            self.model.Tabs:Add { Name = tab.name, IsChosen = tab.name == chosen, choose = function() self:Show(tab) end }
            if tab.name == chosen then self:Show(tab) end
        end
    end
end

function SettingsPage:Show(tab)
    self.model.Rows = {}
    for _, row in ipairs(tab) do
        if row.atDesk == nil or row.atDesk == UI.Host.IsDesktop then
            self.model.Rows:Add { Template = row[1], Name = row[2], Value = row.get and row.get(), Options = row.options and row.options(), setting = row }
        end
    end
end

-- A tab or a language.
function SettingsPage:OnIsChosenChanged(item, isChosen)
    if isChosen then item.choose() end
end

function SettingsPage:Open(row) row.setting.open() end

function SettingsPage:OnValueChanged(row, value) row.setting.set(value) end

-- A setting may change behind the page's back, as full screen does with F11.
function SettingsPage:Update()
    for _, row in ipairs(self.model.Rows) do
        if row.setting.get then row.Value = row.setting.get() end
    end
end

function SettingsPage:OnDismiss() UI.Preferences.Save() end

return SettingsPage
