-- The three stars of a course: part_Stars.
local Color, Image = CS.OrrinEngine.Color, CS.OrrinEngine.Image

local Earned, Open = Color(1, 0.75, 0.25), Color(0.2, 0.29, 0.37)

local Stars = {}

function Stars.show(part, count)
    for i = 1, part.ChildCount do part:Child(i - 1).WorldObject:GetComponent(Image).Color = i <= count and Earned or Open end
end

return Stars
