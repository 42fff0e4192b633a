-- The player's best results on each course, plane by plane. A course has a name, isBetter(a, b) and format(figure); figures are whole numbers.
-- One that sums up other courses has record(planeId) in place of a record of its own; it returns what Records.best does.
local Preferences = CS.OrrinEngine.Preferences

local Records = {}

local function keyOf(course, planeId, what) return string.format('Record_%s_%d_%s', course.name, planeId, what) end

-- The best figure and the most stars with a plane, by default the chosen one; nothing before its first go.
function Records.best(course, planeId)
    planeId = planeId or SelectPlaneManager:GetSelectedPlane()
    if course.record then return course.record(planeId) end
    if not Preferences.HasKey(keyOf(course, planeId, 'Figure')) then return end
    return Preferences.GetInt(keyOf(course, planeId, 'Figure'), 0), Preferences.GetInt(keyOf(course, planeId, 'Stars'), 0)
end

-- What pages show: the record with the chosen plane, or else the best with another. Returns it as a text, its stars and the plane's id.
function Records.shown(course)
    local planeId = SelectPlaneManager:GetSelectedPlane()
    local figure, stars = Records.best(course, planeId)
    if not figure then
        for _, otherId in pairs(CS.Zarn.CfgDataCollection.GetPlaneEtcInfoCfgData():GetPlaneList()) do
            local other, otherStars = Records.best(course, otherId)
            if other and (not figure or course.isBetter(other, figure)) then planeId, figure, stars = otherId, other, otherStars end
        end
    end
    if figure then return course.format(figure), stars, planeId end
end

-- Stores what a go has bettered, and returns its result. The record is that of the plane with which the battle began.
function Records.keep(course, figure, stars)
    local planeId = BattleManager and BattleManager.planeId or SelectPlaneManager:GetSelectedPlane()
    local best, mostStars = Records.best(course, planeId)
    local hasScored = figure > 0 or stars > 0
    local isRecord = hasScored and (not best or course.isBetter(figure, best))
    if isRecord then Preferences.SetInt(keyOf(course, planeId, 'Figure'), figure) end
    Preferences.SetInt(keyOf(course, planeId, 'Stars'), math.max(stars, mostStars or 0))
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
