-- The hangar: choose a fighter and its coat, then fly.
local MainPage = require('page.Page'):extend('MainPage')

require 'page.ConfirmPage'
local Hangar = require 'page.hangar.Hangar'
local Pilots = require 'profile.Pilots'
local Values = require 'page.hangar.PlaneValues'
local UI = CS.OrrinEngine

function MainPage:OnCreate()
    self:OnClick('Fly', MainPage.Fly)
    self:OnClick('Settings', function() luaPageMgr:ShowPopPage('SettingsPage') end)
    self:OnClick('Pilot', function() luaPageMgr:ShowPopPage('PilotPage', { onChosen = function() self:ShowPilot() end }) end)
    self:OnClick('Quit', MainPage.AskToQuit)
    self:Listen(self.Host:Part('Turn', CS.DragArea).OnDragged, function(way) Hangar:Drag(way.X) end)

    self.bars = {}
    for i, name in ipairs(Values.Names) do
        self.bars[i] = self:Add('Values', 'StatBar').Transform
        self.bars[i]:Find('Label').WorldObject:GetComponent(UI.Text).text = LanguageManager:GetValue(name)
    end

    Hangar:Open()
    self:AddPlanes()
    self:ShowPilot()
end

function MainPage:ShowPilot() self.Host:Part('Portrait', UI.Image).Sprite = CS.Zarn.Loader.SpriteLoader(Pilots.portraitOf(Pilots.chosen())) end

function MainPage:OnBringIn() BGMController:PlayInGameMusic() end

function MainPage:AddPlanes()
    local group = self.Host:Part('Planes', UI.ToggleGroup)
    local ids = CS.Zarn.CfgDataCollection.GetPlaneEtcInfoCfgData():GetPlaneList()
    local chosen = SelectPlaneManager:GetSelectedPlane()
    for i = 0, ids.Count - 1 do
        local id = ids:get_Item(i)
        local card = self:Add('Planes', 'PlaneCard')
        card.Transform:Find('Label').WorldObject:GetComponent(UI.Text).text = LanguageManager:GetValue('PlaneName_' .. id)
        card.Transform:Find('Role').WorldObject:GetComponent(UI.Text).text = LanguageManager:GetValue('PlaneRole_' .. id)
        local toggle = card:GetComponent(CS.TabToggle)
        toggle.Group = group
        self:Listen(toggle.OnValueChanged, function(on) if on then self:ChoosePlane(id) end end)
        if id == chosen then toggle.IsChecked = true end
    end
end

function MainPage:ChoosePlane(id)
    SelectPlaneManager:Select(id)
    self.planeId = id
    self:SetText('Name', LanguageManager:GetValue('PlaneName_' .. id))
    self:SetText('Story', LanguageManager:GetValue('PlaneStory_' .. id))
    for i, value in ipairs(Values.of(id)) do self:ShowValue(self.bars[i], value) end
    self:AddCoats(id)
end

-- Bars run to their new value.
function MainPage:ShowValue(bar, value)
    local fill = bar:Find('Track/Fill')
    bar:Find('Value').WorldObject:GetComponent(UI.Text).text = tostring(value)
    UI.Tweens.Kill(fill)
    UI.Tweens.To(function() return fill.AnchorMax.X end, function(share) fill.AnchorMax = CS.System.Numerics.Vector2(share, 1) end,
        value / 100, 0.35, fill)
end

function MainPage:AddCoats(planeId)
    local parent = self.Host:Find('Coats')
    self.Clear(parent)
    local group = self.Host:Part('Coats', UI.ToggleGroup)
    local chosen = ProfileMgr.CoatProfile:GetActiveCoat(planeId)
    for i = 0, Hangar.Coats - 1 do
        local coatId = planeId * 100 + i
        local card = self:Add('Coats', 'CoatCard')
        local paint = card.Transform:Find('Paint').WorldObject:GetComponent(UI.RawImage)
        paint.Texture = Hangar:Paint(coatId).Texture
        paint.UvRect = UI.Rect(0.1, 0.81, 0.28, 0.178) -- the wing, with emblem and stripe
        local toggle = card:GetComponent(CS.TabToggle)
        toggle.Group = group
        self:Listen(toggle.OnValueChanged, function(on) if on then self:ChooseCoat(coatId) end end)
        if coatId == chosen then toggle.IsChecked = true end
    end
end

function MainPage:ChooseCoat(coatId)
    ProfileMgr.CoatProfile:SetActiveCoat(self.planeId, coatId)
    Hangar:Show(self.planeId, coatId)
end

function MainPage:Update(seconds) Hangar:Update(seconds) end

function MainPage:Fly() luaPageMgr:ShowPopPage('FlightPage') end

function MainPage:AskToQuit()
    ConfirmPage:ShowWithAll('QuitGame', 'QuitGameTip', nil, nil, 'Cancel', nil, 'QuitGame', function() UI.Engine.Quit() end, true, false)
end

MainPage.OnTapClose = MainPage.AskToQuit

return MainPage
