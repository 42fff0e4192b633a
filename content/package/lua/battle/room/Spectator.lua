-- Tells a player without a plane whom he is watching. Once he has no planes left, a key moves on to the next pilot.
local Keys, NextTarget = CS.Zarn.PilotKeys, CS.Zarn.PilotAction.NextTarget
local Camera, Cut = CS.Zarn.WatchFightMgr, CS.Zarn.WatchFightMode.WatchMainSubTarget

local Spectator = {}

-- Empty while nobody is watched.
function Spectator.describe(page)
    if not page.watched then return '' end
    local text = LanguageManager:GetValue('Watching', page.watched.NickName)
    return page.isOut and text .. '   ·   ' .. LanguageManager:GetValue('WatchNext', Keys.NameOf(NextTarget)) or text
end

-- The unit is nil while nobody is watched.
function Spectator.show(page, unit)
    page.watched = unit
    page:Tell('')
end

-- To be called in every frame in which the HUD page is watching.
function Spectator.update(page)
    local camera = Camera.Inst
    if page.isOut and Keys.WasPressed(NextTarget) then camera:OnSwitchWatchTarget(Cut) end
    local unit = not camera.ForcePause and camera.MainTarget or nil
    if unit ~= page.watched then Spectator.show(page, unit) end
end

return Spectator
