-- The groups of the territory war, which only a server has.
LuaGWGroupMgr = require('core.Offline').silent('UpdateDisplayGroups_GW', 'UpdateGroups', 'UnsubsGroups')

return LuaGWGroupMgr
