-- The loading page ahead of its scene: it covers the pages once a flight is chosen, and the true one goes on with its tip and its bar.
local LoadingPage = require 'page.LoadingPage'
local CurtainPage = LoadingPage:extend('CurtainPage')

function CurtainPage:OnCreate()
    LoadingPage.OnCreate(self)
    self:SetActive('Logo', false) -- the loading scene has none
end

function CurtainPage:OnDestroy()
    LoadingPage.OnDestroy(self)
    LoadingPage.handedOver = { tip = self.tip, progress = self.progress }
end

return CurtainPage
