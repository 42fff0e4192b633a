-- Which air raids the player follows: those on the cities of their own server.
GWARUtils = {}

-- The client calls this again after each reconnect.
function GWARUtils:SubsGroups()
    local ids = CS.System.Collections.Generic.List(CS.System.String)()
    CS.Zarn.QX4.GWAirRaidGroupMgr.Inst:SubsGroups(ids, CS.ProfileProxyCache.UserProfile_HostNameMd5)
end

return GWARUtils
