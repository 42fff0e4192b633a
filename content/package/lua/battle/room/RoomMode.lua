-- What the modes of room battles share. Their rules are the server's (config/roomBattle.json); a mode here says only what the player is shown.
--
-- A mode has name, task (a language key, told at the start) and board(standing, player, players), which returns what ScorePage shows: title, own and
-- rival (points), and maybe ownColor and rivalColor, format (a language key for the points), goal, lives, the player's score, endTime (of a round, in
-- milliseconds of the battle) and notes (each with picture, color, text and maybe textColor). It may have waitTask (told after a death), isRanked (each
-- pilot has a rank by his score), onStanding(now, before), isReady(standing) to hold up the beginning, begin(standing) in place of the task,
-- onRevival() when the player flies again, update() for every frame, onUnitLost(unit), figure(own, rival) for the result, defeat(own) for the title of
-- a lost one, deeds (what the result lists beside the kills: a title and the member of the room's result), tieBreak (titles of a result that is won or
-- lost with equal points), endsWithPlayers (AI pilots don't fight on alone) and aiPlanes (the AI ids of planes that fill no seat).
local Circling, Guide = require 'battle.fight.Circling', require 'battle.Guide'

local TaskSeconds = 13 -- the plane's entry included

local RoomMode = { waitTask = 'TaskWaitForPlane', deeds = { title = 'SeatAssists', member = 'assists' } }

function RoomMode.new(mode) return setmetatable(mode, { __index = RoomMode }) end

-- Says what the battle is about.
function RoomMode.tellTask(text) Guide.ask(text, nil, TaskSeconds) end

-- The update of modes in which planes of two sides fight each other for long.
function RoomMode.endCircling()
    local unit = CS.Zarn.BattleContext.PlayerUnitManager -- the room may not have heard yet that the plane is lost
    if not (BattleManager.isFlying and unit and unit:Exists() and unit.IsAlive) then return end
    BattleManager.circling = BattleManager.circling or Circling.new()
    BattleManager.circling:Watch()
end

function RoomMode.isBetter(a, b) return a > b end

function RoomMode.format(points) return LanguageManager:GetValue('Points', points) end

-- The board of two sides that race to the mode's score.
function RoomMode.sidesBoard(title, standing)
    return { title = title, own = standing.own, rival = standing.rival, goal = RoomMode.scoreToWin() }
end

function RoomMode.scoreToWin()
    local Helper, mode = CS.Zarn.QX4.GameModeHelper, CS.Zarn.BattleContext.GameMode
    return Helper.IsPracticeMode(mode) and Helper.GetPracticeMaxScore(Helper.GetSingleCampPlayerCnt(mode)) or Helper.GetMaxScore(mode)
end

-- The board of a ranked mode: the player's score against the best of the others. The notes name both.
function RoomMode.rivalsBoard(title, player, players)
    local best
    for _, other in pairs(players) do
        if other ~= player and (not best or other.Rank < best.Rank) then best = other end
    end
    return {
        title = title, own = checkint(player.Score), rival = best and checkint(best.Score) or 0, ownColor = 'text', rivalColor = 'warning',
        notes = {
            { picture = 'Jet', color = 'text', text = LanguageManager:GetValue 'HudYou' },
            best and { picture = 'Jet', color = 'warning', text = CS.ChatMsgConvert.EscapeName(tostring(best.NickName)) },
        },
    }
end

return RoomMode
