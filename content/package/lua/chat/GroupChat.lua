-- What the members of the player's group write to each other, from the sign-in to the sign-out. Their lines outlast a battle, after which the group
-- meets again under another id.
local GroupMgr = CS.Zarn.GroupMgr

local GroupChat = { Changed = 'GroupChatChanged' }

local MostLines = 14

local lines, groupId = {}, nil

local function clear()
    lines, groupId = {}, nil
    LuaMessenger:Broadcast(GroupChat.Changed)
end

local function hear(name, text)
    lines[#lines + 1] = ((name or '') .. ': ' .. text):gsub('%c', ' ')
    if #lines > MostLines then table.remove(lines, 1) end
    LuaMessenger:Broadcast(GroupChat.Changed)
end

-- A group that is entered during a battle is the one that fought it. Who takes another seat comes back to the same group.
local function onGroup()
    local group = GroupMgr.Inst.CurrentGroup
    if not group or group.Id == groupId then return end
    if not BattleManager then clear() end
    groupId = group.Id
end

function GroupChat.open()
    clear()
    GroupMgr.add_OnGroupUpdateEvent(onGroup)
    GroupMgr.add_OnChatEvent(hear)
end

function GroupChat.close()
    GroupMgr.remove_OnGroupUpdateEvent(onGroup)
    GroupMgr.remove_OnChatEvent(hear)
end

function GroupChat.text() return table.concat(lines, '\n') end

return GroupChat
