namespace Zarn;

/// <summary>What one sees of the drone carrier.</summary>
public class DroneCarrierHierarchyKeeper : UnitHierarchyKeeper
{
    /// <summary>Not built yet: the world pose of the next drone exit.</summary>
    public (Vector3 Position, Vector3 Angle) GetDroneCoord() => (Transform.Position, Transform.Euler);

    /// <summary>Not built yet: shows or hides the shield.</summary>
    public void ChangeEnergyShield(bool isOpen) { }
}
