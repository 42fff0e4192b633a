-- The chat room in which all players meet. The server keeps its last lines; those heard since the sign-in are here.
local json = require 'rapidjson'
local Zarn = CS.Zarn
local Message = Zarn.Realtime.Message

local ChatRoom = { Id = 'World', Messages = CS.System.Collections.Generic.List(Message)(), Unread = 0 }

local MostLines = 500

local lastId = 0

local function add(line)
    if type(line) ~= 'table' or math.type(line.from) ~= 'integer' or type(line.data) ~= 'string' or math.type(line.timestamp) ~= 'integer' then
        return CS.OrrinEngine.Log.Warning('A line of the chat room lacks its sender, text or time. It is ignored.')
    end
    lastId = lastId + 1
    ChatRoom.Messages:Add(Message(lastId, line.from, line.data, line.timestamp))
end

-- The server's last lines, complete up to now. They replace what was heard since the first of them; lines have no id by which to compare them.
local function merge(history)
    local lines, first = ChatRoom.Messages, history[1] and history[1].timestamp
    if not first then return end
    local place, same, sent = lines.Count, 0, 0
    while place > 0 and lines[place - 1].CreateAt >= first do
        place = place - 1
        if lines[place].CreateAt == first then same = same + 1 end
    end
    for _, line in ipairs(history) do
        if line.timestamp == first then sent = sent + 1 end
    end
    place = place + math.max(0, same - sent) -- lines of the same second that the server has dropped
    lines:RemoveRange(place, lines.Count - place)
    for _, line in ipairs(history) do add(line) end
end

-- Takes a push with one line, or a reply with the last ones.
function ChatRoom.take(text)
    local content = json.decode(text)
    if content.convId ~= ChatRoom.Id then return end
    if type(content.historyMsg) == 'table' then
        merge(content.historyMsg)
    else
        add(content)
        if content.from ~= UserProfile.id then ChatRoom.Unread = ChatRoom.Unread + 1 end
    end
    local excess = ChatRoom.Messages.Count - MostLines
    if excess > 0 then ChatRoom.Messages:RemoveRange(0, excess) end
end

function ChatRoom.clear()
    ChatRoom.Messages:Clear()
    ChatRoom.Unread = 0
end

return ChatRoom
