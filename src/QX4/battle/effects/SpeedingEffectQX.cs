namespace Zarn;

/// <summary>Speed lines and sonic boom of the player's plane.</summary>
public class SpeedingEffectQX(PlayerPlaneHierarchyKeeper keeper) : ISpeedingEffect
{
    readonly PlayerPlaneHierarchyKeeper keeper = keeper;

    public void StartSpeedUpEffect() { }

    public void StopSpeedUpEffect() { }

    public void UpdateSpeed(PowerState powerState, float speed) { }
}
