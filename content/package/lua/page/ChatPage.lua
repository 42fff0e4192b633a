-- Chat with all players, the team and friends.
local ChatPage = require('page.Page'):extend('ChatPage')

require 'page.ConfirmPage'
require 'chat.LuaIMMgr'
require 'zarn.OnlineStatusMgr'
local UI, Convert, Emoji = CS.OrrinEngine, CS.ChatMsgConvert, CS.EmojiUI.EmojiSetting
local Friends = ProfileMgr.FriendSysProfile

local LinesAtOnce = 16 -- fill the view; more are added when the player scrolls to the first
local MostIdleLines = 64 -- remain once he is back at the newest, because each line costs time in every frame
local MostLetters = 120
local AnimatedEmoji = { 1001, 1002, 1003, 2001, 2002 }
local Whereabouts = { [2] = 'FriendInGroup', [3] = 'FriendInBattle' } -- by online state

local sent = 0 -- messages of this run

function ChatPage:OnCreate()
    self.scroll = self.Host:Part('Log', UI.ScrollRect)
    self.input = self.Host:Part('Draft', CS.EmojiUI.EmojiInputField)
    self.input.CharacterLimit = MostLetters
    self:OnEnter('Draft', self.Send)
    local emoji, animated = {}, {}
    for i = 1, Emoji.MaxEmojiCount do emoji[i] = { code = i - 1 } end
    for i, id in ipairs(AnimatedEmoji) do animated[i] = { code = id, Picture = ('Emoji_%d_01'):format(id) } end
    self.model.Emoji, self.model.AnimatedEmoji = emoji, animated
    self.drafts, self.model.Draft, self.model.PicksEmoji = {}, '', false -- each conversation keeps its own
end

function ChatPage:OnBringIn()
    self.listeners = {
        [LuaIMMgr.Changed] = function() self:ShowNewLines() end,
        [MessengerName.MSG_UserProfileUpdate] = function() self:ShowChats() end,
        [MessengerName.MSG_OnlineStatusChange] = function() self:ShowChats() end,
    }
    for name, listener in pairs(self.listeners) do LuaMessenger:AddListener(name, listener) end
    self:Choose(self.chosen or LuaIMMgr.Room)
end

-- Whoever opens the chat with a keyboard means to write. On a phone its keyboard would hide what there is to read.
function ChatPage:OnFinishBringIn()
    if not UI.Host.IsMobile then self.input:Select() end
end

-- With the emoji open, they go first, and the player writes on.
function ChatPage:OnTapClose()
    if not self.model.PicksEmoji then return self:Close() end
    self.model.PicksEmoji = false
    self:OnFinishBringIn()
end

function ChatPage:OnDismiss()
    for name, listener in pairs(self.listeners) do LuaMessenger:RemoveListener(name, listener) end
end

-- Conversations

function ChatPage:ShowChats()
    local chats = { { id = LuaIMMgr.Room, Name = LanguageManager:GetValue('ChatWorld') } }
    if UserProfile.InTeam then chats[2] = { id = ProfileMgr.TeamProfile.ConvId, Name = LanguageManager:GetValue('ChatTeam') } end
    for _, friend in ipairs(Friends.Friends) do
        local state = OnlineStatusMgr:StateOf(friend.id)
        chats[#chats + 1] = {
            id = friend.ConvId, Name = friend.Alias, IsFriend = true, IsOnline = state > 0,
            IsAway = Whereabouts[state] ~= nil, Whereabouts = Whereabouts[state] and LanguageManager:GetValue(Whereabouts[state]) or '',
        }
    end
    local isThere = false
    for _, chat in ipairs(chats) do
        chat.IsChosen, chat.HasUnread = chat.id == self.chosen, LuaIMMgr:UnreadOf(chat.id) > 0
        isThere = isThere or chat.IsChosen
    end
    self.model.Chats, self.model.CanInvite = chats, UserProfile.InTeam
    if not isThere then self:Choose(LuaIMMgr.Room) end -- the player has left the team
end

function ChatPage:OnIsChosenChanged(chat, isChosen)
    if isChosen and chat.id ~= self.chosen then self:Choose(chat.id) end
end

function ChatPage:Choose(conversation)
    if self.chosen and conversation ~= self.chosen then
        self.drafts[self.chosen] = self.model.Draft
        self.model.Draft = self.drafts[conversation] or ''
    end
    self.chosen, self.asked = conversation, nil
    self.model.Lines = {}
    LuaIMMgr:FetchOlder(conversation)
    self:ShowNewLines()
    self:ToNewest()
end

-- Lines. Those shown always reach to the newest.

-- Other clients may send anything. Here it is one paragraph of bearable length.
local function tidy(words)
    words = words:gsub('[\r\n]+', ' ')
    local rest = utf8.offset(words, 3 * MostLetters + 1)
    return rest and words:sub(1, rest - 1) or words
end

local function describe(message)
    local from, words = message.SenderId, tidy(LuaIMMgr:ValueOf(message, 'TextContent'))
    return {
        id = message.id, from = from, words = words,
        Name = Convert.EscapeName(LuaIMMgr:ValueOf(message, 'SenderAlias')), Text = Convert.SendLinkCheck(words),
        Time = os.date('%H:%M', message.CreateAt), IsOwn = from == UserProfile.id,
    }
end

function ChatPage:ShowNewLines()
    local messages, lines = LuaIMMgr:MessagesOf(self.chosen), self.model.Lines
    local count = messages and messages.Count or 0
    local last, place = #lines > 0 and lines[#lines].id, count
    while last and place > 0 and messages[place - 1].id > last do place = place - 1 end
    if not last or place == 0 or messages[place - 1].id ~= last then
        self.model.Lines = {}
        lines, place = self.model.Lines, math.max(0, count - LinesAtOnce)
    end

    self:KeepPlace(function()
        for i = place, count - 1 do
            lines:Add(describe(messages[i]))
            if self.sending and LuaIMMgr:ValueOf(messages[i], '_id') == self.sending then self:OnSent() end
        end
    end)
    self.asked = nil
    self.model.IsEmpty = #lines == 0
    LuaIMMgr:Read(self.chosen)
    self:ShowChats()
end

function ChatPage:ShowOlderLines()
    local messages, lines = LuaIMMgr:MessagesOf(self.chosen), self.model.Lines
    local first = (messages and messages.Count or 0) - #lines
    if first > 0 then
        for i = first - 1, math.max(0, first - LinesAtOnce), -1 do lines:Insert(1, describe(messages[i])) end
    elseif #lines > 0 and self.asked ~= lines[1].id then
        self.asked = lines[1].id
        LuaIMMgr:FetchOlder(self.chosen, self.asked)
    end
end

-- The list grows upwards from the newest line. One who reads further up stays there when lines are added below.
function ChatPage:KeepPlace(change)
    local content = self.scroll.Content
    local place, height = content.AnchoredPosition, content.Rect.Height
    change()
    if place.Y > -1 then return end
    UI.LayoutRebuilder.RebuildNow(content)
    content.AnchoredPosition = CS.System.Numerics.Vector2(place.X, place.Y - content.Rect.Height + height)
end

function ChatPage:ToNewest() self.scroll.VerticalNormalizedPosition = 0 end

function ChatPage:Update()
    self.model.IsBack = self.scroll.Content.AnchoredPosition.Y < -100
    if self.model.IsBack then
        if self.scroll.VerticalNormalizedPosition > 0.99 then self:ShowOlderLines() end
    else
        for _ = 1, math.min(LinesAtOnce, #self.model.Lines - MostIdleLines) do self.model.Lines:Remove(1) end
    end
end

-- Pressing a line follows its link, or turns to the one who wrote it.

function ChatPage:Open(line)
    local link = Convert.GetHref(line.words)
    if link then return self:Follow(line, link.Href:match('href=([^:]+)')) end
    if line.IsOwn then return end
    for _, friend in ipairs(Friends.Friends) do
        if friend.id == line.from then return self:Choose(friend.ConvId) end
    end
    ConfirmPage:ShowWithAll('AddFriend', LanguageManager:GetValue('AddFriendTip', line.Name), nil, nil, 'Cancel', nil, 'AddFriend', function()
        Friends:Add(line.from)
    end, true, false)
end

function ChatPage:Follow(_, link)
    local kind, id = link:match('^(%a+)_(%d+)$')
    if kind == 'Plane' then
        self:Close()
        luaPageMgr:GetPage('MainPage'):ChoosePlane { Id = tonumber(id) }
    elseif kind == 'Team' then
        if UserProfile.InTeam then return TipsMgr:Create(LanguageManager:GetValue('HasTeamTip'), TipsType.Warning) end
        ConfirmPage:ShowWithAll('ChatTeam', 'JoinTeamTip', nil, nil, 'Cancel', nil, 'JoinTeamLabel', function()
            CS.Zarn.Client.RequestLua('TeamLogic:JoinTeam', tonumber(id)):OnLuaRequestComplete(function(reply)
                if reply.Code < 0 then TipsMgr:Create(LanguageManager:GetValue('TeamRefused'), TipsType.Warning) end
            end)
        end, true, false)
    end
end

-- Writing

function ChatPage:ToggleEmoji() self.model.PicksEmoji = not self.model.PicksEmoji end

function ChatPage:PickEmoji(emoji) self.input:InsertEmoji(emoji.code) end

function ChatPage:Send()
    local words = CS.InputFilter.Filter(self.model.Draft, MostLetters)
    if words ~= '' then self:SendWords(words, self.model.Draft) end
end

function ChatPage:SharePlane() self:SendWords(('<confusion:Plane_%d>'):format(SelectPlaneManager:GetSelectedPlane())) end

function ChatPage:InviteToTeam()
    local cache = CS.ProfileProxyCache
    self:SendWords(('<confusion:Team_%s:%d>'):format(cache.TeamProfile_TeamName:gsub('[:<>]', ' '), cache.TeamProfile_TeamId))
end

-- A message whose answer is lost may have arrived. Then it comes back with the others, and only then the draft goes.
function ChatPage:SendWords(words, draft)
    local silence = ProfileMgr.ChatEtcProfile.ForbiddenTime
    if silence > TimeManager.ServerTimestamp then
        return TipsMgr:Create(LanguageManager:GetValue('ChatForbidden', os.date('%Y-%m-%d %H:%M', silence)), TipsType.Warning)
    end
    if self.model.IsSending then return end
    sent = sent + 1
    local id = ('%d-%d'):format(os.time(), sent)
    self.sending, self.draft, self.sendingTo, self.model.IsSending, self.model.PicksEmoji = id, draft, self.chosen, true, false
    LuaIMMgr:Send(self.chosen, words, id, function(isSent)
        self.model.IsSending = false
        if isSent then self:OnSent() else TipsMgr:Create(LanguageManager:GetValue('ChatNotSent'), TipsType.Warning) end
    end)
end

function ChatPage:OnSent()
    if self.sendingTo ~= self.chosen then
        if self.drafts[self.sendingTo] == self.draft then self.drafts[self.sendingTo] = nil end
    elseif self.model.Draft == self.draft then
        self.model.Draft = ''
    end
    self.sending, self.draft = nil, nil
end

return ChatPage
