-- How a room battle ended: a ResultPage with a line for each seat. The result's players are the best first.
local RoomResultPage = require('page.ResultPage'):extend('RoomResultPage')

function RoomResultPage:RowsOf(result)
    local rows = {}
    for i, player in ipairs(result.players) do
        rows[i] = {
            Name = player.isOwn and LanguageManager:GetValue('HudYou') or player.name,
            NameColor = player.isOwn and 'white' or player.isFriend and 'friendText' or 'enemyText',
            IsOwn = player.isOwn, Rank = player.rank, Kills = player.kills, Assists = player.assists, Deaths = player.deaths, Score = player.score,
        }
    end
    return rows
end

return RoomResultPage
