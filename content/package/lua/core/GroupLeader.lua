-- What a group needs from its leader, whatever page he looks at. It lasts from the sign-in to the sign-out.
local GroupMgr, RealtimeMgr, QuickMatch = CS.Zarn.GroupMgr, CS.Zarn.RealtimeMgr, CS.Zarn.QX4.GameMode.NEXO_VER_QuickMatch
local Match = require 'battle.room.Match'

local GroupLeader = {}

local advertised, leveled -- the ids of groups

-- The lobby lists a group under the name of the member who has advertised it, so each new leader does that. Nobody joins a quick battle that way.
-- A group that has met again after a battle has no level yet.
local function lead()
    local groups = GroupMgr.Inst
    local group = groups.CurrentGroup
    if not group or group.GameMode == QuickMatch or not RealtimeMgr.Inst.IsLogin then return end
    if not groups:IsMasterUser() then advertised = nil return end
    if advertised ~= group.Id then
        advertised = group.Id
        groups:SendToChannel('')
    end
    if group.RoomLevel == 0 and leveled ~= group.Id then
        leveled = group.Id
        groups:ChangeRoomLevel(Match.level())
    end
end

-- What was asked for before the line broke may be lost.
local function leadAgain()
    advertised, leveled = nil, nil
    lead()
end

function GroupLeader.open()
    advertised, leveled = nil, nil
    GroupMgr.add_OnGroupUpdateEvent(lead)
    RealtimeMgr.add_OnReconnectedEvent(leadAgain)
end

function GroupLeader.close()
    GroupMgr.remove_OnGroupUpdateEvent(lead)
    RealtimeMgr.remove_OnReconnectedEvent(leadAgain)
end

return GroupLeader
