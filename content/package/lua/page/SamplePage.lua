-- Shows many kinds of bindings at work. The game never opens it; the gallery's scene "BoundPage" does.
local SamplePage = require('page.Page'):extend('SamplePage')

local Status = CS.ZarnGUI.CurveStatus
local Callsigns = { 'Viper', 'Halo', 'Nomad', 'Frost', 'Jester', 'Echo', 'A callsign far too long for the card that shows it' }
local Pilots, Portraits, MostMedals = 10000, 8, 8

function SamplePage:OnCreate()
    local pilots = {}
    for rank = 1, Pilots do
        pilots[rank] = { Rank = rank, Name = Callsigns[(rank - 1) % #Callsigns + 1], Portrait = 'Pilot_' .. 1001 + rank % Portraits, Score = 3 * (Pilots + 1 - rank) }
    end
    self.model.Pilots = pilots
    self.model.Volume, self.model.IsGrey = 0.7, false
    self.model.Medals = { 'Icon_Cannon', 'Icon_Decoy', 'Icon_DogFight' }
    self:Choose(self.model.Pilots[2])
end

function SamplePage:Choose(pilot)
    if self.chosen then self.chosen.IsChosen = false end
    self.chosen, pilot.IsChosen = pilot, true
    self.model.Chosen = pilot
    self.model.Stars = 3 - (pilot.Rank - 1) % 4
    self.model.Entrance = Status.Active
end

function SamplePage:OnEntered() self.model.Entrance = Status.Nor_Act end

function SamplePage:AddMedal()
    if #self.model.Medals < MostMedals then self.model.Medals:Add('Icon_GroundMissile') end
end

function SamplePage:RemoveMedal() self.model.Medals:Remove(1) end

-- Called with 1 while the button is held, and with 0 at the end.
function SamplePage:RaiseScore(step)
    self.chosen.Score = self.chosen.Score + 10 * step
    self.model.Chosen.Score = self.chosen.Score
end

return SamplePage
