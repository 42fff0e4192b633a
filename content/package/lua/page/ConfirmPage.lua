-- Asks the player, or tells him something. Texts are language keys; words that are no key stand as they are.
-- Pages that extend this one have its template and its ways, and are shown beside it.
local ConfirmPage = require('page.Page'):extend('ConfirmPage')

-- One button in the middle, or one on each side; without events they only close the page.
function ConfirmPage:ShowWithAll(title, msg, cbtn, cbtnEvent, lbtn, lbtnEvent, rbtn, rbtnEvent, cancelable, closeable)
    local shown = luaPageMgr:GetPage(self.Name)
    if shown then -- even on its way out
        shown.Host:HideNow(true)
        shown.Host:FinishDismiss()
    end
    self.question = {
        title = title, msg = msg, cancelable = cancelable, closeable = closeable,
        left = lbtn, leftEvent = lbtnEvent, right = rbtn or cbtn, rightEvent = rbtn and rbtnEvent or cbtnEvent,
    }
    return luaPageMgr:ShowPopPage(self.Name)
end

function ConfirmPage:Tell(title, msg) self:ShowWithAll(title, msg, 'Ok', nil, nil, nil, nil, nil, true, false) end

function ConfirmPage:OnCreate()
    self:OnClick('Left', function(page) page:Answer(page.question.leftEvent) end)
    self:OnClick('Right', function(page) page:Answer(page.question.rightEvent) end)
    self:OnClick('Close', ConfirmPage.Close)
end

function ConfirmPage:OnBringIn()
    local question = self.question
    self:SetText('Title', self.Upper(LanguageManager:GetValue(question.title)))
    self:SetText('Message', LanguageManager:GetValue(question.msg))
    self:SetButton('Left', question.left)
    self:SetButton('Right', question.right)
    self:SetActive('Close', question.closeable == true)
end

function ConfirmPage:OnTapClose()
    if self.question.cancelable or self.question.closeable then self:Close() end
end

function ConfirmPage:SetButton(name, text)
    self:SetActive(name, text ~= nil)
    if text then self.Host:Part(name .. '/Label', CS.OrrinEngine.Text).text = self.Upper(LanguageManager:GetValue(text)) end
end

-- The page has to be gone before the answer: it may ask the next question.
function ConfirmPage:Answer(event)
    self:Close()
    if event then event() end
end

return ConfirmPage
