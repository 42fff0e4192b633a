-- The loading page ahead of its scene: it covers the pages once a flight is chosen, and the true one goes on with its tip and its bar.
local LoadingPage = require 'page.LoadingPage'
local CurtainPage = LoadingPage:extend('CurtainPage')

local Time, Room = CS.OrrinEngine.Time, CS.Nexo.GameRoomMgr

function CurtainPage:OnCreate()
    LoadingPage.OnCreate(self)
    self:SetActive('Logo', false) -- the loading scene has none
end

function CurtainPage:OnBringIn()
    LoadingPage.OnBringIn(self)
    self.latest, self.model.IsWaiting = nil, false -- the last flight may have been called off while it waited
end

-- Says how long the battle waits for another player at most. The player may leave meanwhile.
function CurtainPage:WaitForPlayer(seconds, leave)
    self.latest, self.leave = Time.RealSinceStartup + seconds, leave
    self:ResumeLoadProgress(nil, nil, 0.3)
end

function CurtainPage:Update(seconds)
    LoadingPage.Update(self, seconds)
    if not self.latest then return end
    self.model.IsWaiting = not Room.Inst.GameStarted
    local secondsLeft = math.max(0, math.ceil(self.latest - Time.RealSinceStartup))
    self.model.Status = self.model.IsWaiting and LanguageManager:GetValue('WaitingForFriend', secondsLeft) or LanguageManager:GetValue('Loading')
end

function CurtainPage:Cancel()
    if not Room.Inst.GameStarted then self.leave() end
end

function CurtainPage:OnTapClose()
    if self.model.IsWaiting then self:Cancel() end
end

function CurtainPage:OnDestroy()
    LoadingPage.OnDestroy(self)
    LoadingPage.handedOver = { tip = self.tip, progress = self.progress }
end

return CurtainPage
