-- The player's conversations: the chat room, the team's, and one with each friend. The client keeps the messages of the last two.
local json = require 'rapidjson'
local ChatRoom, Marks = require 'chat.ChatRoom', require 'core.Marks'
local Zarn, System = CS.Zarn, CS.System
local Client = Zarn.Realtime.IMMgr

LuaIMMgr = {
    UnreadMsgCount = {},     -- by conversation; the client writes it too
    Changed = 'ChatChanged', -- broadcast when there are more messages
    Room = ChatRoom.Id,
}

local function tell() LuaMessenger:Broadcast(LuaIMMgr.Changed) end

GameRuntime.Messages[CS.CrossLanMessageCode.ChatRoomMsgReceived] = function(text)
    ChatRoom.take(text)
    tell()
end

-- Only what the chat page lists: nobody could read the rest, such as the messages of a former team.
Marks.handle(CS.UIMark.ConstMark.Chat, function()
    if UserProfile.InTeam and LuaIMMgr:UnreadOf(ProfileMgr.TeamProfile.ConvId) > 0 then return true end
    for _, friend in ipairs(ProfileMgr.FriendSysProfile.Friends) do
        if LuaIMMgr:UnreadOf(friend.ConvId) > 0 then return true end
    end
end)

-- Lines that others wrote while the channel was down.
local function fetchMissed() Zarn.RealtimeMsgMgr.Inst:GetChatRoomHistoryMsg(ChatRoom.Id) end

-- Called by the client after the sign-in, before it loads the messages.
function LuaIMMgr:Init()
    Zarn.RealtimeMgr.add_OnReconnectedEvent(fetchMissed)
    Client.Inst.LuaMergeMsg = function(conversation, messages, isNew)
        if isNew then
            self.UnreadMsgCount[conversation] = (self.UnreadMsgCount[conversation] or 0) + messages.Count
            if messages[messages.Count - 1].SenderId == UserProfile.id then self:Read(conversation) end -- who answers has read the rest
        end
        tell()
    end
end

function LuaIMMgr:Logout()
    Zarn.RealtimeMgr.remove_OnReconnectedEvent(fetchMissed)
    self.UnreadMsgCount = {}
    ChatRoom.clear()
end

-- The messages in memory, oldest first; nil when there are none.
function LuaIMMgr:MessagesOf(conversation)
    if conversation == ChatRoom.Id then return ChatRoom.Messages end
    if not Client.Exist then return nil end
    local found, messages = Client.Inst.AllMsgs:TryGetValue(conversation)
    return found and messages or nil
end

-- Brings messages into memory that are older than the given one; the newest ones without it. "Changed" tells when they are there.
function LuaIMMgr:FetchOlder(conversation, messageId)
    if conversation ~= ChatRoom.Id and Client.Exist then Client.Inst:LoadLocalMsg(conversation, messageId or math.maxinteger) end
end

function LuaIMMgr:UnreadOf(conversation)
    return conversation == ChatRoom.Id and ChatRoom.Unread or self.UnreadMsgCount[conversation] or 0
end

function LuaIMMgr:Read(conversation)
    if conversation == ChatRoom.Id then ChatRoom.Unread = 0 elseif self:UnreadOf(conversation) > 0 then Client.Inst:ReadConv(conversation) end
end

-- What a sender has put into a message. It may be anything, and is a text here or empty.
function LuaIMMgr:ValueOf(message, key)
    local ok, value = pcall(function() return message.MsgDict:GetMessageContent(System.String, key) end)
    return ok and type(value) == 'string' and value or ''
end

-- Sends what the player has written. The id comes back with the message; onDone hears whether the server has taken it.
function LuaIMMgr:Send(conversation, words, id, onDone)
    if not Zarn.RealtimeMgr.Exist then return onDone(false) end
    local arguments = System.Collections.Generic.Dictionary(System.String, System.Object)()
    arguments:set_Item('convId', conversation)
    arguments:set_Item('data', json.encode { _c = words, _alias = UserProfile.UserAlias, _id = id })
    local command = conversation == ChatRoom.Id and 'SendCRMsg' or 'SendMsg'
    Zarn.Realtime.CommandExtensions.OnCommandComplete(Zarn.RealtimeMgr.Inst:Ask(command, arguments), function(result) onDone(result ~= nil and result.Success) end)
end

return LuaIMMgr
