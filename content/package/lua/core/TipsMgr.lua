-- Short tips over whatever the player looks at. Each takes the place of the one before.
TipsType = CS.TipsType

TipsMgr = {}

function TipsMgr:Create(text, kind) luaPageMgr:ShowTipPage('TipPage', { Text = text, Kind = kind or TipsType.Common }) end

-- The same for the answer to a request.
TipsMgr.CreateByRpcResultProcesser = TipsMgr.Create

return TipsMgr
