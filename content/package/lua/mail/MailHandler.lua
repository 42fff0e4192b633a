-- Makes the handlers of mail, reports and logs, which the client fills and the mail page shows.
local Marks, Zarn = require 'core.Marks', CS.Zarn

MailHandler = {}

local handlers = { 'SysMailHandler', 'TeamMailHandler', 'BattleReportHandler', 'TeamLogHandler', 'TeamDiplomacyLogHandler', 'WarLogHandler' }

-- The client calls this when its own part comes into being, which is after the sign-in. From then on it keeps the mail up to date.
function MailHandler:Construct()
    local owner = Zarn.MailHandler.Inst
    for _, name in ipairs(handlers) do owner[name] = owner.WorldObject:AddComponent(Zarn[name]) end
    owner:UpdateHostNameMd5(CS.ProfileProxyCache.UserProfile_HostNameMd5)
    owner:Init()
end

Marks.handle(CS.UIMark.ConstMark.Mail, function()
    if not Zarn.MailHandler.Exist then return end
    local count = 0
    for _, name in ipairs { 'SysMailHandler', 'TeamMailHandler', 'BattleReportHandler' } do count = count + Zarn[name].Inst.MailsCnt end
    return count
end)

return MailHandler
