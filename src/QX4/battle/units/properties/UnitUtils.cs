namespace Zarn;

/// <summary>Rules about kinds of units.</summary>
public static class UnitUtils
{
    /// <summary>As a target; unlike <see cref="IsFromGroundOrSea"/> it counts buildings.</summary>
    public static bool IsGroundOrSea(UnitType unitType) => unitType
        is UnitType.CannonBattery or UnitType.MissileBattery or UnitType.Building or UnitType.MissileVehicle or UnitType.CannonVehicle or UnitType.Tank;

    /// <summary>The damage came from a weapon on the ground or at sea.</summary>
    /// <param name="unitType">The attacker's.</param>
    public static bool IsFromGroundOrSea(UnitType unitType, DamageSource damageSource) =>
        damageSource != DamageSource.Unknown && unitType
            is UnitType.CannonBattery or UnitType.MissileBattery or UnitType.MissileVehicle or UnitType.CannonVehicle or UnitType.Tank;
}
