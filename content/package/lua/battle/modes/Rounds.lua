-- One plane a round. The side that is left gets the point.
local Guide, RoomMode = require 'battle.Guide', require 'battle.room.RoomMode'

local Rounds = RoomMode.new { name = 'Rounds', task = 'TaskRounds', waitTask = 'TaskWaitForRound' }

function Rounds.board(standing) return RoomMode.sidesBoard(LanguageManager:GetValue('RoundNumber', standing.round), standing) end

function Rounds.onStanding(now, before)
    if now.round > before.round then CS.Zarn.BattleContext.ResetAllMissile() end
    if now.own > before.own then Guide.praise(LanguageManager:GetValue('RoundWon')) end
    if now.rival > before.rival then Guide.blame(LanguageManager:GetValue('RoundLost')) end
end

return Rounds
