-- Brings the player into the battle.
require 'battle.WorldObjectCreator'
local AttrPacks = require 'battle.AttrPacks'
local Key, Weapon = CS.Zarn.QX4.CloudMsgKey, CS.Zarn.WeaponType
local Creator, Context, Numbers = CS.Zarn.WorldObjectCreator, CS.Zarn.BattleContext, CS.Zarn.HashCodeMgr
local Vector3 = CS.System.Numerics.Vector3

local PlayerPlane = {}

-- The AttrPack of one of the player's planes, with the weapons that are chosen for a mode. Without a bonus it has what the pilot adds now.
function PlayerPlane.values(planeId, mode, bonus)
    local function weaponOf(kind) return ProfileMgr.LocalUserProfile:GetActiveWeapon(kind, mode) end
    local weapons = CS.Zarn.PlaneWeaponInfo(weaponOf(Weapon.Missile), weaponOf(Weapon.MissileGr), weaponOf(Weapon.Cannon), weaponOf(Weapon.Decoy))
    local values = bonus and AttrPacks.player(planeId, weapons, bonus) or Creator.CalcLocalPlayerPlaneAttrPack(planeId, weapons)
    return CS.Zarn.QX4.GameModeHelper.IsCampaignMode(mode) and require('battle.room.Campaign').strengthen(values) or values
end

-- A new plane at a place, and its heading in degrees. The one after a lost plane comes in by another way.
function PlayerPlane.create(position, heading, isRevived)
    local planeId = SelectPlaneManager:GetSelectedPlane()
    local values = PlayerPlane.values(planeId, Context.GameMode)
    local keeper = Creator.CreateLocalPlayerPlane(planeId, position, Vector3(0, heading, 0))
    Context.SetPlayer(keeper.WorldObject, planeId) -- building it asks for the plane's id

    local unit = keeper.UnitManager
    local build = isRevived and unit.RebuildUnit or unit.BuildUnit
    build(unit, {
        [Key.HashCode] = Numbers.PlayerHashCode,
        [Key.Camp] = CS.Zarn.Camp.Blue,
        [Key.UnitType] = CS.Zarn.UnitType.Plane,
        [Key.ManType] = CS.Zarn.UnitManType.Player,
        [Key.NickName] = UserProfile.UserAlias,
        [Key.HP] = values.PlaneProperty.HP,
        [Key.UnitProperty] = values.PlaneProperty,
        [Key.CannonProperty] = values.CannonProperty,
        [Key.MissileProperty] = values.MissileProperty,
        [Key.MissileGrProperty] = values.MissileGrProperty,
        [Key.DecoyProperty] = values.DecoyProperty,
    })
    return keeper
end

return PlayerPlane
