-- Playing with others: the groups that wait for players or, once the player is in a group, its seats. The group goes into its battles together.
local Page = require 'page.Page'
local GroupPage = Page:extend('GroupPage')

local Modes, OnlineBattles, GroupLoadout = require 'battle.Modes', require 'core.OnlineBattles', require 'core.GroupLoadout'
local Match, PlanesInTurn, GroupChat = require 'battle.room.Match', require 'page.PlanesInTurn', require 'chat.GroupChat'
local Zarn = CS.Zarn
local GroupMgr, Key, Mode = Zarn.GroupMgr, Zarn.QX4.CloudMsgKey, Zarn.QX4.GameMode

local Terrain = Zarn.TerrainName

-- What a group can fight. Some battles have a landscape of their own, fewer seats than a group, their own clock, or no AI pilots.
local Battles = {
    { mode = Mode.NEXO_VER_4V4 },
    { mode = Mode.NEXO_ACT_CFB },
    { mode = Mode.NEXO_ACT_BDB, terrain = Terrain.HD },
    { mode = Mode.NEXO_ACT_TSC },
    { mode = Mode.NEXO_ACT_SC },
    { mode = Mode.NEXO_ACT_MELEE },
    { mode = Mode.NEXO_AirIntercept, terrain = Terrain.Dubai, seats = 2, hasOwnClock = true },
    { mode = Mode.NEXO_ESCORTAIRBUS, terrain = Terrain.Dubai, seats = 2, hasOwnClock = true },
    { mode = Mode.NEXO_FREE_FLIGHT, terrain = Terrain.HD, seats = 6, hasOwnClock = true, isPeaceful = true },
}
local TerrainWords = { [Terrain.HY] = 'Sea', [Terrain.Dubai] = 'City', [Terrain.Dubai1] = 'City' }
local TimeChoice = { 0, 180, 300, 600 } -- seconds; 0 leaves it to the mode

local Seats = 8
local SidePlaces = { 0, 2, 4, 6 } -- the other side has the odd ones
local GroupIsGone = 2 -- the server's code
local SecondsToDepart = 15 -- the longest way from a found battle to its loading page

local function words(key, ...) return LanguageManager:GetValue(key, ...) end

local function nameOfMode(mode)
    if mode == Mode.NEXO_FREE_FLIGHT then return words('FlyTogether') end -- its card is named after the coast
    local entry = Modes.find(mode)
    return words(entry and entry.name or 'RoomBattles')
end

-- A member's property, which may be missing.
local function read(member, key)
    local isFound, value = member:TryGetValue(tostring(key))
    return isFound and value or nil
end

-- The entry after the present one.
local function nextOf(choice, value)
    for i, entry in ipairs(choice) do
        if entry == value then return choice[i % #choice + 1] end
    end
    return choice[1]
end

local function battleOf(mode)
    for _, battle in ipairs(Battles) do
        if battle.mode == mode then return battle end
    end
    return Battles[1]
end

function GroupPage:OnCreate()
    self.isWaiting = false
    self:OnEnter('ChatLine', self.Say)
end

function GroupPage:OnBringIn()
    self.departure, self.group, self.model.Line = nil, nil, ''
    local function show() self:Show() end
    self.listeners = {
        OnGroupListUpdateEvent = show, OnGroupUpdateEvent = show, OnDisconnectEvent = show,
        OnLeaveGroupEvent = function() self:Depart() end,
    }
    for event, listener in pairs(self.listeners) do GroupMgr['add_' .. event](listener) end
    self.onReconnected = function() self:FollowLobby() end
    Zarn.RealtimeMgr.add_OnReconnectedEvent(self.onReconnected)
    self.onChat = function() self.model.Chat = GroupChat.text() end
    LuaMessenger:AddListener(GroupChat.Changed, self.onChat)
    self.onChat()
    self:Show()
    self:FollowLobby()
end

function GroupPage:OnDismiss()
    for event, listener in pairs(self.listeners) do GroupMgr['remove_' .. event](listener) end
    Zarn.RealtimeMgr.remove_OnReconnectedEvent(self.onReconnected)
    LuaMessenger:RemoveListener(GroupChat.Changed, self.onChat)
    if GroupMgr.Exist and not GroupMgr.Inst.InGroup then GroupMgr.Inst:UnSubs() end
end

function GroupPage:FollowLobby()
    if GroupMgr.Exist and not GroupMgr.Inst.InGroup then GroupMgr.Inst:LoginAndSubs() end
end

-- Waits for the server's answer, and tells the player if it is no. The page may be closed meanwhile.
function GroupPage:Ask(request)
    if self.isWaiting then return end
    self.isWaiting = true
    self:Show()
    GroupMgr.Inst:StartRoutine(function()
        local task = request()
        coroutine.yield(task)
        self.isWaiting = false
        local reply = task.IsCompletedSuccessfully and task.Result
        if not reply or not reply.Success then
            TipsMgr:Create(words(reply and reply.Code == GroupIsGone and 'GroupIsGone' or 'GroupRefused'), TipsType.Warning)
        end
        if not self.Host.Shown then return end
        if reply and reply.Code == GroupIsGone then self:FollowLobby() end
        self:Show()
    end)
end

local function isOnline() return GroupMgr.Exist and Zarn.RealtimeMgr.Inst.IsLogin end

function GroupPage:Show()
    local group = GroupMgr.Exist and GroupMgr.Inst.CurrentGroup or nil
    if self:IsDeparting(group) then return end
    self.group = group
    self.model.IsInGroup, self.wasOnline = group ~= nil, isOnline()
    if group then self:ShowGroup(group) else self:ShowLobby() end
end

-- The client leaves the group when its battle is about to load. The page then stays as it is: the lobby would look as if the group had broken up.
function GroupPage:IsDeparting(group)
    if not group and self.group and self.group.MatchSuccess then self.departure, self.group = SecondsToDepart, nil end
    return self.departure ~= nil
end

-- The lobby

function GroupPage:ShowLobby()
    local rows = {}
    for _, group in pairs(GroupMgr.Exist and GroupMgr.Inst.DisplayGroups or {}) do
        rows[#rows + 1] = {
            id = group.Id, mode = group.GameModeInt, roomLevel = group.RoomLevel,
            Leader = group.CreatorName, Battle = nameOfMode(group.GameModeInt), Players = group.PlayerCount, Places = group.MaxPlayerCount,
        }
    end
    self.model.Groups, self.model.CanAsk = rows, self.wasOnline and not self.isWaiting
    self.model.LobbyState = not self.wasOnline and 'GroupOffline' or #rows == 0 and 'NoOpenGroups' or 'OpenGroupsTip'
end

function GroupPage:QuickBattle() self:Ask(function() return GroupMgr.Inst:GroupQuikMatch() end) end

function GroupPage:FoundGroup()
    local groups = GroupMgr.Inst
    self:Ask(function() return groups:GroupAutoMatch(nil, Battles[1].mode, GroupLoadout.OtherMatch, OnlineBattles.terrains[1], 0, false, Match.level()) end)
end

-- On the leader's side, as long as there is a place.
function GroupPage:Join(row)
    self:Ask(function() return GroupMgr.Inst:JoinGroupMatch(row.id, row.mode, row.roomLevel, SidePlaces[1], SidePlaces) end)
end

-- The group

function GroupPage:ShowGroup(group)
    local groups, model = GroupMgr.Inst, self.model
    local isLeader, isWaiting = groups:IsMasterUser(), not group.IsMatching
    local isReady = group:IsReady(Zarn.Identifys.UserId)
    model.Seats = self:SeatsOf(group, isLeader and isWaiting, not isLeader and isWaiting)
    model.Battle, model.Landscape, model.Time, model.Level = self:Settings(group)
    local battle = battleOf(group.GameMode)
    model.CanChange = isLeader and isWaiting and not self.isWaiting
    model.CanChangeLandscape, model.CanChangeTime = model.CanChange and not battle.terrain, model.CanChange and not battle.hasOwnClock
    model.CanChangeLevel = model.CanChange and not battle.isPeaceful
    model.CanGo = not self.isWaiting and (isWaiting and (not isLeader or group:AllReady()) or not isWaiting and group.Cancelable)
    model.Go = not isWaiting and 'Cancel' or isLeader and 'StartBattle' or isReady and 'NotReady' or 'Ready'
    if isWaiting then self.found = nil elseif not group.Cancelable then self.found = group.Id end
    model.IsSearching = not isWaiting and self.found ~= group.Id -- a found battle can soon be called off again, in case it never loads
    model.State = model.IsSearching and 'SearchingBattle' or not isWaiting and 'BattleBegins'
        or isLeader and (not group:AllReady() and 'GroupNotReady' or group.PlayerCount < (battle.seats or Seats) and 'GroupCanStart' or 'GroupIsFull')
        or isReady and 'GroupWaitsForLeader' or 'GroupAsksReady'
    PlanesInTurn.show(self, group.GameMode)
    self.shownState, self.shownCancelable = group.GroupState, group.Cancelable
    if isWaiting and not self.isWaiting then
        self:Advertise(group, isLeader)
        self:SetLevel(group, isLeader)
        self:BringPlanes(group)
    end
end

-- The lobby lists a group under the name of the member who has advertised it, so each new leader does that.
function GroupPage:Advertise(group, isLeader)
    if isLeader and self.advertised ~= group.Id then GroupMgr.Inst:SendToChannel('') end
    self.advertised = isLeader and group.Id or nil
end

-- A group that has met again after a battle has no level yet.
function GroupPage:SetLevel(group, isLeader)
    if not isLeader or group.RoomLevel > 0 or self.leveled == group.Id then return end
    self.leveled = group.Id
    GroupMgr.Inst:ChangeRoomLevel(Match.level())
end

-- What a member brings was chosen for one kind of battle. When the leader turns to another, it is chosen anew. To a campaign members also
-- bring the AI's planes, which depend on the level.
function GroupPage:BringPlanes(group)
    local isMember, own = group.ActorProperties:TryGetValue(Zarn.RealtimeMgr.Inst.ClientId)
    local mode, isCampaign = group.GameMode, Zarn.QX4.GameModeHelper.IsCampaignMode(group.GameMode)
    local wanted = isCampaign and mode .. ' ' .. group.RoomLevel or mode
    if not isMember or self.broughtFor == wanted or not isCampaign and read(own, Key.GameMode) == mode then return end
    self.broughtFor = wanted
    GroupLoadout.bring()
end

function GroupPage:Settings(group)
    local battle = battleOf(group.GameMode)
    local time = (battle.hasOwnClock or group.GameTime == 0) and words('UsualTime') or words('MinutesShort', group.GameTime // 60)
    local level = Match.levels[math.max(1, math.min(#Match.levels, group.RoomLevel))]
    return nameOfMode(group.GameMode), words(TerrainWords[group.TerrainName] or 'Coast'), time, battle.isPeaceful and '–' or words(level.name)
end

-- The even places are one side, the odd ones the other, if the battle has sides. Names are what players have typed: the template shows them without markup.
-- A battle with fewer seats has the leader's side first.
function GroupPage:SeatsOf(group, canKick, canMove)
    local seats, ownSide = {}, GroupMgr.Inst.RejoinDisplayPosition % 2
    local hasSides = not Zarn.QX4.GameModeHelper.IsNullCampMode(group.GameMode) and not battleOf(group.GameMode).isPeaceful
    for place = 0, Seats - 1 do
        local color = not hasSides and 'textDim' or place % 2 == ownSide and 'friend' or 'enemy'
        seats[place + 1] = { place = place, Name = words('FreeSeat'), State = '', Color = color, CanTake = canMove }
    end
    for id, member in pairs(group.ActorProperties) do
        local seat = seats[checkint(read(member, Key.DisplayPosition)) + 1]
        if seat then
            local isLeader, isOwn = id == group.MasterCid, id == Zarn.RealtimeMgr.Inst.ClientId
            seat.id, seat.IsTaken, seat.IsOwn, seat.CanTake = id, true, isOwn, false
            seat.Name = tostring(read(member, Key.NickName) or '')
            seat.IsReady = isLeader or read(member, Key.Opinion) == true
            seat.State = words(isLeader and 'GroupLeader' or seat.IsReady and 'Ready' or 'NotReady')
            seat.CanKick = canKick and not isOwn
        end
    end
    return self:Limited(seats, (battleOf(group.GameMode).seats or Seats) - group.PlayerCount)
end

-- All taken seats, and no more free ones than the battle has left.
function GroupPage:Limited(seats, free)
    local shown = {}
    for _, seat in ipairs(seats) do
        if not seat.IsTaken then free = free - 1 end
        if seat.IsTaken or free >= 0 then shown[#shown + 1] = seat end
    end
    return shown
end

-- The hangar tells the group of the new choice.
function GroupPage:OnIsChosenChanged(option, isChosen)
    local group = GroupMgr.Inst.CurrentGroup
    if isChosen and group then PlanesInTurn.choose(self, option, group.GameMode) end
end

function GroupPage:Kick(seat) self:Ask(function() return GroupMgr.Inst:RemovePlayer(seat.id) end) end

-- A member asks for a place when he joins, so he joins anew. The leader's leaving would give the group to another.
function GroupPage:Take(seat)
    local groups = GroupMgr.Inst
    local group = groups.CurrentGroup
    self:Ask(function()
        self.isMoving = true
        coroutine.yield(groups:LeftGroup(false))
        self.isMoving = false
        return groups:JoinGroupMatch(group.Id, group.GameMode, group.RoomLevel, seat.place)
    end)
end

-- To the next battle that has a seat for everybody.
function GroupPage:ChangeBattle()
    local groups = GroupMgr.Inst
    local group = groups.CurrentGroup
    local battle = battleOf(group.GameMode)
    repeat battle = nextOf(Battles, battle) until (battle.seats or Seats) >= group.PlayerCount
    local terrain = battle.terrain or group.TerrainName == Terrain.Dubai and Terrain.Dubai1 or group.TerrainName
    self:Ask(function() return groups:UpdateGroupProperty { gameMode = battle.mode, terrain = terrain } end)
end

-- The leader's next group begins with the same level.
function GroupPage:ChangeLevel()
    local groups = GroupMgr.Inst
    Match.setLevel(groups.CurrentGroup.RoomLevel % #Match.levels + 1)
    self:Ask(function() return groups:ChangeRoomLevel(Match.level()) end)
end

function GroupPage:ChangeLandscape()
    local groups = GroupMgr.Inst
    self:Ask(function() return groups:ChangeTerrain(nextOf(OnlineBattles.terrains, groups.CurrentGroup.TerrainName)) end)
end

function GroupPage:ChangeTime()
    local groups = GroupMgr.Inst
    self:Ask(function() return groups:ChangeGameTime(nextOf(TimeChoice, groups.CurrentGroup.GameTime)) end)
end

-- The main button: the leader starts, the others say that they are ready, and all can call a search off.
function GroupPage:GoOn()
    local groups = GroupMgr.Inst
    local group = groups.CurrentGroup
    if not group then return end
    if group.IsMatching then return groups:CancelMatch() end
    self:Ask(function()
        if groups:IsMasterUser() then return groups:StartMatch() end
        return groups:ChangeOpinion(not group:IsReady(Zarn.Identifys.UserId))
    end)
end

function GroupPage:Leave() self:Ask(function() return GroupMgr.Inst:LeftGroup(false) end) end

-- A group goes on searching while its players look at the hangar. A quick battle has no group behind it, so it is called off.
function GroupPage:Close()
    local group = GroupMgr.Exist and GroupMgr.Inst.CurrentGroup
    if group and group.GameMode == Mode.NEXO_VER_QuickMatch and group.IsMatching and group.Cancelable and not group.MatchSuccess then
        GroupMgr.Inst:CancelMatch()
        self:Leave()
    end
    Page.Close(self)
end

GroupPage.OnTapClose = GroupPage.Close

-- The player has left, or the client has for a battle that is about to load.
function GroupPage:Depart()
    if self.isMoving then return end
    self:Show()
    if self.departure then return end
    self:FollowLobby()
end

-- Some changes of the group come without an event.
function GroupPage:Update(seconds)
    if self.departure then
        self.departure = self.departure - seconds
        if self.departure > 0 then return end
        self.departure = nil -- the battle's room could not be entered
        self:Show()
        return self:FollowLobby()
    end
    if isOnline() ~= self.wasOnline then self:Show() end
    local group = GroupMgr.Exist and GroupMgr.Inst.CurrentGroup
    if not group then return end
    if group.GroupState ~= self.shownState or group.Cancelable ~= self.shownCancelable then self:Show() end
end

-- The chat

function GroupPage:Say()
    local line = CS.InputFilter.Filter(self.model.Line)
    self.model.Line = ''
    if line ~= '' then GroupMgr.Inst:ChatInGroup(line) end
end

return GroupPage
