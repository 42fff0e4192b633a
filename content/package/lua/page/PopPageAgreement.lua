-- The user agreement, before anything leaves the machine. The client waits until it is accepted.
local PopPageAgreement = require('page.Page'):extend('PopPageAgreement')

local Agreements = CS.Zarn.UserAgreementMgr

function PopPageAgreement:OnBringIn()
    self.model.Agreement = LanguageManager:GetValue(Agreements.GetUserAgreementContentKey())
    self.model.Privacy = LanguageManager:GetValue(Agreements.GetPrivacyPolicyContentKey())
end

function PopPageAgreement:Accept()
    Agreements.IsUserAgreed = true
    self:Close()
end

function PopPageAgreement:Decline()
    require('page.ConfirmPage'):Warn('Decline', 'DeclineTip', 'QuitGame', function() CS.OrrinEngine.Engine.Quit() end)
end

-- There is no way past it.
function PopPageAgreement:OnTapClose() end

return PopPageAgreement
