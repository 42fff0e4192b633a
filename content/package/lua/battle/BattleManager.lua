-- What all solo battles share: the player flies, may be lost and comes back, and the mode says what else there is to do.
-- A mode is a table in battle/modes: where the player starts, and functions for what it wants to hear.
local PlayerPlane = require 'battle.PlayerPlane'
local Mode, Context, Time = CS.Zarn.QX4.GameMode, CS.Zarn.BattleContext, CS.OrrinEngine.Time

local SecondsToNextPlane = 3

local modes = {
    [Mode.SURVIVAL] = 'FreeFlight',
}

_BattleManager = {}

function _BattleManager:new() return setmetatable({}, { __index = self }) end

function _BattleManager:OnEnable() CS.Zarn.FadeControl.Inst:Fadein(1) end -- battles begin black

function _BattleManager:Start()
    CS.Zarn.HashCodeMgr.Reset()
    self.mode = require('battle.modes.' .. (modes[Context.GameMode] or modes[Mode.SURVIVAL]))
    self:Spawn()
end

function _BattleManager:Spawn()
    self.respawnTime = nil
    local start = self.mode.start()
    self.player = PlayerPlane.create(start.position, start.heading)
end

function _BattleManager:Update()
    if self.respawnTime and Time.Now >= self.respawnTime then self:Spawn() end
end

function _BattleManager:OnPlayerLost() self.respawnTime = Time.Now + SecondsToNextPlane end

-- Ends the battle for good.
function _BattleManager:Leave()
    CS.Zarn.BattleManager.Inst:SetIsFinished(true)
    CS.Nexo.GameRoomMgr.Inst:ManualClose()
    Context.ClearOnGameOver()
    CS.Zarn.Loader.LoadSceneAsync('Level2')
end

function _BattleManager:FinishBattle_Online(_, _) self:Leave() end

function _BattleManager:OnDisable() end

function _BattleManager:OnDestroy() Context.ClearWhenLeaveBattlefield() end

return _BattleManager
