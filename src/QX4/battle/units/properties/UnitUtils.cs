namespace Zarn;

/// <summary>Rules that depend on the type of units.</summary>
public static class UnitUtils
{
    /// <summary>True for ground and sea units as targets. Unlike <see cref="IsFromGroundOrSea"/>, this includes buildings.</summary>
    public static bool IsGroundOrSea(UnitType unitType) => unitType
        is UnitType.CannonBattery or UnitType.MissileBattery or UnitType.Building or UnitType.MissileVehicle or UnitType.CannonVehicle or UnitType.Tank;

    /// <summary>True if damage comes from a weapon on the ground or at sea.</summary>
    /// <param name="unitType">The attacker's type.</param>
    public static bool IsFromGroundOrSea(UnitType unitType, DamageSource damageSource) =>
        damageSource != DamageSource.Unknown && unitType
            is UnitType.CannonBattery or UnitType.MissileBattery or UnitType.MissileVehicle or UnitType.CannonVehicle or UnitType.Tank;
}
