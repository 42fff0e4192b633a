namespace Zarn;

/// <summary>The cameras that a scene can have, as <see cref="CameraManager"/> knows them.</summary>
public enum CameraType
{
    UICamera = 0,

    /// <summary>Of the dog fight.</summary>
    TempCam = 1,

    /// <summary>Follows the player's plane.</summary>
    MainCam = 2,

    /// <summary>Of entries and films.</summary>
    MovieCam = 3,

    /// <summary>Turned around the player's plane by hand.</summary>
    SecCam = 4,

    /// <summary>Of who was shot down and looks on.</summary>
    WatchCam = 5,

    LuckyCam = 6,
    MapCam = 7,

    /// <summary>Follows a missile.</summary>
    TraceCam = 8,

    /// <summary>Close behind the player's plane.</summary>
    ThirdCam = 9,

    /// <summary>Inside the player's plane.</summary>
    EngineRoomCam = 10,
}
