namespace Zarn;

/// <summary>Base of engine flames.</summary>
public abstract class IEngineFlame : SceneBehaviour
{
    public enum SpeedStatus
    {
        Normal = 0,
        SpeedUp = 1,
        SpeedDown = 2,
        None = 3,
    }

    /// <summary>Sets the flame to a speed state immediately.</summary>
    [PublicApi]
    public abstract void SetEmitterLocalVelocity(SpeedStatus newStatus);

    /// <summary>Sets whether this is the player's own plane. Only its flames follow the flight.</summary>
    public abstract void SetPlaneOwner(bool isCurrentPlayerPlane);
}
