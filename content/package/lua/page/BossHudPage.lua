-- The boss's name and health, and his challenge.
local BossHudPage = require('page.Page'):extend('BossHudPage')

local Guide, Time = require 'battle.Guide', CS.OrrinEngine.Time

local FadeSeconds, TalkSeconds = 0.3, 4

-- Takes a battle.boss.BossPlane.
function BossHudPage:Follow(boss)
    self.boss, self.model.Name = boss, boss.name
    self.Host:Part('Talk', CS.Zarn.InGameLabelItem):ShowText(FadeSeconds, FadeSeconds, TalkSeconds, boss.name, '')
end

function BossHudPage:Update()
    local task = Guide.task -- it stands in the same place
    local health, hasRoom = self.boss and self.boss.health, not task or task.endTime ~= nil and Time.Now > task.endTime
    if health ~= self.model.Health then self.model.Health = health end
    if hasRoom ~= self.model.HasRoom then self.model.HasRoom = hasRoom end
end

return BossHudPage
