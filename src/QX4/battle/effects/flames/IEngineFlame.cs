namespace Zarn;

/// <summary>A flame at a nozzle.</summary>
public abstract class IEngineFlame : SceneBehaviour
{
    public enum SpeedStatus
    {
        Normal = 0,
        SpeedUp = 1,
        SpeedDown = 2,
        None = 3,
    }

    /// <summary>Burns as for that speed from now on.</summary>
    public abstract void SetEmitterLocalVelocity(SpeedStatus newStatus);

    /// <summary>In battle only the flames of the player's own plane follow how it flies.</summary>
    public abstract void SetPlaneOwner(bool isCurrentPlayerPlane);
}
