-- Tells friends who is online. Without a server nobody asks.
OnlineStatusMgr = require('core.Offline').silent('UpdateState', 'QueryNotify')

return OnlineStatusMgr
