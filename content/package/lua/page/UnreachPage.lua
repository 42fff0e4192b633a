-- Base of the pages that say that the network is gone. Whoever watches it calls them in every frame.
local UnreachPage = require('page.ConfirmPage'):extend('UnreachPage')

-- Takes title, msg, cbtn and cbtnEvent, as ConfirmPage:ShowWithAll does. The player can't get past it but by its button.
function UnreachPage:ShowPage(params)
    if luaPageMgr:IsPageActive(self.Name) then return end
    self.isTold = true
    self:ShowWithAll(params.title, params.msg, params.cbtn, params.cbtnEvent, nil, nil, nil, nil, false, false)
end

function UnreachPage:HideWithName(name)
    if not self.isTold then return end
    self.isTold = false
    luaPageMgr:Hide(name)
end

return UnreachPage
