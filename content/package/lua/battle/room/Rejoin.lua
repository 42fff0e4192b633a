-- Where a signed-in player goes on when the hangar appears: with his group, or in a battle that the game was torn out of.
local GroupMgr = CS.Zarn.GroupMgr

local Rejoin = {
    comesFromMap = false, -- who only looked at the world map had left his group's page before
    wantsGroup = false,   -- the player goes on with others, also if his group is gone
    wantsBattle = false,  -- he looks for another battle like the last one, which he was alone in
}

local function isTrue(task)
    coroutine.yield(task)
    return task.IsCompletedSuccessfully and task.Result
end

-- The room outlives its battle for a while, and then only tells how it ended. If only the line is down, the player is asked again.
local function rejoin()
    local curtain = luaPageMgr:ShowBlockPage('CurtainPage')
    GroupMgr.Inst:StartRoutine(function()
        local room = CS.Nexo.GameRoomMgr.Inst
        room:Reset() -- it may know another battle
        if isTrue(GroupMgr.ReturnToUnfinishedBattle()) then
            local hasBegun = room.GameStarted or room.GameClosed
            if not hasBegun then curtain:ResumeLoadProgress(nil, 'WaitingForPlayers', 0.3) end -- half a minute at most
            if isTrue(CS.Nexo.NexoHelper.AwaitBattle()) then return end
        end
        luaPageMgr:Hide('CurtainPage')
        local isOver = not GroupMgr.HasUnfinishedBattle()
        local reason = not isOver and 'ConnectFailed' or GroupMgr.HasMissedBattle and 'BattleMissed' or 'BattleIsOver'
        TipsMgr:Create(LanguageManager:GetValue(reason), TipsType.Warning)
        if not isOver then Rejoin.offer() end
    end)
end

function Rejoin.offer()
    if not GroupMgr.Exist then return end -- the game has no realtime server
    local comesFromMap, wantsGroup = Rejoin.comesFromMap, Rejoin.wantsGroup
    Rejoin.comesFromMap, Rejoin.wantsGroup = false, false
    if Rejoin.wantsBattle then
        Rejoin.wantsBattle = false
        return luaPageMgr:ShowPopPage('GroupPage'):FlyAgain()
    end
    if wantsGroup or GroupMgr.Inst.InGroup and not comesFromMap then return luaPageMgr:ShowPopPage('GroupPage') end
    if GroupMgr.Inst.InGroup or GroupMgr.Inst.IsOnTheWay or not GroupMgr.HasUnfinishedBattle() then return end
    require('page.ConfirmPage'):ShowWithAll('PlayTogether', 'UnfinishedBattle', nil, nil, 'Decline', GroupMgr.GiveUpUnfinishedBattle, 'ReturnToBattle', rejoin, false, false)
end

-- Closes the question, because the player is already on the way back.
function Rejoin.withdraw()
    local page = luaPageMgr:GetPage('ConfirmPage')
    if page and page.question.rightEvent == rejoin then page:Close() end
end

return Rejoin
