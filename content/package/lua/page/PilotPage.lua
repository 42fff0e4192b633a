-- Choose a pilot: a card for each, and beside them what the chosen one can do. The parameter onChosen hears of every change.
local PilotPage = require('page.Page'):extend('PilotPage')

local Pilots = require 'profile.Pilots'
local UI, Words = CS.OrrinEngine, CS.Zarn.LocalizeUtils

local function part(card, name, class) return card.Transform:Find(name).WorldObject:GetComponent(class) end

function PilotPage:OnCreate()
    self:OnClick('Close', PilotPage.Close)
    self:OnClick('Done', PilotPage.Close)
    local group, chosen = self.Host:Part('Cards', UI.ToggleGroup), Pilots.chosen()
    for _, pilot in ipairs(Pilots.all) do
        local card = self:Add('Cards', 'PilotCard')
        card.Name = pilot.callSign
        part(card, 'Portrait', UI.Image).Sprite = Pilots.portraitOf(pilot)
        part(card, 'Label', UI.Text).text = self.Upper(pilot.callSign)
        local toggle = card:GetComponent(CS.TabToggle)
        toggle.Group, toggle.IsChecked = group, pilot == chosen
        self:Listen(toggle.OnValueChanged, function(on) if on then self:Choose(pilot) end end)
    end
    self:Describe(chosen)
end

function PilotPage:Choose(pilot)
    Pilots.choose(pilot)
    self:Describe(pilot)
    local onChosen = self:Param('onChosen')
    if onChosen then onChosen() end
end

function PilotPage:Describe(pilot)
    self:SetText('CallSign', self.Upper(pilot.callSign))
    self.Clear(self.Host:Find('Skills'))
    for _, skill in ipairs(Pilots.skillsOf(pilot)) do
        local row = self:Add('Skills', 'SkillRow')
        part(row, 'Badge/Icon', UI.Image).Sprite = CS.Zarn.Loader.SpriteLoader(CS.Zarn.HudPilotSkillStatusItem.GetPilotSkillIcon(skill.Id))
        part(row, 'Badge/InRooms', UI.Image).Enabled = Pilots.worksInRooms(skill)
        part(row, 'Name', UI.Text).text = Words.GetPilotSkillName(skill.Id)
        part(row, 'Effect', UI.Text).text = Words.GetPilotSkillDesc(skill, Pilots.SkillLevel, 1)
    end
end

return PilotPage
