-- Asks the player, or tells him something. Texts are language keys; words that are no key stand as they are.
-- Pages that extend this one have its template and its ways, and are shown beside it.
local ConfirmPage = require('page.Page'):extend('ConfirmPage')

ConfirmPage.Way = 'ShowPopPage' -- how the page manager shows it

-- One button in the middle, or one on each side; without events they only close the page.
function ConfirmPage:ShowWithAll(title, msg, cbtn, cbtnEvent, lbtn, lbtnEvent, rbtn, rbtnEvent, cancelable, closeable)
    local shown = luaPageMgr:GetPage(self.Name)
    if shown then shown.Host:HideNow(true) end -- even on its way out
    self.question = {
        title = title, msg = msg, cancelable = cancelable, closeable = closeable,
        left = lbtn, leftEvent = lbtnEvent, right = rbtn or cbtn, rightEvent = rbtn and rbtnEvent or cbtnEvent,
    }
    return luaPageMgr[self.Way](luaPageMgr, self.Name)
end

function ConfirmPage:Tell(title, msg) self:ShowWithAll(title, msg, 'Ok', nil, nil, nil, nil, nil, true, false) end

-- Asks before something that the player has chosen and may regret: keys begin at "Cancel".
function ConfirmPage:Warn(title, msg, button, event)
    self:ShowWithAll(title, msg, nil, nil, 'Cancel', nil, button, event, true, false)
    local page = luaPageMgr:GetPage(self.Name)
    page.model.IsWarning, page.guard = true, nil
end

local function button(text, event) return { IsShown = text ~= nil, Text = text and LanguageManager:GetValue(text), event = event } end

-- Only "Warn" follows a press of the player. During a flight, anything else appears while he may be firing.
function ConfirmPage:OnBringIn()
    local question, model = self.question, self.model
    self.guard = CS.Zarn.BattleContext.InBattle and CS.Zarn.AnswerGuard() or nil
    model.Title = LanguageManager:GetValue(question.title)
    model.Message = LanguageManager:GetValue(question.msg)
    model.Left = button(question.left, question.leftEvent)
    model.Right = button(question.right, question.rightEvent)
    model.CanClose, model.IsWarning = question.closeable, false
end

function ConfirmPage:Update(seconds)
    if self.guard then self.guard:Watch(seconds) end
end

function ConfirmPage:OnTapClose()
    if self.question.cancelable or self.question.closeable then self:Act(self.Close, self) end
end

-- The page has to be gone before the answer: it may ask the next question.
function ConfirmPage:Answer(pressed)
    self:Close()
    if pressed.event then pressed.event() end
end

return ConfirmPage
