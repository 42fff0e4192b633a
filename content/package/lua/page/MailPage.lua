-- Mail with its rewards, battle reports and logs. The client keeps them (mail/MailHandler).
local MailPage = require('page.Page'):extend('MailPage')

require 'mail.MailHandler'
local json = require 'rapidjson'
local Modes, Online, Purse = require 'battle.Modes', require 'core.Online', require 'profile.Purse'
local Zarn = CS.Zarn

local RewardWaits = Zarn.MailReceiveStatus.UnReceive
local Kinds = { { name = 'Gold', picture = Purse.pictures.gold }, { name = 'Diamond', picture = Purse.pictures.diamond } }
local Outcomes = { [-1] = 'BattleLost', [0] = 'BattleDrawn', [1] = 'FightWon' }

local function words(key, ...) return LanguageManager:GetValue(key, ...) end

-- What a reward like {"Gold":500} shows.
local function rewardsOf(text)
    local ok, reward = pcall(json.decode, text)
    local rewards = {}
    for _, kind in ipairs(Kinds) do
        local count = ok and type(reward) == 'table' and reward[kind.name]
        if math.type(count) == 'integer' and count > 0 then rewards[#rewards + 1] = { Picture = kind.picture, Count = count } end
    end
    return rewards
end

local function describeMail(mail) return { Title = mail.Title, Text = mail.Content, Rewards = rewardsOf(mail.Attachment) } end

local function describeTeamMail(mail) return { Title = mail.Title, Text = mail.Content, From = mail.SenderName } end

local function describeReport(report)
    local mode, detail = Modes.find(report.GameMode), Zarn.BattleReportDetailParser(report.ResultDetail)
    return {
        Title = ('%s · %s'):format(words(mode and mode.name or 'RoomBattles'), words(Outcomes[report.GameResult] or 'BattleDrawn')),
        Text = words('BattleReportText', detail.KillCount, detail.Damage), Rewards = rewardsOf(detail.Reward),
    }
end

local function describeLog(entry) return { Title = entry.Content, Text = entry.Content } end

-- What each tab shows. A handler keeps the records under "list"; logs have no read marks. A short record is read as soon as it was listed.
local Tabs = {
    { name = 'SystemMail', handler = 'SysMailHandler', list = 'Mails', describe = describeMail },
    { name = 'TeamMail', handler = 'TeamMailHandler', list = 'Mails', describe = describeTeamMail, needsTeam = true },
    { name = 'BattleReports', handler = 'BattleReportHandler', list = 'BattleReports', describe = describeReport, isShort = true },
    { name = 'TeamLog', handler = 'TeamLogHandler', list = 'Logs', describe = describeLog, needsTeam = true, isLog = true },
    { name = 'DiplomacyLog', handler = 'TeamDiplomacyLogHandler', list = 'Logs', describe = describeLog, needsTeam = true, isLog = true },
    { name = 'WarLog', handler = 'WarLogHandler', list = 'Logs', describe = describeLog, isLog = true },
}

local function handlerOf(tab) return Zarn[tab.handler].Inst end

-- Only the game's mail has rewards to claim; a report tells what was paid already.
local function canClaim(tab, record) return tab == Tabs[1] and record.ReceiveStatus == RewardWaits end

local function leave(tab)
    if tab.isShort and Zarn.MailHandler.Exist then handlerOf(tab):ReadAll() end
end

function MailPage:OnBringIn()
    local function refresh() self:Refresh() end
    self.listeners = {
        [MessengerName.MSG_SysMailUpdate] = refresh, [MessengerName.MSG_TeamMailUpdate] = refresh,
        [MessengerName.MSG_BattleReportUpdate] = refresh, [MessengerName.MSG_UserProfileUpdate] = refresh,
    }
    for name, listener in pairs(self.listeners) do LuaMessenger:AddListener(name, listener) end
    self:Show(self.tab or Tabs[1])
    if not Online.isSignedIn() or not Zarn.MailHandler.Exist then return end
    Zarn.MailHandler.Inst:SyncMail()
    Zarn.BattleReportHandler.Inst:SyncBattleReport()
end

function MailPage:OnDismiss()
    for name, listener in pairs(self.listeners) do LuaMessenger:RemoveListener(name, listener) end
    leave(self.tab)
end

function MailPage:Show(tab)
    self.tab, self.chosen = tab, nil
    self:Refresh()
    if tab.isLog and Online.isSignedIn() and Zarn.MailHandler.Exist then
        handlerOf(tab):SyncLog(function()
            if self.tab == tab then self:Refresh() end
        end)
    end
end

function MailPage:Refresh()
    local hasMail = Zarn.MailHandler.Exist
    if self.tab.needsTeam and not UserProfile.InTeam then self.tab, self.chosen = Tabs[1], nil end
    local tabs = {}
    for _, tab in ipairs(Tabs) do
        if not tab.needsTeam or UserProfile.InTeam then
            tabs[#tabs + 1] = { Name = tab.name, IsChosen = tab == self.tab, HasUnread = hasMail and not tab.isLog and handlerOf(tab).MailsCnt > 0, tab = tab }
        end
    end
    self.model.Tabs, self.model.Purse = tabs, Purse.contents()
    self:ShowRecords(hasMail and handlerOf(self.tab)[self.tab.list] or {})
end

function MailPage:ShowRecords(records)
    local entries, chosen, rewards = {}, nil, 0
    for _, record in pairs(records) do
        local waits = canClaim(self.tab, record)
        if waits then rewards = rewards + 1 end
        if record.id == self.chosen then chosen = record end
        entries[#entries + 1] = {
            Title = self.tab.describe(record).Title, Date = os.date('%Y-%m-%d', record.CreateAt), HasReward = waits,
            IsUnread = not self.tab.isLog and record.ReadStatus == 0, IsChosen = record.id == self.chosen, record = record,
        }
    end
    self.model.Records, self.model.IsEmpty = entries, #entries == 0
    self.model.CanClaimAll, self.model.CanDelete = rewards > 0, #entries > 0
    self.model.HasChosen = chosen ~= nil
    if not chosen then return end
    local shown = self.tab.describe(chosen)
    self.model.Title, self.model.Text, self.model.Rewards = shown.Title, shown.Text, shown.Rewards or {}
    self.model.From = os.date('%Y-%m-%d  %H:%M', chosen.CreateAt) .. (shown.From and '   ·   ' .. shown.From or '')
    self.model.CanClaim = canClaim(self.tab, chosen)
end

function MailPage:OnIsChosenChanged(item, isChosen)
    local left = self.tab
    if not isChosen or item.tab == left then return end
    self:Show(item.tab)
    leave(left)
end

function MailPage:Open(entry)
    self.chosen = entry.record.id
    self.Host:Part('Reader', CS.OrrinEngine.ScrollRect).VerticalNormalizedPosition = 1
    if entry.IsUnread then handlerOf(self.tab):Read(entry.record) else self:Refresh() end
end

function MailPage:Claim()
    for _, entry in ipairs(self.model.Records) do
        if entry.IsChosen then return Zarn.SysMailHandler.Inst:Receive(entry.record, nil) end
    end
end

function MailPage:ClaimAll() Zarn.SysMailHandler.Inst:ReceiveAll() end

-- Deletes what has been read; a log goes as a whole.
function MailPage:Delete()
    if not self.tab.isLog then return handlerOf(self.tab):DeleteAll() end
    handlerOf(self.tab):CleanLog()
    self:Refresh()
end

return MailPage
