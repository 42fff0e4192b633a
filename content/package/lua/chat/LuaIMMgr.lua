-- Conversations with friends and the team. The client keeps the messages; this counts those that the player has not seen.
LuaIMMgr = { UnreadMsgCount = {} } -- by conversation

-- Called by the client after the sign-in, before it loads the messages.
function LuaIMMgr:Init()
    local client = CS.Zarn.Realtime.IMMgr.Inst
    client.LuaMergeMsg = function(conversation, messages, isNew)
        if isNew then self.UnreadMsgCount[conversation] = (self.UnreadMsgCount[conversation] or 0) + messages.Count end
    end
end

function LuaIMMgr:Logout() self.UnreadMsgCount = {} end

return LuaIMMgr
