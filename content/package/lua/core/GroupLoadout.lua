-- What the player brings into his group: planes, pilot and weapons travel with it, so the group has to hear of each new choice.
local GroupMgr = CS.Zarn.GroupMgr

local GroupLoadout = { OtherMatch = 2 } -- the client's word for everything but the quick match

-- Does nothing without a group, or when its battle is about to begin.
function GroupLoadout.bring()
    local group = GroupMgr.Exist and GroupMgr.Inst.CurrentGroup
    if not group or group.IsMatching then return end
    GroupMgr.Inst:UpdateActorProperty(GroupMgr.GetActorProperty(group.GameMode, GroupLoadout.OtherMatch, false, group.RoomLevel))
end

return GroupLoadout
