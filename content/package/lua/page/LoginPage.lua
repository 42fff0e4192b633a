-- Where the player signs in, or plays without a server.
local LoginPage = require('page.Page'):extend('LoginPage')

require 'page.ConfirmPage'
require 'page.hangar.Hangar'
local Online = require 'core.Online'
local ZarnIDMgr = CS.Zarn.ZarnID.ZarnIDMgr

function LoginPage:OnCreate()
    self.model.Version = CS.OrrinEngine.Host.AppVersion
    self.steps = 0
    self:ShowState()
end

-- A login that is still on its way is given up, and so is one that the game server has not taken.
function LoginPage:PlayOffline()
    if self.isLeaving then return end
    self.isLeaving, self.hasChosen = true, true
    self:ShowState()
    if self.steps > 0 or CS.Zarn.Varnel.VarnelAccountMgr.IsLogin then
        self.Host:StopRoutines()
        Online.leave(false)
    end
    CS.Zarn.Loader.LoadSceneAsync('Level2')
end

function LoginPage:SignIn()
    self.hasChosen = true
    if Online.isAvailable() then self:LogIn(ZarnIDMgr.LoginSilent) else ConfirmPage:Tell('SignIn', 'SignInNeedsServer') end
end

-- Signs in by one of the account centre's ways. One that is quiet leaves it to this page to tell that no server answers.
function LoginPage:LogIn(way, isQuiet)
    self:Run(function()
        if not Online.start() then return false end
        local isAnswered = false
        coroutine.yield(way(function(result)
            isAnswered = true
            if self.isLeaving then return Online.leave(false) end
            self:Run(function()
                local isIn, reason = Online.enter(result.Data)
                self.isLeaving = isIn
                return isIn, reason
            end)
        end))
        return isAnswered or not isQuiet or not CS.Zarn.Varnel.VarnelAccountMgr.HasSavedSession -- a session that has ended needs a new sign-in
    end)
end

-- Runs steps that wait for a server, and tells the player if they fail. He can play offline meanwhile.
function LoginPage:Run(steps)
    self.steps = self.steps + 1
    self:ShowState()
    self.Host:StartRoutine(function()
        local isGood, reason = steps()
        self.steps = self.steps - 1
        self:ShowState()
        if not isGood then ConfirmPage:Tell('SignIn', reason or 'SignInFailed') end
    end)
end

function LoginPage:ShowState()
    self.model.IsSigningIn = self.steps > 0
    self.model.Hint = self.steps > 0 and 'SigningIn' or 'PlayOfflineTip'
    if self.isLeaving then luaPageMgr:ShowBlockPage('LoadingPage') end
end

function LoginPage:OpenSettings() luaPageMgr:ShowPopPage('SettingsPage') end

function LoginPage:Quit() CS.OrrinEngine.Engine.Quit() end

function LoginPage:OnBringIn() BGMController:PlayInGameMusic() end

-- The hangar comes sooner when its files are read while the player looks at this page, one in each frame. The last player is signed in again,
-- unless somebody has pressed a button before: of two sign-ins at once, the later would end the other.
function LoginPage:OnFinishBringIn()
    self.readAhead = Hangar:ReadAhead(SelectPlaneManager:GetSelectedPlane())
    local isAskedFor = Online.isAskedFor
    Online.isAskedFor = false
    if self.hasChosen then return end
    if isAskedFor then self:SignIn() elseif Online.canResume() then self:LogIn(ZarnIDMgr.LoginWithLastSession, true) end
end

function LoginPage:Update()
    if self.readAhead and not self.readAhead() then self.readAhead = nil end
end

return LoginPage
