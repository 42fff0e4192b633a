-- The battle. Escape pauses it.
Level4 = require('scene.SceneScript'):extend()

require 'page.ConfirmPage'
local Input, Key, Time = CS.OrrinEngine.Input, CS.OrrinEngine.Key, CS.Zarn.TimeEx

function Level4:Update()
    BattleManager:Update()
    if self.isPaused and not luaPageMgr:IsPageActive('ConfirmPage') then
        self.isPaused = false
        Time.ResumeTime()
    elseif not self.isPaused and Input.WasPressed(Key.Escape) then
        self.isPaused = true
        Time.PauseTime()
        ConfirmPage:ShowWithAll('Paused', 'PausedTip', nil, nil, 'Hangar', function() BattleManager:Leave() end, 'GoOn', nil, true, false)
    end
end

function Level4:OnDestroy() Time.ResumeTime() end
