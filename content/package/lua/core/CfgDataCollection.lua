-- The config tables as the client asks for them here. Most of them are the client's own.
local Offline = require 'core.Offline'
local Planes = require 'core.config.PlaneParameters'
local Modes = require 'core.config.ModeTimes'
local BaseBuildings = require 'core.config.BaseBuildings'
local Client = CS.Zarn.CfgDataCollection

Client.UnloadAll() -- new scripts bring new tables

-- Has every function of a client's table. The table is read when it is first needed.
local function forward(get, own)
    return setmetatable(own or {}, {
        __index = function(self, name)
            self[name] = function(_, ...)
                local config = get()
                return config[name](config, ...)
            end
            return self[name]
        end,
    })
end

CfgDataCollection = {
    PlaneMiscCfgData = forward(Client.GetPlaneMiscCfgData),
    PlaneEtcInfoCfgData = forward(Client.GetPlaneEtcInfoCfgData),
    WeaponPriceCfgData = forward(Client.GetWeaponPriceCfgData),
    WeaponAttrCfgData = forward(Client.GetWeaponAttrCfgData),
    AIPlaneAttrCfgData = forward(function() return Client.GetTextCfg(CS.Zarn.AIPlaneAttrCfgData) end),
    AIActionParaCfgData = require 'core.config.LegacyPilots',
    CoatCfgData = {},
    PlaneParameterCfgData = {},
    GameModeTimeCfgData = {},

    MiscCfgData = { ColorSmokeSustain = 12 }, -- seconds

    AppCfgData = {
        -- Near planes of cameras, in metres.
        DfmCameraNCP_Android = 0.3,
        DfmCameraNCP_iOS = 0.3,
        EnterAnimCameraNCP = 0.1,

        -- Tracers of guns on the ground: they frighten, and hit nothing.
        DisplayFakeBullet = true,
        FakeBulletCnt = 20,
        FakeBulletMinItv = 0.15, -- seconds from one to the next
        FakeBulletMaxItv = 0.6,
        FakeBulletSpeed = 900, -- metres a second
        FakeBulletRange = 1500,
        FakeBulletRandomArea = 60,
    },

    BaseGuardBattleUnitCfgData = BaseBuildings.units,
    BaseGuardBattleCoordCfgData = BaseBuildings.coords,
    MedalEtcCfgData = Offline.feature { GetArea = 0 },
    StrategyCfgData = Offline.feature { GetStrategyLev = 0 },
    TerritoryCfgData = require 'core.config.Territories',
    TerritoryMiscCfgData = require 'core.config.TerritoryMisc',
    TeamLeagueMatchCfgData = Offline.feature { CheckInBattleTime = false },
    IAPProductCfgData = require 'core.config.Products',
}

local Cfg = CfgDataCollection

-- The glow inside the nozzles is the same whatever the coat.
function Cfg.PlaneMiscCfgData:GetPlaneJLRenderName(_) return 'JL' end

-- For an unknown plane the client's table gives another one.
function Cfg.PlaneEtcInfoCfgData:IsHavPlaneEtcInfo(planeId) return self:GetPlaneEtcInfo(planeId).Id == planeId end

-- The battle asks this to know whether a weapon can run out. Players pay for a weapon once, never for its ammunition.
function Cfg.WeaponPriceCfgData:IsFreeWeapon(weaponId) return ProfileMgr.WeaponProfile:GetAmount(weaponId) > 0 end

function Cfg.WeaponAttrCfgData:GetWeaponAttrType(weaponId)
    local weapon = self:GetWeaponAttr(weaponId)
    return weapon and weapon.WType or CS.Zarn.WeaponType.Null
end

function Cfg.AIPlaneAttrCfgData:GetAIAttrValueOrDefault(aiId, attribute) return self:GetAIPlaneAttr(aiId):GetAttrValueOrDefault(attribute) end

-- A coat's id is its plane's and two digits; 00 is the one that the plane comes with.
function Cfg.CoatCfgData:GetDefaultCoat(planeId) return planeId * 100 end

function Cfg.CoatCfgData:IsSuitCoat(planeId, coatId) return coatId // 100 == planeId end

function Cfg.PlaneParameterCfgData:GetAttrValue(planeId, attribute)
    return Planes.valuesOf(planeId):GetCombineAttr(attribute, Client.GetPlaneCommonAttrCfgData())
end

function Cfg.PlaneParameterCfgData:GetPlaneParamNatureStr(planeId) return Planes.natureOf(planeId) end

function Cfg.GameModeTimeCfgData:GetGameTime(mode) return (Modes[mode] or Modes.default).time end

function Cfg.GameModeTimeCfgData:GetGameOverTime(mode) return (Modes[mode] or Modes.default).overTime end

function Cfg:GetTerritoryMiscCfgData() return self.TerritoryMiscCfgData end

return CfgDataCollection
