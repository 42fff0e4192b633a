-- The config tables under the names by which battles and pages ask for them. The client reads the files; what it lacks is added here.
local Client = CS.Zarn.CfgDataCollection

-- A table whose functions are those of the client's one.
local function forward(open, own)
    return setmetatable(own or {}, {
        __index = function(self, name)
            self[name] = function(_, ...)
                local config = open()
                return config[name](config, ...)
            end
            return self[name]
        end,
    })
end

CfgDataCollection = {
    PlaneMiscCfgData = forward(Client.GetPlaneMiscCfgData),
    WeaponPriceCfgData = forward(Client.GetWeaponPriceCfgData),
    WeaponAttrCfgData = forward(Client.GetWeaponAttrCfgData),
    CoatCfgData = {},
    MiscCfgData = { ColorSmokeSustain = 12 }, -- seconds
}

function CfgDataCollection.WeaponAttrCfgData:GetWeaponAttrType(weaponId)
    local weapon = self:GetWeaponAttr(weaponId)
    return weapon and weapon.WType or 5 -- none
end

-- A coat's number is its plane's and two digits; 00 is the one that the plane comes with.
function CfgDataCollection.CoatCfgData:GetDefaultCoat(planeId) return planeId * 100 end

function CfgDataCollection.CoatCfgData:IsSuitCoat(planeId, coatId) return coatId // 100 == planeId end

return CfgDataCollection
