-- The player's best results on each course, plane by plane. A course has a name, isBetter(a, b) and format(figure);
-- figures are whole numbers.
local Preferences = CS.OrrinEngine.Preferences

local Records = {}

local function keyOf(course, what) return string.format('Record_%s_%d_%s', course.name, SelectPlaneManager:GetSelectedPlane(), what) end

-- The best figure and the most stars with the chosen plane; nothing before its first go.
function Records.best(course)
    if not Preferences.HasKey(keyOf(course, 'Figure')) then return end
    return Preferences.GetInt(keyOf(course, 'Figure'), 0), Preferences.GetInt(keyOf(course, 'Stars'), 0)
end

-- Stores what a go has bettered, and returns its result.
function Records.keep(course, figure, stars)
    local best, mostStars = Records.best(course)
    local hasScored = figure > 0 or stars > 0
    local isRecord = hasScored and (not best or course.isBetter(figure, best))
    if isRecord then Preferences.SetInt(keyOf(course, 'Figure'), figure) end
    Preferences.SetInt(keyOf(course, 'Stars'), math.max(stars, mostStars or 0))
    Preferences.Save()
    return { figure = course.format(figure), stars = stars, isRecord = isRecord, best = best and course.format(best) }
end

-- The same where the figure decides the stars: finishing earns the first, and marks are the figures for the second and the third.
function Records.judge(course, figure, marks)
    local stars = 1
    while marks[stars] and not course.isBetter(marks[stars], figure) do stars = stars + 1 end
    local result = Records.keep(course, figure, stars)
    result.goal = marks[stars] and LanguageManager:GetValue('NextStar', course.format(marks[stars]))
    return result
end

return Records
