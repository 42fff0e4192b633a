-- The options for the planes that the player flies in turn, one after each loss. The one that is chosen goes first.
local PlanesInTurn = {}

-- Fills the page's "Planes" and "HasPlanes" for a battle of that mode.
function PlanesInTurn.show(page, mode)
    local planes, names = {}, {}
    for i, id in ipairs(SelectPlaneManager:GetPlaneList(mode)) do
        names[i] = string.format('%d  %s', i, LanguageManager:GetValue('PlaneName_' .. id))
        planes[i] = { Name = names[i], IsChosen = i == 1, plane = id }
    end
    local order = table.concat(names)
    if order == page.planeOrder then return end -- new options would take the selection from somebody who uses the keyboard
    page.planeOrder, page.model.HasPlanes, page.model.Planes = order, #planes > 1, planes
end

function PlanesInTurn.choose(page, option, mode)
    SelectPlaneManager:Select(option.plane)
    PlanesInTurn.show(page, mode)
end

return PlanesInTurn
