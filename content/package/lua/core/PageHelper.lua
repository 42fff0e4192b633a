-- What concerns all pages. PageHelper.InputEnabled = false keeps the player from pressing anything, until it is true again.
local json = require 'rapidjson'

local isInputEnabled = true

-- Why the hangar asks for the profile; false again as soon as it has.
local hasLostAnswer = false -- the game server could not be reached when the player wanted something of it
local hasMissedNews = false -- the line to the realtime server was down

PageHelper = {}

function PageHelper:GetInputEnabled() return isInputEnabled end

-- Tells the player that the battle's room is gone.
function PageHelper:ShowNexoDisconnectPage(needLogout)
    require 'page.ConfirmPage'
    ConfirmPage:ShowWithAll('Tip', 'ConnectFailed', 'Ok', function()
        if needLogout then require('zarn.Utils'):Logout(false) end
    end, nil, nil, nil, nil, false, false)
end

-- Tells the player that the game server can't be reached, which ends with his sign-out. A battle goes on without that server.
function PageHelper:ShowDisconnectPage()
    hasLostAnswer = true
    if not CS.Zarn.BattleContext.HasBattle then self:ShowNexoDisconnectPage(true) end
end

function PageHelper:CatchUpLater() hasMissedNews = true end

-- To be called in each frame in the hangar. Whoever was in a battle, or got another message instead, is still signed in: the server is asked for what he
-- has missed, which also tells whether it is back. If it is not, only the loss of an answer leads to the disconnect page.
function PageHelper:CatchUp()
    if not (hasLostAnswer or hasMissedNews) or CS.Zarn.BattleContext.HasBattle then return end
    if luaPageMgr:IsPageActive('ConfirmPage') or luaPageMgr:IsPageActive('CurtainPage') then return end
    local request = hasLostAnswer and CS.Zarn.Client.RequestWithoutMaskLua or CS.Zarn.AsyncJsonRPC.RequestLua
    hasLostAnswer, hasMissedNews = false, false
    if require('core.Online').isSignedIn() then request('UpdateUserProfile') end
end

-- What others are shown of planes: from a JSON list of ids to one of their names and coats.
function PageHelper:GetPlaneInfoForShareForInterop(planeIds)
    local planes = {}
    for i, id in ipairs(json.decode(planeIds)) do
        planes[i] = { id = id, name = LocalizeUtils:GetPlaneName(id), coat = ProfileMgr.CoatProfile:GetActiveCoat(id) }
    end
    return json.encode(json.array(planes))
end

local function setInputEnabled(enabled)
    isInputEnabled = enabled
    local pages = luaPageMgr.UIParent
    if pages then pages.WorldObject:GetOrAddComponent(CS.OrrinEngine.CanvasGroup).Interactable = enabled end
end

setmetatable(PageHelper, {
    __index = function(_, name)
        if name == 'InputEnabled' then return isInputEnabled end
    end,
    __newindex = function(self, name, value)
        if name == 'InputEnabled' then setInputEnabled(value) else rawset(self, name, value) end
    end,
})

return PageHelper
