-- What the player brings into his group: planes, pilot and weapons travel with it, so the group has to hear of each new choice.
local GroupMgr, RealtimeMgr, Key = CS.Zarn.GroupMgr, CS.Zarn.RealtimeMgr, CS.Zarn.QX4.CloudMsgKey

local GroupLoadout = { OtherMatch = 2 } -- the client's word for everything but the quick match

local isOwed = false -- whether the group lacks the player's last choice
local chosenFor      -- the battle that it was made for

-- Planes are chosen for one kind of battle. To a campaign members also bring the AI's planes, which depend on the level.
local function battleOf(group)
    local isCampaign = CS.Zarn.QX4.GameModeHelper.IsCampaignMode(group.GameMode)
    return ('%s %d %d'):format(group.Id, group.GameMode, isCampaign and group.RoomLevel or 0), isCampaign
end

local function send(group, entry)
    isOwed, chosenFor = false, battleOf(group)
    local task = GroupMgr.Inst:UpdateActorProperty(GroupMgr.GetActorProperty(group.GameMode, entry, false, group.RoomLevel))
    CS.Zarn.Realtime.CommandExtensions.OnCommandComplete(task, function(reply) isOwed = isOwed or not reply.Success end)
end

-- Whoever joins a group brings what suits its battle. When the leader turns to another one, that is chosen anew.
local function follow()
    local group = GroupMgr.Exist and GroupMgr.Inst.CurrentGroup
    if not group then
        isOwed = isOwed and RealtimeMgr.Exist and not RealtimeMgr.Inst.IsLogin -- to the group that he is torn out of
        return
    end
    local isMember, own = group.ActorProperties:TryGetValue(RealtimeMgr.Inst.ClientId)
    if not isMember then return end

    local function read(key) return select(2, own:TryGetValue(tostring(key))) end
    local battle, isCampaign = battleOf(group)
    local isSuited = battle == chosenFor or not isCampaign and read(Key.GameMode) == group.GameMode
    if RealtimeMgr.Inst.IsLogin and (isOwed or not isSuited) then send(group, read(Key.PlayEntry) or GroupLoadout.OtherMatch) end
end

-- To be called after each new choice. If the line is down, the group hears of it when the player is back.
function GroupLoadout.bring()
    isOwed = true
    follow()
end

-- From the sign-in to the sign-out.
function GroupLoadout.open()
    isOwed, chosenFor = false, nil
    GroupMgr.add_OnGroupUpdateEvent(follow)
    RealtimeMgr.add_OnReconnectedEvent(follow)
end

function GroupLoadout.close()
    GroupMgr.remove_OnGroupUpdateEvent(follow)
    RealtimeMgr.remove_OnReconnectedEvent(follow)
end

return GroupLoadout
