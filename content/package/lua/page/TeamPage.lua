-- The player's team: found or join one, write to its members, leave it. Those without a team choose from the list.
local TeamPage = require('page.Page'):extend('TeamPage')

require 'page.ConfirmPage'
local Json = require 'rapidjson'
local Request, Cache = CS.Zarn.AsyncJsonRPC.RequestLua, CS.ProfileProxyCache

-- As others may read it.
local function clean(text)
    local words = CS.InputFilter.Filter(text)
    return words
end

function TeamPage:OnCreate()
    self:OnEnter('NewName', self.Found)
    self:OnEnter('Subject', function() self.Host:Part('Letter', CS.OrrinEngine.InputField):Select() end)
end

function TeamPage:OnBringIn()
    self.isWaiting, self.teams, self.news = false, {}, 0
    self.model.NewName, self.model.Subject, self.model.Letter = '', '', ''
    self.showProfile = function() -- also comes when another player joins or leaves the team
        self.news = self.news + 1
        if self.isWaiting then self:Show() else self:FetchTeams() end
    end
    LuaMessenger:AddListener(MessengerName.MSG_UserProfileUpdate, self.showProfile)
    self:Show()
    self:FetchTeams()
end

function TeamPage:OnDismiss() LuaMessenger:RemoveListener(MessengerName.MSG_UserProfileUpdate, self.showProfile) end

-- Asks the game server. UserProfile.lua takes the player's team from each reply; what else it says goes to onReply.
function TeamPage:Ask(onReply, method, ...)
    if self.isWaiting then return end
    self.isWaiting = true
    self:Show()
    local task = Request(method, ...)
    self.Host:StartRoutine(function()
        coroutine.yield(task)
        self.isWaiting = false
        local code = task.IsCompletedSuccessfully and task.Result.Code
        local isGood, reply = pcall(function() return code == 0 and Json.decode(task.Result.Text) end)
        if isGood and type(reply) == 'table' then
            if reply.UserProfile then self.news = self.news - 1 end -- it was this answer's own, and asking again could go on for ever
            onReply(reply)
        else -- the server's refusals are negative
            TipsMgr:Create(LanguageManager:GetValue(code and code < 0 and 'TeamRefused' or 'GroupRefused'), TipsType.Warning)
            if method ~= 'TeamLogic:GetTeam' then -- perhaps it was done, and only the answer was lost
                self:Ask(function() if method ~= 'TeamLogic:ListTeams' then self:Changed() end end, 'TeamLogic:GetTeam')
            end
        end
        if self.news > 0 and not self.isWaiting then self:FetchTeams() end
        self:Show()
    end)
end

function TeamPage:FetchTeams()
    self.news = 0 -- since the list was asked for
    self:Ask(function(reply) self.teams = type(reply.Teams) == 'table' and reply.Teams or {} end, 'TeamLogic:ListTeams')
end

-- Names are what players have typed: the template shows them without markup.
function TeamPage:Show()
    local model, own, rows = self.model, Cache.TeamProfile_TeamId, {}
    model.IsInTeam, model.Name, model.Members = own ~= 0, Cache.TeamProfile_TeamName, nil
    for _, team in ipairs(self.teams) do
        if type(team) == 'table' then
            rows[#rows + 1] = { id = team.Id, Name = tostring(team.Name), Members = team.Members }
            if team.Id == own then model.Members = team.Members end
        end
    end
    model.Teams, model.HasTeams, model.CanAsk = rows, #rows > 0, not self.isWaiting
end

function TeamPage:Found()
    local name = clean(self.model.NewName)
    if name == '' then return TipsMgr:Create(LanguageManager:GetValue('TeamNeedsName'), TipsType.Warning) end
    self:Ask(function() self:Changed() end, 'TeamLogic:CreateTeam', name)
end

function TeamPage:Join(team) self:Ask(function() self:Changed() end, 'TeamLogic:JoinTeam', team.id) end

function TeamPage:AskToLeave()
    ConfirmPage:Warn('LeaveTeam', 'LeaveTeamTip', 'LeaveTeam', function()
        self:Ask(function() self:Changed() end, 'TeamLogic:LeaveTeam')
    end)
end

function TeamPage:Changed()
    self.isWaiting = false
    self:FetchTeams()
end

function TeamPage:Send()
    local subject, letter = self.model.Subject, self.model.Letter
    local title, text = clean(subject), clean(letter)
    if text == '' then return end
    self:Ask(function()
        if self.model.Subject == subject then self.model.Subject = '' end -- he may be writing the next one already
        if self.model.Letter == letter then self.model.Letter = '' end
        TipsMgr:Create(LanguageManager:GetValue('TeamMailSent'))
    end, 'TeamLogic:SendMail', title ~= '' and title or Cache.TeamProfile_TeamName, text)
end

return TeamPage
