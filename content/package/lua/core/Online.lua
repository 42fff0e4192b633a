-- Playing with an account: from the sign-in page to the hangar, and back. Without an account server none of this runs.
-- Functions that wait must be called in a routine.
local RealtimeLink = require 'core.RealtimeLink'
local Varnel, ZarnID = CS.Zarn.Varnel, CS.Zarn.ZarnID
local Identifys, ServerConfig, GameConfig = CS.Zarn.Identifys, CS.Zarn.ServerConfig, CS.Zarn.GameFramework.GameConfig

local Online = {}

-- Whether this game has an account server.
function Online.isAvailable() return Varnel.VarnelMgr.Exist() end

function Online.isSignedIn() return (Identifys.UserToken or '') ~= '' end

-- Whether the last player is to be signed in again at once.
function Online.canResume() return Online.isAvailable() and CS.OrrinEngine.Preferences.HasKey(Varnel.VarnelAccountMgr.LoginCredentialKey) end

-- From the hangar of one who plays offline to the sign-in.
function Online.signIn()
    Online.isAskedFor = true
    CS.Zarn.Loader.LoadSceneAsync('Level1')
end

-- Waits for a task. False when it failed.
local function await(task)
    coroutine.yield(task)
    if task.IsFaulted then CS.OrrinEngine.Log.Exception(task.Exception) end
    return task.IsCompletedSuccessfully
end

-- Gets the account centre ready, and waits for it. False when that failed.
function Online.start()
    if GameConfig.Region ~= CS.Zarn.GameFramework.ServerRegion.China then ZarnID.ZarnIDMgr.SetDefaultInputType(ZarnID.InputType.Email) end
    return await(ZarnID.ZarnIDMgr.Init(
        GameConfig.GameSymbol, GameConfig.ChannelId, GameConfig.Version,
        true, true, false, true, -- sign in and register by phone number; no guests where others are possible; ask for the agreement
        Identifys.DeviceId, CS.LanguageManager.CurrentLanguage, nil, nil, nil, nil))
end

-- Why the game server has refused a request; nothing when the request or its answer was lost.
local function reasonOf(task)
    local result = task.IsCompletedSuccessfully and task.Result
    if not result or result.Code == -1 or CS.Zarn.Client.IsNetworkError(result.Code) then return nil end
    return LocalizeUtils:GetRequestResult(result.Code, result.ErrorMsg)
end

-- Takes a signed-in account to the game server, and then to the hangar. False when there is no server or it doesn't answer, and when it
-- refuses the player; it then also says why.
function Online.enter(account)
    local server = account.UserToken and await(ServerConfig.CheckServer()) and ServerConfig.GetServerAddress(ServerConfig.SelectedServer)
    if not server then return false end

    Identifys.SetUserToken(account.UserToken, account.RoleId)
    ZarnID.ZarnIDMgr.RoleId = account.RoleId
    GameConfig.ServerId, Varnel.VarnelMgr.Inst.ServerId = server.Id, server.Id
    UserProfile:Load()
    local profile = CS.Zarn.AsyncJsonRPC.Request('UpdateUserProfile') -- UserProfile.lua takes it from the reply
    if not await(profile) or not profile.Result.Success then
        Online.leave(false)
        return false, reasonOf(profile)
    end

    CS.Zarn.RoleInfoMgr.Inst:SubmitRoleInfo()
    CS.Zarn.IAPManager.QueryUncompletedOrders()
    RealtimeLink.open()
    CS.Nexo.NexoPlugin.Inst:SetAuth()
    CS.Nexo.NexoPlugin.Inst:PostKeptResults()
    CS.Zarn.Loader.LoadSceneAsync('Level2')
    return true
end

-- Signs the player out.
function Online.leave(clearSavedSession)
    RealtimeLink.close()
    Varnel.VarnelAccountMgr.Logout(clearSavedSession)
    Identifys.SetUserToken(nil, nil)
    ZarnID.ZarnIDMgr.RoleId = nil
    if CS.Zarn.RoleInfoMgr.Exist then CS.OrrinEngine.Engine.DestroyNow(CS.Zarn.RoleInfoMgr.Inst.WorldObject) end
    CS.ProfileProxyCache.SN = 0
    UserProfile:Load()
    ProfileMgr.ChatEtcProfile:SetForbiddenTime(0, 0) -- the next player may chat
    CS.ProfileProxy.Clear()
    CS.OrrinEngine.Preferences.Save() -- a crash must not bring a cleared session back
end

return Online
