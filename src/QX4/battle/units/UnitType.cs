namespace Zarn;

/// <summary>The types of battle units. Config tables use these names.</summary>
public enum UnitType : byte
{
    Plane = 0,
    CannonBattery = 1,
    MissileBattery = 2,
    Building = 3,
    Airbus = 4,
    DroneCarrier = 5,
    MissileVehicle = 6,
    CannonVehicle = 7,
    Tank = 8,
    LaserBattery = 9,
    RailGunBattery = 10,
    ReliefPlanes = 11,
}
