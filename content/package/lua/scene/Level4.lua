-- The battle. Escape or Start pauses it, and so does leaving its window.
Level4 = require('scene.SceneScript'):extend()

require 'battle.TextManager'
require 'battle.BattleUIAgent'
local Film, HitFeedback = require 'battle.Film', require 'battle.HitFeedback'
local Commands, Keys, Time = CS.Zarn.PilotCommands, CS.Zarn.PilotKeys, CS.Zarn.TimeEx

function Level4:Update()
    BattleManager:Update()
    if Keys.WasPausePressed and not Commands.IsInMenu then self.wantsPause = true end
    if not self.isShown then
        if not CS.Nexo.GameRoomMgr.Inst.FinishLoadBattlefield then return end -- the loading page is still there
        self.isShown = true
        BGMController:PlayBattleMusic()
        luaPageMgr:ShowBasePage('HUDPage')
        HitFeedback.begin(luaPageMgr:GetPage('HUDPage'))
        luaPageMgr:ShowSurfacePage('GuidePage')
    end
    Film.update()
    if self.wantsPause and not Commands.IsInMenu then
        self.wantsPause = false
        luaPageMgr:ShowPopPage('PausePage')
    end
end

function Level4:OnApplicationFocus(isFocused) self.wantsPause = not isFocused and BattleManager:CanPause() end

function Level4:OnDestroy()
    Film.stop()
    HitFeedback.stop()
    Time.ResumeTime()
end
