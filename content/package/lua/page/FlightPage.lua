-- Where to fly, and what for.
local FlightPage = require('page.Page'):extend('FlightPage')

local Flight = require 'battle.Flight'
local Mode = CS.Zarn.QX4.GameMode

local courses = { RingCourse = Mode.CareerN, TakeOffAndLanding = Mode.CareerR }

function FlightPage:OnCreate()
    for _, place in ipairs { 'Coast', 'Sea', 'Mountains', 'Town' } do
        self:OnClick(place, function(page) page:Fly(Mode.SURVIVAL, place) end)
    end
    for course, mode in pairs(courses) do
        self:OnClick(course, function(page) page:Fly(mode) end)
    end
    self:OnClick('Close', FlightPage.Close)
end

function FlightPage:Fly(mode, place)
    if self.isChosen then return end -- a second click while the first one loads
    self.isChosen = true
    BGMController:FadeOut()
    Flight.begin(mode, place)
end

return FlightPage
