-- Everybody against everybody, with endless lives, until the time is up.
local RoomMode = require 'battle.room.RoomMode'

local Melee = RoomMode.new { name = 'Melee', task = 'TaskMelee', isRanked = true }

function Melee.board(_, player, players) return RoomMode.rivalsBoard(LanguageManager:GetValue('RankOf', player.Rank, players.Count), player, players) end

return Melee
