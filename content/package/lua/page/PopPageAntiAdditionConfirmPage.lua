-- Tells young players how long they may play.
local PopPageAntiAdditionConfirmPage = require('page.ConfirmPage'):extend('PopPageAntiAdditionConfirmPage')

function PopPageAntiAdditionConfirmPage:ShowPage(title, msg, cbtn, cbtnEvent, closeable, cancelable)
    return self:ShowWithAll(title, msg, cbtn, cbtnEvent, nil, nil, nil, nil, cancelable, closeable)
end

return PopPageAntiAdditionConfirmPage
