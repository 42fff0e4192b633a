/*
 * Turns the flight's speeding calls into speed lines and a sonic boom, shown by objects that the
 * keeper holds. Starting and stopping concern only the lines, while UpdateSpeed compares each
 * speed with the previous one to catch the moment the threshold is crossed.
 */
namespace Zarn;

/// <summary>The speed lines and the sonic boom of the player's plane.</summary>
public class SpeedingEffectQX(PlayerPlaneHierarchyKeeper keeper) : ISpeedingEffect
{
    /// <summary>The game's speed of sound in metres per second.</summary>
    public const float SonicBoomSpeedThreshold = 180;

    const float SecondsBetweenBooms = 5;

    readonly PlayerPlaneHierarchyKeeper keeper = keeper;
    float lastSpeed;
    /// <summary>
    /// Negative infinity lets the first boom pass the check of the interval.
    /// </summary>
    float lastDisplaySonicBoomEffectTime = float.NegativeInfinity;

    public void StartSpeedUpEffect()
    {
        if (keeper.FlyController.isAerobatic)
            StopSpeedUpEffect();
        else if (keeper.SpeedLineManager.Exists() && !keeper.SpeedLineManager.IsActive)
            keeper.SpeedLineManager.BeginSpeedLine();
    }

    public void StopSpeedUpEffect()
    {
        if (keeper.SpeedLineManager.Exists() && keeper.SpeedLineManager.IsActive) keeper.SpeedLineManager.StopSpeedLine();
    }

    public void UpdateSpeed(PowerState powerState, float speed)
    {
        // A rise from 179 to 181 passes, one from 181 to 190 doesn't. lastSpeed moves on even when
        // another condition blocks the boom, so the speed must fall below 180 before the next
        // chance.
        if (lastSpeed < SonicBoomSpeedThreshold && speed >= SonicBoomSpeedThreshold && powerState == PowerState.SpeedUp
            && keeper.SonicBoom1.Exists() && !keeper.SonicBoom1.IsDisplaying
            && Time.Now - lastDisplaySonicBoomEffectTime > SecondsBetweenBooms)
        {
            lastDisplaySonicBoomEffectTime = Time.Now;
            keeper.MakeSonicBoomEffect();
        }

        lastSpeed = speed;
    }
}
