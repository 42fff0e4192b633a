namespace Nexo;

/// <summary>The local rotations of a turret's two joints.</summary>
public readonly record struct BatteryState(double timestamp, Quaternion barrelRotation, Quaternion muzzleRotation) : ISyncState
{
    public int ping => 0;

    public bool IsValid => true;

    public override string ToString() =>
        $"timestamp : {timestamp:F4}, barrelRotation : {Mathx.ToEuler(barrelRotation):F4}, muzzleRotation : {Mathx.ToEuler(muzzleRotation):F4}";
}
