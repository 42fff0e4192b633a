-- Where to fly, and what for.
local FlightPage = require('page.Page'):extend('FlightPage')

local Flight, Records, Stars = require 'battle.Flight', require 'battle.Records', require 'page.Stars'
local Mode = CS.Zarn.QX4.GameMode

local courses = { RingCourse = Mode.CareerN, TakeOffAndLanding = Mode.CareerR }

function FlightPage:OnCreate()
    for _, place in ipairs { 'Coast', 'Sea', 'Mountains', 'Town' } do
        self:OnClick(place, function() Flight.depart(Mode.SURVIVAL, place) end)
    end
    for name, mode in pairs(courses) do
        self:OnClick(name, function() Flight.depart(mode) end)
    end
    self:OnClick('Close', FlightPage.Close)
end

-- Records are those of the plane that is chosen now.
function FlightPage:OnBringIn()
    for name in pairs(courses) do
        local course = require('battle.modes.' .. name)
        local best, stars = Records.best(course)
        self:SetText(name .. '/Best', best and LanguageManager:GetValue('BestResult', course.format(best)) or LanguageManager:GetValue('NotFlown'))
        Stars.show(self.Host:Find(name .. '/Stars'), stars or 0)
    end
end

return FlightPage
