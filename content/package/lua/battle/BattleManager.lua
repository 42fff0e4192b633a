-- What all solo battles share: the player flies, may be lost and comes back, and the mode says what else there is to do.
-- A mode is a table in battle/modes: start(place) tells where the player begins; goal (a text), begin(plane),
-- update(plane) and leave() are optional.
local PlayerPlane = require 'battle.PlayerPlane'
local Flight = require 'battle.Flight'
local Mode, Context, Time = CS.Zarn.QX4.GameMode, CS.Zarn.BattleContext, CS.OrrinEngine.Time

local SecondsToNextPlane = 3
local GoalSeconds = 10

local modes = {
    [Mode.SURVIVAL] = 'FreeFlight',
    [Mode.CareerN] = 'RingCourse',
    [Mode.CareerR] = 'TakeOffAndLanding',
}

_BattleManager = {}

function _BattleManager:new() return setmetatable({}, { __index = self }) end

function _BattleManager:OnEnable() CS.Zarn.FadeControl.Inst:Fadein(1) end -- battles begin black

function _BattleManager:Start()
    CS.Zarn.HashCodeMgr.Reset()
    BattleStatusMgr:Reset()
    self.mode = require('battle.modes.' .. modes[Context.GameMode])
    self:Spawn(false)
end

function _BattleManager:Spawn(isRevived)
    self.respawnTime = nil
    local start = self.mode.start(Flight.place)
    self.player = PlayerPlane.create(start.position, start.heading, isRevived)
    if self.mode.begin then self.mode.begin(self.player) end
end

function _BattleManager:Update()
    if self.respawnTime then
        if Time.Now >= self.respawnTime then self:Spawn(true) end
    elseif self.mode.update then
        self.mode.update(self.player)
    end
end

function _BattleManager:OnPlayerLost() self.respawnTime = Time.Now + SecondsToNextPlane end

-- Once the player can read it.
function _BattleManager:TellGoal()
    if self.mode.goal then TextManager:ShowSmallTip(LanguageManager:GetValue(self.mode.goal), GoalSeconds) end
end

function _BattleManager:ShowResult(message) luaPageMgr:ShowPopPage('ResultPage', { Message = message }) end

-- Back to the hangar.
function _BattleManager:Leave()
    CS.Zarn.BattleManager.Inst:SetIsFinished(true)
    CS.Nexo.GameRoomMgr.Inst:ManualClose()
    Context.ClearOnGameOver()
    CS.Zarn.Loader.LoadSceneAsync('Level2')
end

function _BattleManager:FinishBattle_Online(_, _) self:Leave() end

function _BattleManager:OnDisable() end

function _BattleManager:OnDestroy()
    if self.mode and self.mode.leave then self.mode.leave() end -- no mode: it ended before its start
    Context.ClearWhenLeaveBattlefield()
end

return _BattleManager
