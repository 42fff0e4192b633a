-- What to fly: a card for each entry of battle.Modes, and below them a line about the one that is selected.
local FlightPage = require('page.Page'):extend('FlightPage')

local Flight, Modes, Records, Stars = require 'battle.Flight', require 'battle.Modes', require 'battle.Records', require 'page.Stars'
local UI = CS.OrrinEngine

local function part(card, name, class) return card.Transform:Find(name).WorldObject:GetComponent(class) end

function FlightPage:OnCreate()
    self.cards = {}
    for _, row in ipairs(Modes.rows) do
        local line = self:Add('Rows', 'ModeRow')
        line:GetComponent(UI.LayoutElement).FlexibleHeight = row.weight
        part(line, 'Title', UI.Text).text = LanguageManager:GetValue(row.title)
        for _, entry in ipairs(row) do self:AddCard(line.Transform:Find('Cards'), entry) end
    end
    self:OnClick('Close', FlightPage.Close)
end

function FlightPage:AddCard(parent, entry)
    local card = UI.Engine.Instantiate(CS.Zarn.Loader.UIPrefabLoader('part_ModeCard'), parent)
    card.Name = entry.name
    part(card, 'View/Picture', UI.RawImage).Texture = CS.Zarn.Loader.TextureLoader('flight_' .. entry.name)
    part(card, 'Label', UI.Text).text = self.Upper(LanguageManager:GetValue(entry.name))
    self:OnClick(entry.name, function()
        if CS.Zarn.QX4.GameModeHelper.IsOnlineMode(entry.mode) then return require('page.RoomPage').open(entry) end
        if entry.page then return luaPageMgr:ShowPopPage(entry.page) end
        Flight.depart(entry.mode, entry.place)
    end)
    self.cards[card] = entry
end

-- Records are those of the plane that is chosen now. Enter starts the advised flight, or else the usual one.
function FlightPage:OnBringIn()
    local advised, usual
    for card, entry in pairs(self.cards) do
        local rules = Modes.rulesOf(entry)
        local isAdvised = rules.isAdvised ~= nil and rules.isAdvised()
        self:SetActive(entry.name .. '/Advice', isAdvised)
        advised, usual = isAdvised and card or advised, entry.isUsual and card or usual

        self:SetActive(entry.name .. '/Record', rules.format ~= nil)
        if rules.format then
            local best, stars = Records.best(rules)
            self:SetText(entry.name .. '/Record/Best', best and rules.format(best) or '')
            Stars.show(self.Host:Find(entry.name .. '/Record/Stars'), stars or 0)
        end
    end
    self.Host.FirstSelected = (advised or usual):GetComponent(UI.Button)
end

function FlightPage:Update()
    local entry = self.cards[UI.EventSystem.Selected or false]
    if not entry or entry == self.described then return end
    self.described = entry
    self:SetText('Story', LanguageManager:GetValue(entry.name .. 'Story'))
end

return FlightPage
