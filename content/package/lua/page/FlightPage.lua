-- What to fly: a card for each entry of battle.Modes, and below them a line about the one that is selected.
local FlightPage = require('page.Page'):extend('FlightPage')

local Flight, Modes, Records = require 'battle.Flight', require 'battle.Modes', require 'battle.Records'

local function cardOf(entry)
    local rules = Modes.rulesOf(entry)
    local card = { entry = entry, Name = entry.name, Picture = 'flight_' .. entry.name, IsAdvised = rules.isAdvised and rules.isAdvised() }
    if rules.format and not entry.isPeaceful then
        local best, stars, planeId = Records.shown(rules)
        card.HasRecord, card.Best, card.Stars, card.Plane = true, best, stars, planeId and 'PlaneName_' .. planeId
    elseif rules.best then
        card.Best, card.Stars = rules.best()
        card.HasRecord = card.Best ~= nil
    end
    return card
end

function FlightPage:OnBringIn()
    self.showCards = function() self:ShowCards() end
    LuaMessenger:AddListener(SelectPlaneManager.Changed, self.showCards)
    self:ShowCards()
end

function FlightPage:OnDismiss() LuaMessenger:RemoveListener(SelectPlaneManager.Changed, self.showCards) end

-- Records are those of the plane that is chosen now, where it has any. Enter starts the advised flight, or else the usual one.
function FlightPage:ShowCards()
    local rows, advised, usual = {}, nil, nil
    for i, row in ipairs(Modes.rows) do
        rows[i] = { Title = row.title, Weight = row.weight, Cards = {} }
        for place, entry in ipairs(row) do
            local card = cardOf(entry)
            rows[i].Cards[place] = card
            advised, usual = advised or card.IsAdvised and card, usual or entry.isUsual and card
        end
    end
    local first = advised or usual
    first.IsFirst = true
    self.model.Rows = rows
end

function FlightPage:Describe(card) self.model.Described = card.Name end

function FlightPage:Choose(card)
    local entry = card.entry
    if CS.Zarn.QX4.GameModeHelper.IsOnlineMode(entry.mode) and not entry.isPeaceful then return require('page.RoomPage').open(entry) end
    if entry.page then return luaPageMgr:ShowPopPage(entry.page) end
    Flight.depart(entry.mode, entry.place)
end

return FlightPage
