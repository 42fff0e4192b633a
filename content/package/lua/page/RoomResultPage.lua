-- How a room battle ended: a ResultPage with a line for each seat. The result's players are the best first.
local ResultPage = require 'page.ResultPage'
local RoomResultPage = ResultPage:extend('RoomResultPage')

local UI = CS.OrrinEngine

function RoomResultPage:AddRows(result)
    for _, player in ipairs(result.players) do
        local line = self:Add('Rows', 'SeatRow')
        local name = player.isOwn and LanguageManager:GetValue('HudYou') or player.name
        for i, value in ipairs { player.rank, name, player.kills, player.assists, player.deaths, player.score } do
            line.Transform:Child(i - 1).WorldObject:GetComponent(UI.Text).text = tostring(value)
        end
        line.Transform:Find('Name').WorldObject:GetComponent(UI.Text).Color = UI.Palette.Get(player.isOwn and 'white' or player.isFriend and 'friendText' or 'enemyText')
        if player.isOwn then line:GetComponent(UI.Image).Color = UI.Palette.Get('accentDark') end
    end
end

return RoomResultPage
