-- What all solo battles share: the player flies, may be lost and comes back, and the mode says what else there is to do.
-- A mode is a table in battle/modes with an entry in battle/Modes.lua: start(place) tells where the player begins and begin(plane) hears
-- of each new plane; update(isFlying), onUnitLost(unit) and leave() are optional. So are load(), which runs behind the loading page,
-- and intro(onEnd), which plays a film before the player has a plane. A fight that counts even if the player leaves it has giveUp(), which returns his
-- result so far or nil; one that doesn't has hasProgress(), which says whether he would lose anything.
local Flight, Guide, Modes, PlayerPlane = require 'battle.Flight', require 'battle.Guide', require 'battle.Modes', require 'battle.PlayerPlane'
local Crew, Spoils = require 'battle.Crew', require 'battle.Spoils'
require 'battle.FightConsumeMgr' -- now, not at the first shot
local Context, Time = CS.Zarn.BattleContext, CS.OrrinEngine.Time

local SecondsToNextPlane = 3
local SecondsToResult = 1.2
local SecondsToFightResult = 3 -- the last explosion is worth watching

_BattleManager = {}

-- In a room the server has the rules: battle/room/RoomBattle.lua replaces what differs.
function _BattleManager:new() return setmetatable({}, { __index = Context.IsOnlineMode and require 'battle.room.RoomBattle' or self }) end

function _BattleManager:OnEnable() CS.Zarn.FadeControl.Inst:Fadein(1) end -- battles begin black

function _BattleManager:Start()
    CS.Zarn.HashCodeMgr.Reset()
    self:Prepare()
    self.place, self.planeId = Flight.place, SelectPlaneManager:GetSelectedPlane() -- which change as soon as others are chosen
    self.mode = Modes.rulesOf(Modes.find(Context.GameMode, self.place))
    if Crew.fliesIn(Context.GameMode, Flight.place) then Crew.board(SelectPlaneManager:GetSelectedPlane()) end
    if self.mode.load then self.mode.load() end
    if self.mode.intro then CS.Zarn.FadeControl.Inst:Fadeout(0) else self:Spawn(false) end -- until the intro there is nothing to see
end

function _BattleManager:Prepare()
    BattleStatusMgr:Reset()
    CS.Zarn.FightConsumeMgr.Clear()
end

function _BattleManager:Spawn(isRevived)
    self.respawnTime, self.beginTime = nil, self.beginTime or Time.Now
    local start = self.mode.start(self.place)
    self.player = PlayerPlane.create(start.position, start.heading, isRevived)
    self.mode.begin(self.player)
end

-- The intro waits for the HUD, with which the units in it register.
function _BattleManager:PlayIntro()
    if self.hasIntroBegun or not CS.Zarn.MiniMapManager.Exist then return end
    self.hasIntroBegun = true
    self.mode.intro(function()
        self:Spawn(false)
        CS.Zarn.FadeControl.Inst:Fadein(1)
    end)
end

function _BattleManager:Update()
    if self.result then
        if self.resultTime and Time.Now >= self.resultTime then self:ShowResult() end
        return
    end
    if CS.Zarn.BattleManager.IsGameOver then return end -- the player has left, but the scene lives until the next one has loaded
    if not self.player then return self:PlayIntro() end
    if self.respawnTime and Time.Now >= self.respawnTime then self:Spawn(true) end
    if self.mode.update then self.mode.update(not self.respawnTime) end
end

function _BattleManager:OnUnitLost(unit)
    if not self.result and self.mode.onUnitLost then self.mode.onUnitLost(unit) end
    if self.result or not unit.IsCurrentPlayer then return end
    self.respawnTime = Time.Now + SecondsToNextPlane
    Guide.ask('TaskWaitForPlane')
end

-- Ends the mode. The result is what Records gives, with rows of a language key and two texts; see page/ResultPage.lua for the rest.
-- Fights have a title. Their reward is granted at once, because the player may leave before the page is shown. One that isUnpaid brings none.
function _BattleManager:Finish(result)
    self.result, self.resultTime = result, Time.Now + (result.title and SecondsToFightResult or SecondsToResult)
    if result.title and not result.isUnpaid then result.reward = Spoils.grant(result.stars, self:Seconds(), self.isBack) end
    local outcome = result.isDraw and 'drawn' or result.isLost and 'lost' or result.title and 'won' or 'finished'
    CS.OrrinEngine.Log.Info(string.format('Result: %s, %s, %d of 3 stars', outcome, result.figure, result.stars))
    Guide.task = nil
    BGMController:FadeOut()
    Guide.play(result.isLost and 'mission_lost' or 'mission_won')
    CS.Zarn.AudioUtils.OnBattleFinish(Context.GameMode, result.isDraw and 0 or result.isLost and -1 or 1, 0)
end

-- How long the player has been in the battle.
function _BattleManager:Seconds() return self.beginTime and Time.Now - self.beginTime or 0 end

function _BattleManager:ShowResult()
    self.resultTime = nil
    self:Close()
    luaPageMgr:Hide('HUDPage')
    luaPageMgr:Hide('GuidePage')
    luaPageMgr:ShowPopPage(self.result.page or 'ResultPage')
end

function _BattleManager:Close()
    if CS.Zarn.BattleManager.IsGameOver then return end
    CS.Zarn.BattleManager.Inst:SetIsFinished(true)
    CS.Nexo.GameRoomMgr.Inst:ManualClose()
    Context.ClearOnGameOver()
    LuaMessenger:Broadcast('GameOver')
end

-- Another flight has been chosen.
function _BattleManager:Abandon() end

-- Calls the function once the player is sure that he wants to leave the battle.
function _BattleManager:AskToLeave(leave)
    if self.result or not (self.player and self.mode.hasProgress and self.mode.hasProgress()) then return leave() end
    require('page.ConfirmPage'):Warn('LeaveFight', 'LeaveFightWarning', 'LeaveFight', leave)
end

-- Whether the pause page stops the battle.
function _BattleManager:CanPause() return true end

-- Back to the hangar, or to another scene.
function _BattleManager:Leave(scene)
    self:Close()
    CS.Nexo.NexoHelper.LeaveOfflineMode()
    _Level3.NextLevel = scene or 'Level2'
    CS.Zarn.Loader.LoadSceneAsync('Level3')
end

function _BattleManager:FinishBattle_Online(_, _) self:Leave() end

function _BattleManager:OnDisable() end

-- Leaving, starting again and closing the window all end here.
function _BattleManager:OnDestroy()
    if self.player and not self.result and self.mode.giveUp then Spoils.grantEarly(self.mode.name, self.mode.giveUp(), self:Seconds()) end
    if self.mode and self.mode.leave then self.mode.leave() end -- no mode: it ended before its start
    Guide.reset()
    Crew.leave()
    require('battle.NpcPlane').reset()
    Context.ClearWhenLeaveBattlefield()
end

return _BattleManager
