-- Enters a room battle without a matchmaker: tells the room what to fight, with which planes, and who takes the empty seats.
local AttrPacks, Crew, Modes, Pilots = require 'battle.AttrPacks', require 'battle.room.RoomCrew', require 'battle.Modes', require 'profile.Pilots'
local Campaign, Json = require 'battle.room.Campaign', require 'rapidjson'
local Key, Rooms, Preferences = CS.Zarn.QX4.CloudMsgKey, CS.Nexo.NexoHelper, CS.OrrinEngine.Preferences
local GameMode, IsCampaign = CS.Zarn.QX4.GameMode, CS.Zarn.QX4.GameModeHelper.IsCampaignMode

local FirstWingman = 26000 -- plus the id of the plane: an AI id
local CalmBattles = 5

-- For another player to join; then AI pilots take the empty seats.
local SecondsToJoin = 30
local SecondsForFriends = 120 -- who may have to start the game first

local Match = {
    knownAs = {}, -- by the player's own name, the one that he had in the last battle: several friends can be "Pilot", so the second is "Pilot 2"
}

-- The AI pilots of both sides. Their skill is from 1 to 10; their planes are frailer than the player's, so that a battle ends within its time.
Match.levels = {
    { name = 'LevelEasy', skill = 3, pilots = { 20001, 20002, 20003, 20004 }, hpScale = 0.5, damageScale = 0.85 },
    { name = 'LevelNormal', skill = 6, pilots = { 20005, 20006, 20007, 20008 }, hpScale = 0.65, damageScale = 1.15 },
    { name = 'LevelHard', skill = 10, pilots = { 20009, 20010, 20011, 20012 }, hpScale = 0.8, damageScale = 1.4 },
}

-- The index of the chosen level.
function Match.level() return math.max(1, math.min(#Match.levels, Preferences.GetInt('RoomLevel', 1))) end

function Match.setLevel(index) Preferences.SetInt('RoomLevel', index) end

-- The index of the level that is being fought. In a shared room that is the first player's choice.
function Match.levelOfRoom()
    local properties, index = CS.Nexo.GameRoomMgr.Inst.GameProperties, 1
    local skill = properties:ContainsKey(Key.MatchArea) and properties[Key.MatchArea] / 2 or 0
    for i, level in ipairs(Match.levels) do index = level.skill <= skill and i or index end
    return index
end

-- The room wants an entrant's keys as texts.
local function entrant(values)
    local object = {}
    for key, value in pairs(values) do object[tostring(key)] = value end
    return object
end

-- Whether the player has yet to finish a few battles in rooms. Until then they are fought in clear weather.
function Match.isNovice() return Preferences.GetInt('RoomBattles', 0) < CalmBattles end

function Match.countBattle() Preferences.SetInt('RoomBattles', Preferences.GetInt('RoomBattles', 0) + 1) end

-- The player as an entrant.
function Match.player(mode)
    local planes, roster, skills = Crew.describe(SelectPlaneManager:GetPlaneList(mode), mode)
    local player = entrant { [Key.NickName] = UserProfile.UserAlias, [Key.Equipment] = planes, [Key.Pilots] = roster, skills = skills }
    player.wingmen, player.novice = Match.wingmen(mode), Match.isNovice()
    player.knownAs = Match.knownAs[UserProfile.UserAlias]
    return player
end

-- The player as an entrant of whatever battle the friends whom he meets are fighting. Campaigns strengthen the planes.
local function playerAmongFriends(mode)
    local player = Match.player(IsCampaign(mode) and GameMode.NEXO_VER_4V4 or mode)
    player.campaign = Match.player(IsCampaign(mode) and mode or GameMode.NEXO_ESCORTAIRBUS)
    return player
end

-- The AI ids of the player's wingmen; nil outside campaigns.
function Match.wingmen(mode)
    if not IsCampaign(mode) then return end
    local wingmen = Json.array {}
    for i, planeId in ipairs(SelectPlaneManager:GetWingPlaneList(mode)) do wingmen[i] = FirstWingman + planeId end
    return wingmen
end

-- Seats go to the two sides in turn, so each pilot comes twice. In a campaign all are friends.
local function bots(level, mode)
    local list = {}
    for i, aiId in ipairs(level.pilots) do
        local plane = IsCampaign(mode) and Campaign.strengthen(AttrPacks.npc { aiId = aiId })
            or AttrPacks.npc { aiId = aiId, hpScale = level.hpScale, damageScale = level.damageScale }
        local roster = Crew.roster(Pilots.all[i], { plane.PlaneProperty.Id }) -- without skills, but it can be wounded
        local bot = entrant { [Key.AIId] = aiId, [Key.Equipment] = { Rooms.DescribePlane(plane) }, [Key.Pilots] = roster }
        list[2 * i - 1], list[2 * i] = bot, bot
    end
    return list
end

-- What the AI pilots fly that fill no seat, by AI id. Anybody may bring any wingmen to a campaign.
function Match.planes(mode, level)
    local entry, list = Modes.find(mode), {}
    for _, aiId in ipairs(entry and Modes.rulesOf(entry).aiPlanes or {}) do
        list[tostring(aiId)] = Rooms.DescribePlane(AttrPacks.npc { aiId = aiId, hpScale = level.hpScale, damageScale = level.damageScale })
    end
    if not IsCampaign(mode) then return list end
    for _, planeId in pairs(CS.Zarn.CfgDataCollection.GetPlaneEtcInfoCfgData():GetPlaneList()) do
        local aiId = FirstWingman + planeId
        list[tostring(aiId)] = Rooms.DescribePlane(Campaign.strengthen(AttrPacks.npc { aiId = aiId }))
    end
    return list
end

local function goBack() if BattleManager then BattleManager:Leave() else BGMController:PlayInGameMusic() end end

local function onFailure(reason)
    CS.OrrinEngine.Log.Warning('The room could not be entered.')
    require('page.ConfirmPage'):ShowWithAll('Tip', reason, 'Ok', goBack, nil, nil, nil, nil, false, false)
end

function Match.enter(mode)
    local level, hasCompany = Match.levels[Match.level()], Rooms.MeetingRoom ~= nil
    local wait = Rooms.HowToJoin and SecondsForFriends or SecondsToJoin
    local needsOthers = hasCompany and mode ~= GameMode.NEXO_FREE_FLIGHT -- they may join it at any time
    local entry = Modes.find(mode)
    local roomData = { mode = mode, terrain = entry and entry.terrain or GetPvpTerrain(), level = level.skill, humans = needsOthers and 2 or 1, wait = wait, bots = bots(level, mode) }
    roomData.planes = Match.planes(mode, level)
    local curtain = hasCompany and luaPageMgr:GetPage('CurtainPage')
    local hasCancelled = false
    local function cancel()
        hasCancelled = true
        Rooms.LeaveRoom()
    end
    if curtain then curtain:WaitForPlayer(wait, cancel, mode) end
    local player = hasCompany and playerAmongFriends(mode) or Match.player(mode)
    Rooms.EnterBattle(Json.encode(roomData), Json.encode(player), function(reason)
        luaPageMgr:Hide('CurtainPage')
        if hasCancelled then goBack() else onFailure(reason) end
    end)
end

return Match
