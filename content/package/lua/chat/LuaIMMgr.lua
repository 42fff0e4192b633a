-- The chat, which only a server has. UnreadMsgCount: messages by conversation.
LuaIMMgr = require('core.Offline').silent('Init', 'Logout')
LuaIMMgr.UnreadMsgCount = {}

return LuaIMMgr
