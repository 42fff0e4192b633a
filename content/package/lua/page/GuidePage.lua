-- Shows what battle.Guide holds: the next thing to do, what has just happened, and how far a course has come.
local GuidePage = require('page.Page'):extend('GuidePage')

local FlightKeys, Guide = require 'battle.FlightKeys', require 'battle.Guide'
local GroundWarning = require 'battle.GroundWarning'
local UI, Entry, Vector2 = CS.OrrinEngine, CS.Zarn.EnterAnimMgr, CS.System.Numerics.Vector2

local Good, Bad, Neutral = UI.Color(0.49, 1, 0.63), UI.Color(1, 0.62, 0.54), UI.Color(1, 0.75, 0.25)

local function current(message)
    if message and not (message.endTime and UI.Time.Now > message.endTime) then return message end
end

function GuidePage:OnCreate()
    for _, part in ipairs { 'Task', 'News', 'Board', 'PullUp' } do self:SetActive(part, false) end
    self.groundWarning = GroundWarning.new()
    self.clock, self.bar = self:Text('Clock'), self.Host:Find('Fill')
end

function GuidePage:Update()
    local task, news, board = current(Guide.task), current(Guide.news), Guide.board
    local mustPullUp = self.groundWarning:Update()
    if mustPullUp ~= self.mustPullUp then
        self.mustPullUp = mustPullUp
        self:SetActive('PullUp', mustPullUp)
    end
    if Entry.IsAnimPlaying then task = nil end
    if FlightKeys.areStale(self) or task ~= self.task then self:ShowTask(task) end
    if news ~= self.news then self:ShowNews(news) end
    if board then self:ShowBoard(board) end
end

function GuidePage:ShowTask(task)
    self.task = task
    self:SetActive('Task', task ~= nil)
    if not task then return end
    self:SetText('Task/Text', FlightKeys.text(task.text, table.unpack(task.values)))
    self:SetActive('Keys', #task.actions > 0)
    self.Clear(self.Host:Find('Keys'))
    for _, action in ipairs(task.actions) do
        self:Add('Keys', 'KeyCap').Transform:Find('Label').WorldObject:GetComponent(UI.Text).text = CS.Zarn.PilotKeys.NameOf(action)
    end
end

function GuidePage:ShowNews(news)
    self.news = news
    self:SetActive('News', news ~= nil)
    if not news then return end
    self:SetText('News/Text', news.text)
    self:Text('News/Text').Color = news.isGood == nil and Neutral or news.isGood and Good or Bad
end

-- Texts are only made when they change.
function GuidePage:ShowBoard(board)
    if board ~= self.board then
        self.board, self.done, self.share, self.seconds, self.score, self.lives = board, nil, nil, nil, nil, nil
        self:SetActive('Board', true)
        self:SetActive('Clock', board.seconds ~= nil)
        self:SetActive('Score', board.score ~= nil)
        self:SetActive('Lives', board.lives ~= nil)
        self:SetText('Board/Title', self.Upper(LanguageManager:GetValue(board.title)))
    end
    if board.done ~= self.done then
        self.done = board.done
        self:SetText('Count', board.done .. ' / ' .. board.count)
    end
    local share = board.share or board.done / board.count
    if share ~= self.share then
        self.share = share
        self.bar.AnchorMax = Vector2(math.max(0, math.min(1, share)), 1)
    end
    if board.score ~= self.score then
        self.score = board.score
        self:SetText('Score', tostring(board.score))
    end
    if board.lives ~= self.lives then self:ShowLives(board.lives) end
    local seconds = board.seconds and math.floor(board.seconds)
    if seconds ~= self.seconds then
        self.seconds = seconds
        CS.Zarn.Figures.ShowClock(self.clock, seconds)
    end
end

function GuidePage:ShowLives(lives)
    self.lives = lives
    self.Clear(self.Host:Find('Lives'))
    for _ = 1, lives do self:Add('Lives', 'Life') end
end

return GuidePage
