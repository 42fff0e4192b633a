-- One plane a round. The side that is left gets the point.
local Guide, RoomMode = require 'battle.Guide', require 'battle.room.RoomMode'

local Rounds = RoomMode.new { name = 'Rounds', task = 'TaskRounds', waitTask = 'TaskWaitForRound', update = RoomMode.endCircling }

-- How many planes of each side are left in this round.
local function describeSides(players)
    local own, rival = 0, 0
    for _, player in pairs(players) do
        if player.IsAlive then
            if CS.Zarn.BattleContext.IsPlayerTeamate(player.Camp) then own = own + 1 else rival = rival + 1 end
        end
    end
    return {
        { picture = 'Jet', color = 'friend', text = LanguageManager:GetValue('StillFlying', own) },
        { picture = 'Jet', color = 'enemy', text = LanguageManager:GetValue('StillFlying', rival) },
    }
end

function Rounds.board(standing, _, players)
    local round, goal = LanguageManager:GetValue('RoundNumber', standing.round), LanguageManager:GetValue('FirstTo', RoomMode.scoreToWin())
    local board = RoomMode.sidesBoard(round .. ' · ' .. goal, standing)
    board.notes, board.endTime = describeSides(players), standing.roundEnd
    return board
end

function Rounds.onStanding(now, before)
    if now.round > before.round then CS.Zarn.BattleContext.ResetAllMissile() end
    if now.own > before.own then Guide.praise(LanguageManager:GetValue('RoundWon')) end
    if now.rival > before.rival then Guide.blame(LanguageManager:GetValue('RoundLost')) end
end

return Rounds
