-- Leads through a battle whose connection broke. The client writes Tip (its text) and BtnVisible to the shown page.
local ConfirmPage = require 'page.ConfirmPage'
local PopPageWifiBroken = ConfirmPage:extend('PopPageWifiBroken')

PopPageWifiBroken.question = { title = 'ConnectFailed', msg = 'ReconnectFailed' }

local setters = {
    Tip = function(page, text) page.model.Message = text end,
    BtnVisible = function(page, visible) page.model.Right.IsShown = visible end,
}

function PopPageWifiBroken:new(host)
    local page = ConfirmPage.new(self, host)
    getmetatable(page).__newindex = function(_, name, value)
        if setters[name] then setters[name](page, value) else rawset(page, name, value) end
    end
    return page
end

function PopPageWifiBroken:ShowPage(msg, button, action)
    self:ShowWithAll(button == 'Retry' and 'ConnectFailed' or 'Tip', msg, button, action, nil, nil, nil, nil, false, false)
end

-- Counts the tries; the page stays while they go on.
function PopPageWifiBroken:ShowReconnect(count, most)
    self.question = { title = 'ConnectFailed', msg = LanguageManager:GetValue('Reconnecting', count, most) }
    luaPageMgr:ShowPopPage(self.Name)
end

-- The tries go on behind the page.
function PopPageWifiBroken:ShowHostLost(retry, leave)
    self:ShowWithAll('ConnectFailed', 'HostNotAnswering', nil, nil, 'Hangar', leave, 'Retry', retry, false, false)
end

function PopPageWifiBroken:HideReconnect() luaPageMgr:Hide(self.Name) end

PopPageWifiBroken.OnRefresh = ConfirmPage.OnBringIn

return PopPageWifiBroken
