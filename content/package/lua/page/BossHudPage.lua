-- The boss's name and health.
local BossHudPage = require('page.Page'):extend('BossHudPage')

local Guide, Time = require 'battle.Guide', CS.OrrinEngine.Time

local TalkSeconds = 4

-- Takes a battle.boss.BossPlane, who challenges the player.
function BossHudPage:Follow(boss)
    self.boss, self.model.Name = boss, boss.name
    TextManager:ShowSmallTip(boss.name .. ': ' .. LanguageManager:GetValue('BossTalk_' .. CS.Zarn.BattleContext.MissionIndex), TalkSeconds)
end

function BossHudPage:Update()
    local task = Guide.task -- it stands in the same place
    local health, hasRoom = self.boss and self.boss.health, not task or task.endTime ~= nil and Time.Now > task.endTime
    if health ~= self.model.Health then self.model.Health = health end
    if hasRoom ~= self.model.HasRoom then self.model.HasRoom = hasRoom end
end

return BossHudPage
