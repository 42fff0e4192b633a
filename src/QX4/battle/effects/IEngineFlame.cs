namespace Zarn;

/// <summary>A flame at a nozzle.</summary>
public abstract class IEngineFlame : SceneBehaviour
{
    /// <summary>Only the player's own flames follow how he flies.</summary>
    public abstract void SetPlaneOwner(bool isPlayer);
}
