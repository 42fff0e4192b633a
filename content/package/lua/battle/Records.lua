-- The player's best results on each course, plane by plane. A course has a name, isBetter(a, b) and format(figure);
-- figures are whole numbers.
local Preferences = CS.OrrinEngine.Preferences

local Records = {}

local function keyOf(course, what) return string.format('Record_%s_%d_%s', course.name, SelectPlaneManager:GetSelectedPlane(), what) end

-- The figure and its stars, with the chosen plane; nothing before its first go.
function Records.best(course)
    local stars = Preferences.GetInt(keyOf(course, 'Stars'), 0)
    if stars > 0 then return Preferences.GetInt(keyOf(course, 'Figure'), 0), stars end
end

-- Judges a go and keeps it if it is the best. Marks are the figures that earn the second and the third star.
function Records.judge(course, figure, marks)
    local best = Records.best(course)
    local stars = 1
    while marks[stars] and not course.isBetter(marks[stars], figure) do stars = stars + 1 end

    local isRecord = not best or course.isBetter(figure, best)
    if isRecord then
        Preferences.SetInt(keyOf(course, 'Figure'), figure)
        Preferences.SetInt(keyOf(course, 'Stars'), stars)
        Preferences.Save()
    end
    return {
        figure = course.format(figure),
        stars = stars,
        isRecord = isRecord,
        best = best and course.format(best),
        nextStar = marks[stars] and course.format(marks[stars]),
    }
end

return Records
