-- Starts the scripted half of the game. The client loads this module first, and again when new scripts have come.
require 'core.LanguageManager'
require 'core.LocalizeUtils'
require 'core.LuaMessenger'
require 'core.TimeManager'
require 'core.CfgDataCollection'
require 'core.ConfigDataHelper'
require 'core.ProfileMgr'
require 'core.SelectPlaneManager'
require 'core.UnitsAudioHelper'
require 'core.BGMController'
require 'core.GameSettings'
require 'core.TipsMgr'
require 'core.OnlineBattles'
require 'battle.EntryClips'
require 'battle.Spoils'
require 'page.PageMgr'
require 'battle.BattleStatusMgr'
require 'battle.BattlefieldTaskCache'

-- The nearest whole number; 0 for what is no number.
function checkint(value) return math.floor((tonumber(value) or 0) + 0.5) end

-- How the client reaches the scripts.
GameRuntime = {
    Messages = {},  -- by CrossLanMessageCode: what answers such a message, called with its text. A package can put its own in the place.
    Listeners = {}, -- by CrossLanMessageCode: lists of others who hear it too
    Events = {},    -- by CsInvokeLuaEvt, called with CsInvokeLuaContext, where answers go too
}

-- Hears messages, such as the server's pushes, without taking them from anybody else.
function GameRuntime:AddListener(code, listener)
    local all = { table.unpack(self.Listeners[code] or {}) } -- the old list may be in use
    all[#all + 1] = listener
    self.Listeners[code] = all
end

function GameRuntime:RemoveListener(code, listener)
    local others = {}
    for _, other in ipairs(self.Listeners[code] or {}) do
        if other ~= listener then others[#others + 1] = other end
    end
    self.Listeners[code] = others
end

-- One that fails does not keep the others from hearing it.
local function tell(listener, content)
    local isGood, mistake = pcall(listener, content)
    if not isGood then CS.OrrinEngine.Log.Error(mistake) end
end

function GameRuntime:OnCs2LuaMessage(code, content)
    if self.Messages[code] then tell(self.Messages[code], content) end
    for _, listener in ipairs(self.Listeners[code] or {}) do tell(listener, content) end
end

function GameRuntime:OnCsInvokeLuaEvt(event)
    local listener = self.Events[event]
    if listener then listener(CS.CsInvokeLuaContext) end
end

GameRuntime.Events[CS.CsInvokeLuaEvt.PlaneProfile_ContainsPlane] = function(context)
    context.OutputContainsPlane = ProfileMgr.PlaneProfile:ContainsPlane(context.InputPlaneId)
end

GameRuntime.Events[CS.CsInvokeLuaEvt.TextManagerPage_ShowHitEnemyPilotInfo] = function(context)
    require('battle.TextManager'):ShowSmallTip(context.HitEnemyPilotTips, 2)
end

-- A purchase was delivered, perhaps one that an earlier run began.
GameRuntime.Messages[CS.CrossLanMessageCode.PurchaseIAPSuccess] = function() CS.Zarn.AsyncJsonRPC.Request('UpdateUserProfile') end

-- The goods of a trade are fought for in a few seconds, wherever the player is.
GameRuntime.Messages[CS.CrossLanMessageCode.PrepareEnterTradeBattle] = function(text)
    local left = require('rapidjson').decode(text).countTime
    local function count()
        TipsMgr:Create(LanguageManager:GetValue('BattleBegins') .. '  ' .. left, TipsType.Warning)
        left = left - 1
        if left > 0 then CS.Zarn.Invoker.Inst:InvokeDelayRealTime(count, 1, 0) end
    end
    count()
end

-- A city that nobody defends falls without a battle. The attackers may be anywhere, and have been told that they will fight.
local function tellOfFall(text)
    local isGood, result = pcall(require('rapidjson').decode, text)
    local name = isGood and type(result) == 'table' and CfgDataCollection.TerritoryCfgData.Names[result.city]
    if not name then return end
    local isOwn = result.team == CS.ProfileProxyCache.TeamProfile_TeamId
    TipsMgr:Create(LanguageManager:GetValue(isOwn and 'CityTaken' or 'CityFallen', name))
end

GameRuntime.Messages[CS.CrossLanMessageCode.CityBattleQuickFinish] = tellOfFall
GameRuntime.Messages[CS.CrossLanMessageCode.GlobalWarAirRaidQuickFinish] = tellOfFall

-- InputFilter masks these words in what the player writes to others.
local Build = CS.Zarn.GameFramework
CS.FilterWordManager.Init(CS.Zarn.Loader.LoadFilterWords(Build.GameConfig.Region == Build.ServerRegion.China and 'China' or 'Global').Text)

-- Where the loading scene comes from, and where it leads: to a battle, unless somebody says otherwise.
_Level3 = { FromLevel = '', NextLevel = 'Level4' }

GameSettings:Apply()
