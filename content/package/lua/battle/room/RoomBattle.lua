-- The BattleManager of a room. The server decides everything and the client's agents bring the planes; this tells the player how it stands.
-- Its modes are made by battle/room/RoomMode.lua.
local Flight, Guide, Modes, Spoils = require 'battle.Flight', require 'battle.Guide', require 'battle.Modes', require 'battle.Spoils'
local Match, Result = require 'battle.room.Match', require 'battle.room.Result'
local Camp, Key, Context, Rooms = CS.Zarn.Camp, CS.Zarn.QX4.CloudMsgKey, CS.Zarn.BattleContext, CS.Nexo.NexoHelper
local Preferences, Time = CS.OrrinEngine.Preferences, CS.OrrinEngine.Time

local SecondsWorthAsking = 60 -- of a battle against AI pilots
local SecondsInTheDark = 1    -- before the result of a battle that has ended while the player was loading
local Begun = 'BattleBegun'   -- a preference: when the player began his last battle with others, in seconds since 1970, and its room

local RoomBattle = setmetatable({}, { __index = require 'battle.BattleManager' })

-- The room's first events can arrive before Start. The picture is still black: no camera has anything to show yet.
function RoomBattle:OnEnable()
    self:Prepare()
    self.mode = Modes.rulesOf(Modes.find(Context.GameMode) or { name = 'TeamFight' }) -- a mode without rules of its own here is shown as one
    self.battlefield, self.isLocal = CS.Nexo.BattlefieldMgr.Inst, Rooms.IsLocalRoom
    if Rooms.MeetingRoom then Flight.mode = Context.GameMode end -- "Fly again" means this battle, whoever chose it
    self.standing = { own = 0, rival = 0, round = 0 } -- the points of the player's side and of the other one
end

-- The room has given out the hash codes, and sends the planes.
function RoomBattle:Start() end

function RoomBattle:Update()
    if self.result then
        if self.resultTime and Time.Now >= self.resultTime then self:ShowResult() end
    elseif self.hasBegun then
        if self.mode.update then self.mode.update() end
    elseif not self.isLoaded then
        if self.battlefield.Player and CS.Nexo.GameRoomMgr.Inst.FinishLoadBattlefield then self:OnLoaded() end
    elseif not self.mode.isReady or self.mode.isReady(self.standing) then
        self:Begin()
    end
end

-- The units are built later in this frame. A plane's entry is seen from its first moment. Films begin in the dark, and so does a spectator's view, because
-- his camera has to find somebody first.
function RoomBattle:OnLoaded()
    self.isLoaded = true
    Match.knownAs[UserProfile.UserAlias] = self.battlefield.Player.NickName
    if self.battlefield.Player.IsAlive and not self.mode.isReady then CS.Zarn.FadeControl.Inst:SetToTransparent() end
end

function RoomBattle:Begin()
    self.hasBegun, self.isFlying, self.beginTime = true, true, Time.Now - self:SecondsBefore()
    if CS.Zarn.FadeControl.Inst.IsBlocking then CS.Zarn.FadeControl.Inst:Fadein(1) end
    if self.mode.begin then self.mode.begin(self.standing) else self.mode.tellTask(self.mode.task) end
    self:OnUnitData()
    if self.board then luaPageMgr:ShowSurfacePage('ScorePage') end
end

-- Whoever is back in a battle, after his game was killed or by way of the sign-in, is paid for all the time since he first began it.
-- Also finds out whether he isBack.
function RoomBattle:SecondsBefore()
    if self.isLocal then return 0 end -- nobody comes back to such a room
    local room, now = CS.Nexo.GameRoomMgr.Inst.RoomName, os.time()
    local begun, last = Preferences.GetString(Begun, ''):match('(%d+) (.+)')
    self.isBack = last == room
    if self.isBack then return math.max(0, now - begun) end

    Preferences.SetString(Begun, now .. ' ' .. room)
    Preferences.Save() -- now, because later it would stall a frame of the fight
    return 0
end

-- The plane is still there. The room tells of its death by its unit data. Whoever joins late hears first of all that was lost before.
function RoomBattle:OnUnitLost(unit)
    if self.hasBegun and self.mode.onUnitLost then self.mode.onUnitLost(unit) end
end

function RoomBattle:OnUnitData()
    local player = self.battlefield.Player
    if not self.hasBegun or self.result then return end
    if self.mode.isRanked then self:Rank() end
    self.board = self.mode.board(self.standing, player, self.battlefield.AllPlayers)

    if player.IsAlive == self.isFlying then return end
    self.isFlying = player.IsAlive
    if not self.isFlying then return self:AnnouncePlane(player) end
    Guide.task = nil
    if self.mode.onRevival then self.mode.onRevival() end
end

-- Whether anybody has planes left for whom the battle goes on.
function RoomBattle:GoesOnWithout(player)
    for _, other in pairs(self.battlefield.AllPlayers) do
        local counts = (player.Camp == Camp.Null or other.Camp == player.Camp) and not (self.mode.endsWithPlayers and other.AI ~= 0)
        if other ~= player and counts and other.LifeCount > 0 then return true end
    end
    return false
end

-- The planes that the player has brought are flown in turn, so the next one may be of another kind.
function RoomBattle:AnnouncePlane(player)
    if player.LifeCount == 0 then
        Guide.task = nil
        if self:GoesOnWithout(player) then Guide.ask('TaskOutOfPlanes') end
        return
    end

    local _, planeId = CS.Nexo.GameRoomMgr.Inst:VerifyPlayerPlane(player.HashCode, 0, player.DieCount)
    if planeId == 0 or self.mode.waitTask ~= 'TaskWaitForPlane' then return Guide.ask(self.mode.waitTask) end
    Guide.ask('TaskNextPlane', nil, nil, LanguageManager:GetValue('PlaneName_' .. planeId))
end

-- Markers show the ranks, and AI pilots hunt the leader.
function RoomBattle:Rank()
    self.battlefield:SortAllPlayers(true)
    for index, player in pairs(self.battlefield.AllPlayers) do player.Rank = index + 1 end
end

function RoomBattle:OnBattlefieldInfo(info)
    local function read(key) return info:ContainsKey(key) and info[key] or 0 end
    local before, own, rival = self.standing, Result.bySide(read(Key.RedScore), read(Key.BlueScore))
    self.standing = { own = own, rival = rival, round = read(Key.RoundIndex), isOvertime = read(Key.IsInOvertime) == 1 }
    if info:ContainsKey(Key.GameTime) then self.standing.roundEnd = read(Key.RoundStartTime) + read(Key.GameTime) * 1000 end
    if self.standing.isOvertime and not before.isOvertime then CS.Zarn.AudioUtils.OnEnterGameOverTime() end
    if self.hasBegun and self.mode.onStanding then self.mode.onStanding(self.standing, before) end
    self:OnUnitData()
end

function RoomBattle:FinishBattle_Online(content, isEarlyExit)
    if isEarlyExit then return self:Leave() end
    local result = Result.read(content, self.mode)
    if not result then return self:MissEnd() end
    CS.OrrinEngine.Log.Info(string.format('The battle is over at %d : %d for camp %d', self.standing.own, self.standing.rival, Context.PlayerCamp))
    result.isOfGroup = CS.Nexo.GameRoomMgr.Inst.IsInGroup
    self.beginTime = self.beginTime or Time.Now - self:SecondsBefore() -- he may have fought before, and still be loading now
    result.isOfRestart = CS.Zarn.GroupMgr.IsRejoinBattle or self.isBack -- the former is false again as soon as the group has met
    self:Finish(result)
    if not self.hasBegun then self.resultTime = Time.Now + SecondsInTheDark end
    if not result.isOfGroup then Rooms.LeaveRoom() end -- a group hears in the room where it meets again
end

-- The player was still loading when the others' battle ended. He had no plane in it yet.
function RoomBattle:MissEnd()
    require('page.ConfirmPage'):ShowWithAll('Tip', 'BattleIsOver', 'Ok', function() self:Leave() end, nil, nil, nil, nil, false, false)
end

function RoomBattle:ShowResult()
    luaPageMgr:HideAllPopPage()
    luaPageMgr:Hide('ScorePage')
    _BattleManager.ShowResult(self)
end

function RoomBattle:CanPause() return self.isLocal end

function RoomBattle:IsPeaceful() return Context.GameMode == CS.Zarn.QX4.GameMode.NEXO_FREE_FLIGHT end

-- The room lets nobody back in who has given up. Who fights AI pilots alone only loses what he has achieved, which is not much at first.
function RoomBattle:AskToLeave(leave)
    local isAtStart = self.isLocal and self:Seconds() < SecondsWorthAsking
    if self.result or isAtStart or self:IsPeaceful() then return leave() end

    local ConfirmPage = require 'page.ConfirmPage'
    if self.isLocal then return ConfirmPage:Warn('LeaveFight', 'LeaveFightWarning', 'LeaveFight', leave) end
    ConfirmPage:Warn('LeaveBattle', 'LeaveBattleWarning', 'LeaveBattle', leave)
end

-- Who is cut off from his friends because the host has closed the game, or because the line stays down, gets no result. He is paid for the time.
function RoomBattle:PayIfCutOff()
    if not Rooms.MeetingRoom or not CS.Nexo.GameRoomMgr.Inst.IsInBattle or Rooms.IsInRoom or self:IsPeaceful() then return end
    if not Spoils.grantEarly(self.mode.name, nil, self:Seconds(), self.isBack) then return end
    Preferences.DeleteKey(Begun) -- he may come back, and is paid for this time now
    Preferences.Save()
end

function RoomBattle:Close()
    self:PayIfCutOff()
    _BattleManager.Close(self)
end

-- Whoever reads that the host has gone may also close the window.
function RoomBattle:OnDestroy()
    self:PayIfCutOff()
    _BattleManager.OnDestroy(self)
end

-- The battle is closed first, or leaving its room would start a reconnect.
function RoomBattle:Abandon()
    if CS.Nexo.GameRoomMgr.Inst.IsInBattle then CS.Zarn.Game.CloudContainer:EarlyExit { [Key.Position] = Context.PlayerPosition } end -- a flag drops there
    self.resultTime = nil
    self:Close()
    Rooms.LeaveRoom()
end

-- Only leaving ends a free flight, so whoever came with a group looks for the next one.
function RoomBattle:Leave(scene)
    if self:IsPeaceful() and CS.Nexo.GameRoomMgr.Inst.IsInGroup then require('battle.room.Rejoin').wantsGroup = true end
    self:Abandon()
    _BattleManager.Leave(self, scene)
end

return RoomBattle
