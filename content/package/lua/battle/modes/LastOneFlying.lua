-- Everybody against everybody, with one life.
local RoomMode = require 'battle.room.RoomMode'

-- AI pilots don't fight on among themselves once all players are out.
local LastOneFlying = RoomMode.new { name = 'LastOneFlying', task = 'TaskLastOneFlying', isRanked = true, endsWithPlayers = true }

-- The rival is the best of those who still fly: the dead keep their score and their rank, but can't win any more.
function LastOneFlying.board(_, player, players)
    local flying = {}
    for _, other in pairs(players) do
        if other.IsAlive then flying[#flying + 1] = other end
    end
    return RoomMode.rivalsBoard(LanguageManager:GetValue('StillFlying', #flying), player, flying)
end

return LastOneFlying
