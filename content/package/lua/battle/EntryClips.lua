-- Which clip shows the player's plane coming in. The last one is short: it is for those who come back.
function GetPlayerEnterAnimIdx(_, _, clipCount, revive)
    local isFirst = not revive and CS.Zarn.BattleContext.PlayerHistoryPlaneList.Count == 0
    if not isFirst or clipCount < 2 then return clipCount - 1 end
    return math.random(0, clipCount - 2)
end
