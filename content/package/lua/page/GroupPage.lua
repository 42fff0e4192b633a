-- Playing with others: the groups that wait for players or, once the player is in a group, its seats. The group goes into its battles together.
-- The page shows how things stand and passes on what the player wants. What a group needs from its members and its leader by itself is the business
-- of core/GroupLoadout and core/GroupLeader.
local Page = require 'page.Page'
local GroupPage = Page:extend('GroupPage')

local Modes, OnlineBattles, GroupLoadout = require 'battle.Modes', require 'core.OnlineBattles', require 'core.GroupLoadout'
local Match, PlanesInTurn, GroupChat = require 'battle.room.Match', require 'page.PlanesInTurn', require 'chat.GroupChat'
local Zarn = CS.Zarn
local GroupMgr, Key, Mode = Zarn.GroupMgr, Zarn.QX4.CloudMsgKey, Zarn.QX4.GameMode

local GameModeHelper, Terrain = Zarn.QX4.GameModeHelper, Zarn.TerrainName
local TerrainWords = { [Terrain.HY] = 'Sea', [Terrain.Dubai] = 'City', [Terrain.Dubai1] = 'City' }
local TimeChoice = { 0, 180, 300, 600 } -- seconds; 0 leaves it to the mode

local SidePlaces = { 0, 2, 4, 6 } -- the other side has the odd ones
local GroupIsGone = 2 -- the server's code
local SecondsToDepart = 3 -- from a found battle to its loading page, if nobody is slow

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

-- The entry after the present one, or with -1 the one before.
local function nextOf(choice, value, step)
    for i, entry in ipairs(choice) do
        if entry == value then return choice[(i - 1 + (step or 1)) % #choice + 1] end
    end
    return choice[1]
end

local function isOnline() return GroupMgr.Exist and Zarn.RealtimeMgr.Inst.IsLogin end

local function currentGroup() return GroupMgr.Exist and GroupMgr.Inst.CurrentGroup or nil end

local function isOnTheWay() return GroupMgr.Exist and GroupMgr.Inst.IsOnTheWay end

-- Ends the search of a player who has no group behind him. Once a battle is being prepared it is too late.
local function callOff(groups)
    local group = groups.CurrentGroup
    if not group or not group.Cancelable or group.MatchSuccess then return end
    groups:CancelMatch()
    groups:LeftGroup(false)
end

function GroupPage:OnCreate()
    self.isWaiting, self.isMoving = false, false
    self:OnEnter('ChatLine', self.Say)
end

function GroupPage:OnBringIn()
    self.model.Line, self.isInLobby, self.seconds = '', true, 0
    local function show() self:Show() end
    self.listeners = { OnGroupListUpdateEvent = show, OnGroupUpdateEvent = show, OnDisconnectEvent = show, OnLeaveGroupEvent = show }
    for event, listener in pairs(self.listeners) do GroupMgr['add_' .. event](listener) end
    self.onChat = function() self.model.Chat = GroupChat.text() end
    LuaMessenger:AddListener(GroupChat.Changed, self.onChat)
    self.onChat()
    self:Show()
    self:FollowLobby()
end

function GroupPage:OnDismiss()
    for event, listener in pairs(self.listeners) do GroupMgr['remove_' .. event](listener) end
    LuaMessenger:RemoveListener(GroupChat.Changed, self.onChat)
    if GroupMgr.Exist and not GroupMgr.Inst.InGroup then GroupMgr.Inst:UnSubs() end
end

function GroupPage:IsOpen() return self.Host.Shown and not self.Host.Dismissing end

-- Waits for the server's answer, and tells the player if it is no. The page may be closed meanwhile.
function GroupPage:Ask(request)
    if self.isWaiting or not GroupMgr.Exist then return end
    self.isWaiting = true
    self:Show()
    GroupMgr.Inst:StartRoutine(function()
        local task = request(GroupMgr.Inst)
        coroutine.yield(task)
        self.isWaiting, self.isMoving = false, false
        local reply = task.IsCompletedSuccessfully and task.Result
        if not reply or not reply.Success then
            TipsMgr:Create(words(reply and reply.Code == GroupIsGone and 'GroupIsGone' or 'GroupRefused'), TipsType.Warning)
        end
        if not self:IsOpen() then return end
        if reply and reply.Code == GroupIsGone then self:FollowLobby() end
        self:Show()
    end)
end

-- The same for the player's group, which may have ended in the moment of the press.
function GroupPage:AskGroup(request)
    local group = currentGroup()
    if group then self:Ask(function(groups) return request(groups, group) end) end
end

-- What the page shows

function GroupPage:Show()
    if self.isMoving then return end
    self.signs = self:Signs()
    local group = currentGroup()
    if isOnTheWay() then return self:ShowDeparture() end
    self.model.IsInGroup = group ~= nil
    if group then self:ShowGroup(group) else self:ShowLobby() end
    local isInLobby = not group and isOnline()
    if isInLobby and not self.isInLobby then self:FollowLobby() end
    self.isInLobby = isInLobby
end

-- Some changes come without an event.
function GroupPage:Signs()
    local group = currentGroup()
    return ('%s %s %s %s %s'):format(isOnline(), isOnTheWay(), self:IsLate(), group and group.GroupState, group and group.Cancelable)
end

function GroupPage:Update(seconds)
    self.seconds = isOnTheWay() and self.seconds + seconds or 0
    if self:Signs() ~= self.signs then self:Show() end
end

function GroupPage:IsLate() return self.seconds > SecondsToDepart end

-- The client leaves the group when its battle is about to load. The page then stays as it is: the lobby would look as if the group had broken up.
function GroupPage:ShowDeparture()
    local model = self.model
    model.State, model.IsSearching = self:IsLate() and 'WaitingForPlayers' or 'BattleBegins', self:IsLate()
    model.LobbyState, model.Groups = model.State, {}
    model.CanAsk, model.CanGo, model.CanLeave = false, false, false
end

-- The lobby

function GroupPage:FollowLobby()
    if GroupMgr.Exist and not GroupMgr.Inst.InGroup then GroupMgr.Inst:LoginAndSubs() end
end

function GroupPage:ShowLobby()
    local rows = {}
    for _, group in pairs(GroupMgr.Exist and GroupMgr.Inst.DisplayGroups or {}) do
        rows[#rows + 1] = {
            id = group.Id, mode = group.GameModeInt, roomLevel = group.RoomLevel,
            Leader = group.CreatorName, Battle = nameOfMode(group.GameModeInt), Players = group.PlayerCount, Places = group.MaxPlayerCount,
        }
    end
    self.model.Groups, self.model.CanAsk = rows, isOnline() and not self.isWaiting
    self.model.LobbyState = not isOnline() and 'GroupOffline' or #rows == 0 and 'NoOpenGroups' or 'OpenGroupsTip'
end

function GroupPage:QuickBattle() self:Search(function(groups) return groups:GroupQuikMatch() end) end

-- After a battle that the player has fought without a group.
function GroupPage:FlyAgain() self:Search(function(groups) return groups:MatchAgain() end) end

-- Whoever closes the page before the answer does not want the battle any more.
function GroupPage:Search(request)
    self:Ask(function(groups)
        local task = request(groups)
        coroutine.yield(task)
        if not self:IsOpen() then callOff(groups) end
        return task
    end)
end

function GroupPage:FoundGroup()
    self:Ask(function(groups)
        return groups:GroupAutoMatch(nil, OnlineBattles.ofGroups[1].mode, GroupLoadout.OtherMatch, OnlineBattles.terrains[1], 0, false, Match.level())
    end)
end

-- On the leader's side, as long as there is a place.
function GroupPage:Join(row)
    self:Ask(function(groups) return groups:JoinGroupMatch(row.id, row.mode, row.roomLevel, SidePlaces[1], SidePlaces) end)
end

-- The group

function GroupPage:ShowGroup(group)
    local model, battle = self.model, OnlineBattles.find(group.GameMode)
    local isLeader, isWaiting = GroupMgr.Inst:IsMasterUser(), not group.IsMatching
    local isReady = group:IsReady(Zarn.Identifys.UserId)
    model.Seats = self:SeatsOf(group, isLeader and isWaiting, not isLeader and isWaiting)
    model.Battle, model.Landscape, model.Time, model.Level = self:Settings(group)
    model.IsChoosing = isLeader and isWaiting
    model.CanChange = model.IsChoosing and not self.isWaiting
    model.CanChangeLandscape, model.CanChangeTime = model.CanChange and not battle.terrain, model.CanChange and not battle.hasOwnClock
    model.CanChangeLevel = model.CanChange and not battle.isPeaceful
    model.CanGo = not self.isWaiting and (isWaiting and (not isLeader or group:AllReady()) or not isWaiting and group.Cancelable)
    model.CanLeave = true
    model.Go = not isWaiting and 'Cancel' or isLeader and 'StartBattle' or isReady and 'NotReady' or 'Ready'
    if isWaiting then self.found = nil elseif not group.Cancelable then self.found = group.Id end
    model.IsSearching = not isWaiting and self.found ~= group.Id -- a found battle can soon be called off again, in case it never loads
    model.State = model.IsSearching and 'SearchingBattle' or not isWaiting and 'BattleBegins'
        or isLeader and (not group:AllReady() and 'GroupNotReady' or group.PlayerCount < battle.seats and 'GroupCanStart' or 'GroupIsFull')
        or isReady and 'GroupWaitsForLeader' or 'GroupAsksReady'
    PlanesInTurn.show(self, group.GameMode)
end

function GroupPage:Settings(group)
    local battle = OnlineBattles.find(group.GameMode)
    local time = (battle.hasOwnClock or group.GameTime == 0) and words('UsualTime') or words('MinutesShort', group.GameTime // 60)
    local level = Match.levels[math.max(1, math.min(#Match.levels, group.RoomLevel))]
    return nameOfMode(group.GameMode), words(TerrainWords[group.TerrainName] or 'Coast'), time, battle.isPeaceful and '–' or words(level.name)
end

-- The even places are one side, the odd ones the other, if the battle has sides. In a campaign everybody is on the same one.
-- Names are what players have typed: the template shows them without markup. A battle with fewer seats has the leader's side first.
function GroupPage:SeatsOf(group, canKick, canMove)
    local seats, ownSide, battle = {}, GroupMgr.Inst.RejoinDisplayPosition % 2, OnlineBattles.find(group.GameMode)
    local hasSides = not GameModeHelper.IsNullCampMode(group.GameMode) and not battle.isPeaceful
    local isCampaign = GameModeHelper.IsCampaignMode(group.GameMode)
    for place = 0, OnlineBattles.MostPlayers - 1 do
        local color = not hasSides and 'textDim' or (isCampaign or place % 2 == ownSide) and 'friend' or 'enemy'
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
    return self:Limited(seats, battle.seats - group.PlayerCount)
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
    local group = currentGroup()
    if isChosen and group then PlanesInTurn.choose(self, option, group.GameMode) end
end

function GroupPage:Kick(seat) self:Ask(function(groups) return groups:RemovePlayer(seat.id) end) end

-- A member asks for a place when he joins, so he joins anew. The leader's leaving would give the group to another.
function GroupPage:Take(seat)
    self:AskGroup(function(groups, group)
        self.isMoving = true
        coroutine.yield(groups:LeftGroup(false))
        return groups:JoinGroupMatch(group.Id, group.GameMode, group.RoomLevel, seat.place)
    end)
end

-- To the next battle that has a seat for everybody, or with -1 to the last one before.
local function stepToBattle(page, step)
    page:AskGroup(function(groups, group)
        local battle = OnlineBattles.find(group.GameMode)
        repeat battle = nextOf(OnlineBattles.ofGroups, battle, step) until battle.seats >= group.PlayerCount
        local terrain = battle.terrain or group.TerrainName == Terrain.Dubai and Terrain.Dubai1 or group.TerrainName
        return groups:UpdateGroupProperty { gameMode = battle.mode, terrain = terrain }
    end)
end

function GroupPage:ChangeBattle() stepToBattle(self, 1) end

function GroupPage:ChangeBattleBack() stepToBattle(self, -1) end

-- The leader's next group begins with the same level.
function GroupPage:ChangeLevel()
    self:AskGroup(function(groups, group)
        Match.setLevel(group.RoomLevel % #Match.levels + 1)
        return groups:ChangeRoomLevel(Match.level())
    end)
end

function GroupPage:ChangeLandscape()
    self:AskGroup(function(groups, group) return groups:ChangeTerrain(nextOf(OnlineBattles.terrains, group.TerrainName)) end)
end

function GroupPage:ChangeTime()
    self:AskGroup(function(groups, group) return groups:ChangeGameTime(nextOf(TimeChoice, group.GameTime)) end)
end

-- The main button: the leader starts, the others say that they are ready, and all can call a search off.
function GroupPage:GoOn()
    local present = currentGroup()
    if present and present.IsMatching then return self:CallOff(present) end
    self:AskGroup(function(groups, group)
        if groups:IsMasterUser() then return groups:StartMatch() end
        return groups:ChangeOpinion(not group:IsReady(Zarn.Identifys.UserId))
    end)
end

function GroupPage:Leave() self:Ask(function(groups) return groups:LeftGroup(false) end) end

function GroupPage:CallOff(group)
    if group.GameMode == Mode.NEXO_VER_QuickMatch then callOff(GroupMgr.Inst) else GroupMgr.Inst:CancelMatch() end
end

-- A group goes on searching while its players look at the hangar. A quick battle has no group behind it, so it is called off.
function GroupPage:Close()
    local group = currentGroup()
    if group and group.GameMode == Mode.NEXO_VER_QuickMatch and group.IsMatching then callOff(GroupMgr.Inst) end
    Page.Close(self)
end

GroupPage.OnTapClose = GroupPage.Close

-- The chat

function GroupPage:Say()
    local line = CS.InputFilter.Filter(self.model.Line)
    self.model.Line = ''
    if line ~= '' and GroupMgr.Exist then GroupMgr.Inst:ChatInGroup(line) end
end

return GroupPage
