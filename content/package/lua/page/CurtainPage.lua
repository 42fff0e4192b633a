-- The loading page ahead of its scene: it covers the pages once a flight is chosen, and the true one goes on with its tip and its bar.
local LoadingPage = require 'page.LoadingPage'
local CurtainPage = LoadingPage:extend('CurtainPage')

local Modes = require 'battle.Modes'
local Time, Room, Rooms = CS.OrrinEngine.Time, CS.Nexo.GameRoomMgr, CS.Nexo.NexoHelper

function CurtainPage:OnCreate()
    LoadingPage.OnCreate(self)
    self:SetActive('Logo', false) -- the loading scene has none
end

function CurtainPage:OnBringIn()
    LoadingPage.OnBringIn(self)
    self.wait, self.news, self.line, self.model.IsWaiting = nil, nil, nil, false -- the last flight may have been called off while it waited
end

-- Says that the game connects to the room, and then how long the battle waits there for another player at most. The tip says how friends join, or why
-- nobody is here. The player may leave meanwhile.
function CurtainPage:WaitForPlayer(seconds, leave, mode)
    self.wait, self.latest, self.leave, self.mode = seconds, nil, leave, mode
    local options = Rooms.HowToJoin
    if options then self:SetLine(LanguageManager:GetValue('HowToJoin', options)) end
    self:ResumeLoadProgress(nil, nil, 0.3)
end

-- Says what the room tells the player on the way there, above the tip.
function CurtainPage:Tell(news)
    self.news = news
    self:SetLine(self.line)
end

function CurtainPage:SetLine(line) self.line, self.model.Tip = line, self:WithNews(line) end

function CurtainPage:WithNews(line) return self.news and line and self.news .. '\n' .. line or self.news or line end

function CurtainPage:Update(seconds)
    LoadingPage.Update(self, seconds)
    if not self.wait then return end
    if Rooms.IsInRoom and not self.latest then
        self.latest = Time.RealSinceStartup + self.wait
        if Rooms.OthersFight then self:SetLine(LanguageManager:GetValue('RoomInBattle')) end
    end
    self.model.IsWaiting, self.model.Status = not Room.Inst.GameStarted, self:Describe()
end

function CurtainPage:Describe()
    if Room.Inst.GameStarted then return LanguageManager:GetValue('Loading') end
    if not self.latest then return LanguageManager:GetValue('ConnectingToRoom') end
    return LanguageManager:GetValue('WaitingForFriend', math.max(0, math.ceil(self.latest - Time.RealSinceStartup)))
end

function CurtainPage:Cancel()
    if not Room.Inst.GameStarted then self.leave() end
end

function CurtainPage:OnTapClose()
    if self.model.IsWaiting then self:Cancel() end
end

-- Names the battle that begins if others are fighting it already, or if whoever was first has chosen another one than this player.
function CurtainPage:OthersChoice()
    local battle = self.wait and Room.Inst.GameStarted and Modes.find(Room.Inst.GameMode)
    local key = Rooms.JoinsOthers and 'JoinsOthers' or 'OthersChoice'
    return battle and (Rooms.JoinsOthers or battle ~= Modes.find(self.mode)) and LanguageManager:GetValue(key, LanguageManager:GetValue(battle.name))
end

-- Called when the page is hidden, because its flight was called off, and when it is destroyed with its scene. A page that is being destroyed is no longer
-- active: then the battle's loading page goes on from here.
function CurtainPage:OnDismiss()
    if luaPageMgr:IsPageActive(self.Name) or not Room.Inst.GameStarted then return end
    LoadingPage.handedOver = { tip = self:WithNews(self:OthersChoice()) or self.tip, progress = self.progress }
end

return CurtainPage
