-- The user agreement, before anything leaves the machine. The client waits until it is accepted.
local PopPageAgreement = require('page.Page'):extend('PopPageAgreement')

function PopPageAgreement:OnCreate()
    self:OnClick('Accept', function(page)
        CS.Zarn.UserAgreementMgr.IsUserAgreed = true
        page:Close()
    end)
    self:OnClick('Decline', function() CS.OrrinEngine.Engine.Quit() end)
end

function PopPageAgreement:OnBringIn()
    local agreement = CS.Zarn.UserAgreementMgr
    self:SetText('Content', LanguageManager:GetValue(agreement.GetUserAgreementContentKey())
        .. '\n\n' .. LanguageManager:GetValue(agreement.GetPrivacyPolicyContentKey()))
end

-- There is no way past it.
function PopPageAgreement:OnTapClose() end

return PopPageAgreement
