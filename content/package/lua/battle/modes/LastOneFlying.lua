-- Everybody against everybody, with one life.
local RoomMode = require 'battle.room.RoomMode'

-- AI pilots don't fight on among themselves once all players are out.
local LastOneFlying = RoomMode.new { name = 'LastOneFlying', task = 'TaskLastOneFlying', isRanked = true, endsWithPlayers = true }

function LastOneFlying.board(_, player, players)
    local flying = 0
    for _, other in pairs(players) do flying = flying + (other.IsAlive and 1 or 0) end
    return RoomMode.rivalsBoard(LanguageManager:GetValue('StillFlying', flying), player, players)
end

return LastOneFlying
