-- Turns the room's result into what RoomResultPage shows. docs/rooms.md describes the JSON.
local Json, Match, Records = require 'rapidjson', require 'battle.room.Match', require 'battle.Records'
local Context, Camp = CS.Zarn.BattleContext, CS.Zarn.Camp

local ScoreFactor = 10 -- as a unit's Score

local Result = {}

-- The player's side first.
function Result.bySide(red, blue)
    if Context.PlayerCamp == Camp.Red then return red, blue end
    return blue, red
end

local function readPlayer(entry, deeds)
    local isOwn = CS.Zarn.HashCodeMgr.IsPlayer(entry.hashCode)
    return {
        rank = checkint(entry.rank), name = CS.ChatMsgConvert.EscapeName(tostring(entry.nickName)),
        isOwn = isOwn, isFriend = Context.IsPlayerTeamate(entry.camp),
        kills = checkint(entry.kills), deeds = checkint(entry[deeds.member]), deaths = checkint(entry.deaths), score = checkint(entry.score * ScoreFactor),
    }
end

-- Whether everybody of the other side has left the battle.
local function isAbandoned(outcome)
    local hasRivals = false
    for _, entry in ipairs(outcome.players) do
        if not Context.IsPlayerTeamate(entry.camp) then
            if not entry.earlyExit then return false end
            hasRivals = true
        end
    end
    return hasRivals
end

local function titleOf(mode, outcome, isWon, isDraw)
    if isDraw then return 'BattleDrawn' end
    if isWon and outcome.winnerCamp ~= Camp.Null and isAbandoned(outcome) then return 'WonByLeaving' end
    local tieBreak = outcome.redScore == outcome.blueScore and mode.tieBreak
    if tieBreak then return isWon and tieBreak.won or tieBreak.lost end
    if isWon then return 'FightWon' end
    return mode.defeat and mode.defeat((Result.bySide(outcome.redScore, outcome.blueScore))) or 'BattleLost'
end

local function figureOf(mode, outcome, own, count)
    if Context.PlayerCamp == Camp.Null then return LanguageManager:GetValue('RankOf', own.rank, count) end
    local points, rivals = Result.bySide(outcome.redScore, outcome.blueScore)
    return mode.figure and mode.figure(points, rivals) or string.format('%d : %d', points, rivals)
end

-- A win earns as many stars as its level's number. A battle among people says nothing of the next star, because no level was fought.
local function read(outcome, mode)
    local players, own, hasLevel, isLeaderGone, hasCompany = {}, nil, false, false, false
    local room = CS.Nexo.GameRoomMgr.Inst
    for i, entry in ipairs(outcome.players) do
        players[i] = readPlayer(entry, mode.deeds)
        own = players[i].isOwn and players[i] or own
        hasLevel = hasLevel or entry.isAi and not entry.earlyExit
        isLeaderGone = isLeaderGone or entry.earlyExit and entry.hashCode == room.GroupMasterHashCode
        hasCompany = hasCompany or not (entry.earlyExit or players[i].isOwn) and room:IsInMyGroup(entry.hashCode)
    end

    if not own then return end

    local hasSides = Context.PlayerCamp ~= Camp.Null
    local isDraw = outcome.winnerCamp == Camp.Null and outcome.winnerHashCode == 0
    local isWon = hasSides and outcome.winnerCamp == Context.PlayerCamp or CS.Zarn.HashCodeMgr.IsPlayer(outcome.winnerHashCode)
    Match.countBattle()
    local result = Records.keep(mode, own.score, isWon and Match.levelOfRoom() or 0)
    local _, mostStars = Records.best(mode) -- none until a battle has brought points
    local nextLevel = Match.levels[(mostStars or 0) + 1]

    result.page, result.players, result.deedsTitle, result.isLost = 'RoomResultPage', players, mode.deeds.title, not isWon
    result.isDraw = isDraw and (hasSides or own.rank <= 2)
    result.title = titleOf(mode, outcome, isWon, result.isDraw)
    result.isRecord = result.isRecord and own.score > 0 and (isWon or not hasSides) -- not after a defeat, nor for a star alone
    result.isGroupGone = isLeaderGone or not hasCompany
    result.figure = figureOf(mode, outcome, own, #players)
    result.goal = not hasLevel and '' or nextLevel and LanguageManager:GetValue('NextStarLevel', LanguageManager:GetValue(nextLevel.name))
    return result
end

-- Nil for a text that is no result, or that does not name the player.
function Result.read(content, mode)
    local isValid, result = pcall(function() return read(Json.decode(content), mode) end)
    if isValid then return result end
    CS.OrrinEngine.Log.Warning('The room sent no valid result: ' .. tostring(result))
end

return Result
