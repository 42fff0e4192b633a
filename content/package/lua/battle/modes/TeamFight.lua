-- Two sides with three planes a seat. Every plane that is lost is a point for the other side.
local Guide, RoomMode = require 'battle.Guide', require 'battle.room.RoomMode'

local TeamFight = RoomMode.new { name = 'TeamFight', update = RoomMode.endCircling }

function TeamFight.begin()
    local isDuel = CS.Zarn.BattleContext.GameMode == CS.Zarn.QX4.GameMode.NEXO_VER_1V1
    RoomMode.tellTask(isDuel and 'TaskDuel' or 'TaskTeamFight')
end

function TeamFight.board(standing, player)
    local board = RoomMode.sidesBoard(LanguageManager:GetValue('FirstTo', RoomMode.scoreToWin()), standing)
    board.lives = player.LifeCount
    return board
end

function TeamFight.onStanding(now, before)
    local matchPoint = RoomMode.scoreToWin() - 1
    if now.own == matchPoint and before.own < matchPoint then Guide.praise(LanguageManager:GetValue('OneMoreToWin')) end
    if now.rival == matchPoint and before.rival < matchPoint then Guide.blame(LanguageManager:GetValue('OneMoreToLose')) end
end

return TeamFight
