namespace Zarn;

/// <summary>Shows the speed of the player's plane.</summary>
public interface ISpeedingEffect
{
    void StartSpeedUpEffect();

    void StopSpeedUpEffect();

    /// <param name="speed">Metres a second.</param>
    void UpdateSpeed(PowerState powerState, float speed);
}
