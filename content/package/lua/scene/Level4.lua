-- The battle. Escape pauses it.
Level4 = require('scene.SceneScript'):extend()

require 'battle.TextManager'
require 'battle.BattleUIAgent'
local Input, Time = CS.OrrinEngine.Input, CS.Zarn.TimeEx
local Escape, Start = CS.OrrinEngine.Key.Escape, CS.OrrinEngine.GamepadButton.Start

function Level4:Update()
    BattleManager:Update()
    if not self.isShown then
        if not CS.Nexo.GameRoomMgr.Inst.FinishLoadBattlefield then return end -- the loading page is still there
        self.isShown = true
        luaPageMgr:ShowBasePage('HUDPage')
        luaPageMgr:ShowSurfacePage('GuidePage')
    end
    if (Input.WasPressed(Escape) or Input.WasPressed(Start)) and not Time.IsPaused then luaPageMgr:ShowPopPage('PausePage') end
end

function Level4:OnDestroy() Time.ResumeTime() end
