-- Which clip shows the player's plane coming in. The last one is short: it is for planes that come back.
function GetPlayerEnterAnimIdx(gameMode, playedTimes, clipCount, revive)
    if revive or playedTimes > 0 or clipCount < 2 then return clipCount - 1 end
    return math.random(0, clipCount - 2)
end
