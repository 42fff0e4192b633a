namespace Zarn;

/// <summary>The state of the pilot's head in the cockpit view.</summary>
public enum EngineRoomCameraState
{
    /// <summary>The head looks straight ahead.</summary>
    None = 0,

    FreeView = 1,

    /// <summary>The head turns back to straight ahead.</summary>
    Backing = 2,
}
