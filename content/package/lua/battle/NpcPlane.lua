-- Builds AI planes in an offline battle.
require 'battle.WorldObjectCreator'
local AttrPacks = require 'battle.AttrPacks'
local Key, Vector3 = CS.Zarn.QX4.CloudMsgKey, CS.System.Numerics.Vector3

local NpcPlane = {}

-- Returns the new plane's UnitManager. The table has aiId (a row of aiPlaneAttr), position and heading (degrees), and may have
-- camp (Red otherwise), name, flag, hpScale and damageScale.
function NpcPlane.create(npc)
    local row = CfgDataCollection.AIPlaneAttrCfgData:GetAIPlaneAttr(npc.aiId)
    local planeId = row:GetPlaneId()
    local plane, cannon, missile = AttrPacks.plane(planeId), AttrPacks.cannon(planeId, row.CannonID), AttrPacks.missile(planeId, row.MissileID)
    plane.CoatId = row.CoatID
    plane.HP = plane.HP * (npc.hpScale or 1)
    cannon.Damage = cannon.Damage * (npc.damageScale or 1)
    missile.Damage = missile.Damage * (npc.damageScale or 1)

    local unit = CS.Zarn.WorldObjectCreator.CreateNpcPlane(npc.position, Vector3(0, npc.heading, 0)).UnitManager
    unit:BuildUnit {
        [Key.HashCode] = CS.Zarn.HashCodeMgr.GetHashCode(),
        [Key.Camp] = npc.camp or CS.Zarn.Camp.Red,
        [Key.UnitType] = CS.Zarn.UnitType.Plane,
        [Key.ManType] = CS.Zarn.UnitManType.Npc,
        [Key.AIId] = npc.aiId,
        [Key.UnitFlag] = npc.flag,
        [Key.NickName] = npc.name,
        [Key.HP] = plane.HP,
        [Key.UnitProperty] = plane,
        [Key.CannonProperty] = cannon,
        [Key.MissileProperty] = missile,
        [Key.DecoyProperty] = AttrPacks.decoy(planeId, row.DecoyID),
    }
    return unit
end

return NpcPlane
