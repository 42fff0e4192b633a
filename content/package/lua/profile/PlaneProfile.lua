-- The player's planes. Without a server nothing has to be bought: all of them are his.
local PlaneProfile = {}

function PlaneProfile:ContainsPlane(planeId) return CfgDataCollection.PlaneEtcInfoCfgData:IsHavPlaneEtcInfo(planeId) end

return PlaneProfile
