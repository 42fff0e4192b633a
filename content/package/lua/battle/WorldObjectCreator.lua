-- Builds the objects of a battle's units, and says what the player's plane can do.
local AttrPacks, Crew = require 'battle.AttrPacks', require 'battle.Crew'
local Engine, Mathx, Vector3 = CS.OrrinEngine.Engine, CS.OrrinEngine.Mathx, CS.System.Numerics.Vector3

WorldObjectCreator = {}

-- "PlayerPlaneOnGround" can take off and land; any other plane would stand still for ever with it.
local function playerTemplate()
    local mode, Mode = CS.Zarn.BattleContext.GameMode, CS.Zarn.QX4.GameMode
    return (mode == Mode.CareerR or mode == Mode.NEXO_FREE_FLIGHT) and 'PlayerPlaneOnGround' or 'PlayerPlane'
end

-- Gives the new unit's view; nothing, and a line in the log, where unit_prefab has no such template.
local function create(name, x, y, z, pitch, yaw, roll)
    local template = CS.Zarn.Loader.PrefabLoader('unit_prefab_' .. name)
    if not template then return nil end
    return Engine.Instantiate(template, Vector3(x, y, z), Mathx.Euler(pitch, yaw, roll)):GetComponent(CS.Zarn.UnitHierarchyKeeper)
end

function WorldObjectCreator:CreateLocalPlayerPlane(_, x, y, z, pitch, yaw, roll) return create(playerTemplate(), x, y, z, pitch, yaw, roll) end

-- The kind "CreateNpcPlane" is the template NpcPlane, and so on.
function WorldObjectCreator:GetKeeper(x, y, z, pitch, yaw, roll, kind) return create(kind:match('^Create(.+)'), x, y, z, pitch, yaw, roll) end

function WorldObjectCreator:GetUnitKeeper(x, y, z, pitch, yaw, roll, unitType) return create(unitType, x, y, z, pitch, yaw, roll) end

-- The template in plane_prefab; the number is the last two digits of the boss's AI id.
function WorldObjectCreator:GetBossPrefabName(bossId) return 'Boss' .. bossId end

function WorldObjectCreator:CalcLocalPlayerPlaneAttrPack(planeId, weapons) return AttrPacks.player(planeId, weapons, Crew.bonus(planeId)) end

return WorldObjectCreator
