-- What the members of the player's group write to each other, from the sign-in to the sign-out.
local GroupMgr = CS.Zarn.GroupMgr

local GroupChat = { Changed = 'GroupChatChanged' }

local MostLines = 14

local lines, company = {}, {} -- the company is the ids of the others who wrote or read the lines

local function clear()
    lines, company = {}, {}
    LuaMessenger:Broadcast(GroupChat.Changed)
end

local function hear(name, text)
    lines[#lines + 1] = ((name or '') .. ': ' .. text):gsub('%c', ' ')
    if #lines > MostLines then table.remove(lines, 1) end
    LuaMessenger:Broadcast(GroupChat.Changed)
end

-- After a battle the same players meet in another group, by themselves or because one founds it anew. The lines stay until all the others are new.
local function onGroup()
    local group, others, isKnown = GroupMgr.Inst.CurrentGroup, {}, false
    for id in pairs(group and group.ActorProperties or {}) do
        if id ~= CS.Zarn.RealtimeMgr.Inst.ClientId then others[id], isKnown = true, isKnown or company[id] end
    end
    if not next(others) then return end -- nobody else has come yet
    if not isKnown then clear() end
    company = others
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
