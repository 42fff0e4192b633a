-- Choose a pilot: a card for each, and beside them what the chosen one can do. The parameter onChosen hears of every change.
local PilotPage = require('page.Page'):extend('PilotPage')

local Pilots = require 'profile.Pilots'
local Words, Icons = CS.Zarn.LocalizeUtils, CS.Zarn.HudPilotSkillStatusItem

function PilotPage:OnBringIn() self:ShowChosen() end

function PilotPage:Choose(card)
    Pilots.choose(Pilots.all[card.index])
    require('core.GroupLoadout').bring()
    self:ShowChosen()
    local onChosen = self:Param('onChosen')
    if onChosen then onChosen() end
end

function PilotPage:ShowChosen()
    local chosen, cards, skills = Pilots.chosen(), {}, {}
    for i, pilot in ipairs(Pilots.all) do
        cards[i] = { CallSign = pilot.callSign, Portrait = Pilots.portraitOf(pilot), IsChosen = pilot == chosen, index = i }
    end
    for i, skill in ipairs(Pilots.skillsOf(chosen)) do
        skills[i] = {
            Icon = Icons.GetPilotSkillIcon(skill.Id), Name = Words.GetPilotSkillName(skill.Id),
            Effect = Words.GetPilotSkillDesc(skill, Pilots.SkillLevel, 1), WorksInRooms = Pilots.worksInRooms(skill),
        }
    end
    self.model.CallSign, self.model.Cards, self.model.Skills = chosen.callSign, cards, skills
end

return PilotPage
