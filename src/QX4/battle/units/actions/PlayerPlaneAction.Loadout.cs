using Zarn.QX4;

namespace Zarn;

/// <summary>Which weapons the plane carries. Offline it takes the next one from the player's stock; online the room hands it out.</summary>
public partial class PlayerPlaneAction
{
    static readonly ScriptTable consumption = new(nameof(FightConsumeMgr), "battle.FightConsumeMgr");

    static bool TakesWeaponsFromStock => RoomClient.IsOffline;

    public PlaneWeaponInfo GetPlaneWeaponInfo() =>
        new(MissilePropertyToAir?.Id ?? 0, MissilePropertyToGround?.Id ?? 0, CannonProperty?.Id ?? 0, DecoyProperty?.Id ?? 0);

    /// <summary>Fits all four weapons. The tutorial keeps those that it has given the plane.</summary>
    public void SwitchWeapon()
    {
        if (IsInTutorial) return;
        SwitchCannon();
        SwitchAirMissile();
        SwitchGroundMissile();
        SwitchDecoy();
    }

    /// <summary>Fits the one weapon that a message of the room brings.</summary>
    public void SwitchWeapon(Dictionary<byte, object?> message)
    {
        switch (message.GetEnum(CloudMsgKey.WeaponType, WeaponType.Cannon))
        {
            case WeaponType.Cannon:
                CannonProperty = message.Get<CannonProperty>(CloudMsgKey.CannonProperty);
                SwitchCannon();
                break;
            case WeaponType.Missile:
                MissilePropertyToAir = message.Get<MissileProperty>(CloudMsgKey.MissileProperty);
                SwitchAirMissile();
                break;
            case WeaponType.MissileGr:
                MissilePropertyToGround = message.Get<MissileProperty>(CloudMsgKey.MissileGrProperty);
                SwitchGroundMissile();
                break;
            case WeaponType.Decoy:
                DecoyProperty = message.Get<DecoyProperty>(CloudMsgKey.DecoyProperty);
                SwitchDecoy();
                break;
        }
    }

    public void SwitchCannon()
    {
        if (TakesWeaponsFromStock && CannonProperty != null) CannonProperty = CfgDataAdapter.SwitchToNextCannon(PlaneId, CannonProperty.Id);
        if (CannonProperty != null) _keeper.AssemblyGunFire(CannonProperty.Id, PlaneId);
    }

    public void SwitchAirMissile()
    {
        if (TakesWeaponsFromStock && MissilePropertyToAir != null) MissilePropertyToAir = CfgDataAdapter.SwitchToNextAirMissile(PlaneId, MissilePropertyToAir.Id);
        _lockAirTargets.Clear();
        _airMissileAlreadyLockedList.Clear();
        if (MissilePropertyToAir is { } missile) _keeper.AssemblyMissile(missile.Id, PlaneId, missile.TransmitCntOnce, isAI: false);
        RefreshTargetLockerManagerPara();
    }

    public void SwitchGroundMissile()
    {
        if (TakesWeaponsFromStock && MissilePropertyToGround != null)
            MissilePropertyToGround = CfgDataAdapter.SwitchToNextGroundMissile(PlaneId, MissilePropertyToGround.Id);

        if (MissilePropertyToGround is { } missile) _keeper.AssemblyMissileGr(missile.Id, PlaneId, isAI: false);
        RefreshTargetLockerManagerPara();
    }

    public void SwitchDecoy()
    {
        if (TakesWeaponsFromStock && DecoyProperty != null) DecoyProperty = CfgDataAdapter.SwitchToNextDecoy(PlaneId, DecoyProperty.Id);
    }

    /// <summary>Has the scripts count one shot, missile or salvo.</summary>
    public void DoConsumeWeapon(int weaponId) => consumption.Tell("ConsumeWeapon", weaponId, 1);
}
