-- Where the player signs in, or plays without a server.
local LoginPage = require('page.Page'):extend('LoginPage')

require 'page.ConfirmPage'

function LoginPage:OnCreate()
    self:OnClick('PlayOffline', function()
        self:SetText('Hint', LanguageManager:GetValue('Loading'))
        CS.Zarn.Loader.LoadSceneAsync('Level2')
    end)
    self:OnClick('SignIn', function() ConfirmPage:Tell('SignIn', 'SignInNeedsServer') end)
    self:OnClick('Settings', function() luaPageMgr:ShowPopPage('SettingsPage') end)
    self:OnClick('Quit', function() CS.OrrinEngine.Engine.Quit() end)
    self:SetText('Version', 'QX4 ' .. CS.Zarn.GameFramework.GameConfig.Version)
end

function LoginPage:OnBringIn() BGMController:PlayInGameMusic() end

-- The hangar's landscape comes sooner when it is read while the player looks at this page.
function LoginPage:OnFinishBringIn() CS.OrrinEngine.Landscape.Preload('Island') end

return LoginPage
