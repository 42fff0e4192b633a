-- Where the player signs in, or plays without a server.
local LoginPage = require('page.Page'):extend('LoginPage')

require 'page.ConfirmPage'
require 'page.hangar.Hangar'

function LoginPage:OnCreate() self.model.Version = CS.OrrinEngine.Host.AppVersion end

function LoginPage:PlayOffline()
    self.model.IsLoading = true
    CS.Zarn.Loader.LoadSceneAsync('Level2')
end

function LoginPage:SignIn() ConfirmPage:Tell('SignIn', 'SignInNeedsServer') end

function LoginPage:OpenSettings() luaPageMgr:ShowPopPage('SettingsPage') end

function LoginPage:Quit() CS.OrrinEngine.Engine.Quit() end

function LoginPage:OnBringIn() BGMController:PlayInGameMusic() end

-- The hangar comes sooner when its files are read while the player looks at this page, one in each frame.
function LoginPage:OnFinishBringIn() self.readAhead = Hangar:ReadAhead(SelectPlaneManager:GetSelectedPlane()) end

function LoginPage:Update()
    if self.readAhead and not self.readAhead() then self.readAhead = nil end
end

return LoginPage
