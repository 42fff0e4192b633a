-- Shows what battle.Guide holds: the next thing to do, what has just happened, and how far a course has come.
local GuidePage = require('page.Page'):extend('GuidePage')

local FlightKeys, Guide = require 'battle.FlightKeys', require 'battle.Guide'
local GroundWarning = require 'battle.GroundWarning'
local UI, Entry = CS.OrrinEngine, CS.Zarn.EnterAnimMgr

local Good, Bad = UI.Color(0.49, 1, 0.63), UI.Color(1, 0.45, 0.36)

local function current(message)
    if message and not (message.endTime and UI.Time.Now > message.endTime) then return message end
end

function GuidePage:OnCreate()
    for _, part in ipairs { 'Task', 'News', 'Board', 'PullUp' } do self:SetActive(part, false) end
    self.groundWarning = GroundWarning.new()
    self.clock = self:Text('Clock')
    self:SetText('Clock/Unit', LanguageManager:GetValue('Seconds', ''))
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
    self:SetText('Task/Text', FlightKeys.text(task.text))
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
    self:SetText('News', news.text)
    self:Text('News').Color = news.isGood and Good or Bad
end

-- Texts are only made when they change.
function GuidePage:ShowBoard(board)
    if board ~= self.board then
        self.board, self.done, self.seconds = board, nil, nil
        self:SetActive('Board', true)
        self:SetActive('Clock', board.seconds ~= nil)
        self:SetText('Board/Title', self.Upper(LanguageManager:GetValue(board.title)))
    end
    if board.done ~= self.done then
        self.done = board.done
        self:SetText('Count', board.done .. ' / ' .. board.count)
        self:SetBar('Fill', board.done / board.count)
    end
    local seconds = board.seconds and math.floor(board.seconds)
    if seconds ~= self.seconds then
        self.seconds = seconds
        CS.Zarn.Figures.Show(self.clock, seconds)
    end
end

return GuidePage
