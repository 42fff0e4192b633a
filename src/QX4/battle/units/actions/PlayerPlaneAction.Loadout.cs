using Zarn.QX4;

namespace Zarn;

/// <summary>The weapons of the player's plane. Offline, a used-up weapon is replaced from the player's stock; online the room does that.</summary>
public partial class PlayerPlaneAction
{
    static readonly ScriptTable consumption = new(nameof(FightConsumeMgr), "battle.FightConsumeMgr");

    static bool TakesWeaponsFromStock => RoomClient.IsOffline;

    public PlaneWeaponInfo GetPlaneWeaponInfo() =>
        new(MissilePropertyToAir?.Id ?? 0, MissilePropertyToGround?.Id ?? 0, CannonProperty?.Id ?? 0, DecoyProperty?.Id ?? 0);

    /// <summary>Equips all four weapons. The tutorial keeps those that it has set.</summary>
    public void SwitchWeapon()
    {
        if (IsInTutorial) return;
        SwitchCannon();
        SwitchAirMissile();
        SwitchGroundMissile();
        SwitchDecoy();
    }

    /// <summary>Equips a weapon that the room has sent.</summary>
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
        if (CannonProperty != null) keeper.AssemblyGunFire(CannonProperty.Id, PlaneId);
    }

    public void SwitchAirMissile()
    {
        if (TakesWeaponsFromStock && MissilePropertyToAir != null) MissilePropertyToAir = CfgDataAdapter.SwitchToNextAirMissile(PlaneId, MissilePropertyToAir.Id);
        lockAirTargets.Clear();
        airMissileAlreadyLockedList.Clear();
        if (MissilePropertyToAir is { } missile) keeper.AssemblyMissile(missile.Id, PlaneId, missile.TransmitCntOnce, isAI: false);
        RefreshTargetLockerManagerPara();
    }

    public void SwitchGroundMissile()
    {
        if (TakesWeaponsFromStock && MissilePropertyToGround != null)
            MissilePropertyToGround = CfgDataAdapter.SwitchToNextGroundMissile(PlaneId, MissilePropertyToGround.Id);

        if (MissilePropertyToGround is { } missile) keeper.AssemblyMissileGr(missile.Id, PlaneId, isAI: false);
        RefreshTargetLockerManagerPara();
    }

    public void SwitchDecoy()
    {
        if (TakesWeaponsFromStock && DecoyProperty != null) DecoyProperty = CfgDataAdapter.SwitchToNextDecoy(PlaneId, DecoyProperty.Id);
    }

    /// <summary>Reports one shot, missile or salvo to the scripts, which count them.</summary>
    public void DoConsumeWeapon(int weaponId) => consumption.Tell("ConsumeWeapon", weaponId, 1);
}
