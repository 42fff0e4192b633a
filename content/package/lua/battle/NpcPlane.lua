-- Builds AI planes in an offline battle.
require 'battle.WorldObjectCreator'
local AttrPacks = require 'battle.AttrPacks'
local Key, Creator, Vector3 = CS.Zarn.QX4.CloudMsgKey, CS.Zarn.WorldObjectCreator, CS.System.Numerics.Vector3

local NpcPlane = {}

local reserve = {} -- lists of hidden views, by AI id

local function describe(npc)
    local values = AttrPacks.npc(npc)
    return {
        [Key.HashCode] = CS.Zarn.HashCodeMgr.GetHashCode(),
        [Key.Camp] = npc.camp or CS.Zarn.Camp.Red,
        [Key.UnitType] = CS.Zarn.UnitType.Plane,
        [Key.ManType] = CS.Zarn.UnitManType.Npc,
        [Key.AIId] = npc.aiId,
        [Key.UnitFlag] = npc.flag,
        [Key.NickName] = npc.name,
        [Key.HP] = values.PlaneProperty.HP,
        [Key.UnitProperty] = values.PlaneProperty,
        [Key.CannonProperty] = values.CannonProperty,
        [Key.MissileProperty] = values.MissileProperty,
        [Key.DecoyProperty] = values.DecoyProperty,
    }
end

-- Loads and dresses the model of a plane that will be created later, and hides it. Call it while the battle loads: in flight it would
-- stall a frame.
function NpcPlane.prepare(aiId)
    local keeper = Creator.CreateNpcPlane(Vector3(0, 5000, 0), Vector3.Zero)
    keeper:BuildUnit(describe { aiId = aiId }, false)
    keeper:ResetUnit()
    reserve[aiId] = reserve[aiId] or {}
    table.insert(reserve[aiId], keeper)
end

-- Forgets the prepared planes, which go with the battle's scene.
function NpcPlane.reset() reserve = {} end

-- Returns the new plane's UnitManager. The table has aiId (a row of aiPlaneAttr), position and heading (degrees), and may have
-- camp (Red otherwise), name, flag, hpScale and damageScale.
function NpcPlane.create(npc)
    local angles = Vector3(0, npc.heading, 0)
    local keeper = table.remove(reserve[npc.aiId] or {}) or Creator.CreateNpcPlane(npc.position, angles)
    keeper.Root.Position, keeper.Root.Euler = npc.position, angles
    keeper.RootObj:SetActive(true)
    keeper.UnitManager:BuildUnit(describe(npc))
    return keeper.UnitManager
end

return NpcPlane
