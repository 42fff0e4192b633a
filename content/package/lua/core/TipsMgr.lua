-- Short tips over whatever the player looks at. Each takes the place of the one before.
TipsType = CS.TipsType

TipsMgr = {}

function TipsMgr:Create(text, kind)
    local curtain = luaPageMgr:IsPageActive('CurtainPage') and luaPageMgr:GetPage('CurtainPage')
    if curtain and curtain.wait then return curtain:Tell(text) end -- it covers all tips
    luaPageMgr:ShowTipPage('TipPage', { Text = text, Kind = kind or TipsType.Common })
end

-- The same for the answer to a request.
TipsMgr.CreateByRpcResultProcesser = TipsMgr.Create

return TipsMgr
