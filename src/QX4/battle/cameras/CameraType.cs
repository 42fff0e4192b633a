namespace Zarn;

/// <summary>The cameras of a scene, as used by <see cref="CameraManager"/>.</summary>
public enum CameraType
{
    UICamera = 0,

    /// <summary>Dog-fight camera, and other temporary views.</summary>
    TempCam = 1,

    /// <summary>Chase camera behind the player's plane.</summary>
    MainCam = 2,

    /// <summary>Camera for entries and cutscenes.</summary>
    MovieCam = 3,

    /// <summary>Free camera, which the player rotates around his plane.</summary>
    SecCam = 4,

    /// <summary>Spectator camera, after the player was shot down.</summary>
    WatchCam = 5,

    LuckyCam = 6,
    MapCam = 7,

    /// <summary>Missile camera.</summary>
    TraceCam = 8,

    /// <summary>Close camera right behind the player's plane.</summary>
    ThirdCam = 9,

    /// <summary>Cockpit camera.</summary>
    EngineRoomCam = 10,
}
