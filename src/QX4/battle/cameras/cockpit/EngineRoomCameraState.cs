namespace Zarn;

/// <summary>What the pilot's head does in the cockpit view.</summary>
public enum EngineRoomCameraState
{
    /// <summary>It looks straight ahead.</summary>
    None = 0,

    FreeView = 1,

    /// <summary>It turns back to straight ahead.</summary>
    Backing = 2,
}
