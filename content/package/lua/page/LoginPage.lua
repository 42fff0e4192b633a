-- Where the player signs in, or plays without a server.
local LoginPage = require('page.Page'):extend('LoginPage')

require 'page.ConfirmPage'
require 'page.hangar.Hangar'

function LoginPage:OnCreate()
    self:OnClick('PlayOffline', function()
        self:SetText('Hint', LanguageManager:GetValue('Loading'))
        CS.Zarn.Loader.LoadSceneAsync('Level2')
    end)
    self:OnClick('SignIn', function() ConfirmPage:Tell('SignIn', 'SignInNeedsServer') end)
    self:OnClick('Settings', function() luaPageMgr:ShowPopPage('SettingsPage') end)
    self:OnClick('Quit', function() CS.OrrinEngine.Engine.Quit() end)
    self:SetText('Version', 'QX4 ' .. CS.OrrinEngine.Host.AppVersion)
end

function LoginPage:OnBringIn() BGMController:PlayInGameMusic() end

-- The hangar comes sooner when its files are read while the player looks at this page, one in each frame.
function LoginPage:OnFinishBringIn() self.readAhead = Hangar:ReadAhead(SelectPlaneManager:GetSelectedPlane()) end

function LoginPage:Update()
    if self.readAhead and not self.readAhead() then self.readAhead = nil end
end

return LoginPage
