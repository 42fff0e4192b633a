-- Builds the objects of a battle's units, and says what the player's plane can do.
local AttrPacks = require 'battle.AttrPacks'
local Engine, Mathx, Vector3 = CS.OrrinEngine.Engine, CS.OrrinEngine.Mathx, CS.System.Numerics.Vector3

WorldObjectCreator = {}

-- "PlayerPlaneOnGround" can take off and land; any other plane would stand still for ever with it.
local function playerTemplate()
    return CS.Zarn.BattleContext.GameMode == CS.Zarn.QX4.GameMode.CareerR and 'PlayerPlaneOnGround' or 'PlayerPlane'
end

function WorldObjectCreator:CreateLocalPlayerPlane(_, x, y, z, pitch, yaw, roll)
    local template = CS.Zarn.Loader.PrefabLoader('unit_prefab_' .. playerTemplate())
    local plane = Engine.Instantiate(template, Vector3(x, y, z), Mathx.Euler(pitch, yaw, roll))
    return plane:GetComponent(CS.Zarn.PlayerPlaneHierarchyKeeper)
end

function WorldObjectCreator:CalcLocalPlayerPlaneAttrPack(planeId, weapons)
    local pack = CS.Zarn.AttrPack()
    pack.PlaneProperty = AttrPacks.plane(planeId)
    pack.CannonProperty = AttrPacks.cannon(planeId, weapons.CannonId)
    pack.MissileProperty = AttrPacks.missile(planeId, weapons.AirMissileId)
    pack.MissileGrProperty = AttrPacks.missile(planeId, weapons.GroundMissileId)
    pack.DecoyProperty = AttrPacks.decoy(planeId, weapons.DecoyId)
    return pack
end

return WorldObjectCreator
