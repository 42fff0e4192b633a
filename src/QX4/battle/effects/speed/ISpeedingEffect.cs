namespace Zarn;

/// <summary>Shows how fast the player's plane is.</summary>
public interface ISpeedingEffect
{
    void StartSpeedUpEffect();

    void StopSpeedUpEffect();

    /// <param name="speed">Metres a second.</param>
    void UpdateSpeed(PowerState powerState, float speed);
}
