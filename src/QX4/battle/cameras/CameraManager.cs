using Zarn.QX4;

namespace Zarn;

/// <summary>
/// Manages the scene's cameras. Only the current one draws the world, and screen positions refer to it. "MSG_SwitchCamera" is broadcast when it
/// changes.
/// </summary>
public partial class CameraManager : MonoSingleton<CameraManager>
{
    // How far battles are seen, in metres; the towers of the city can be seen from farther away.
    public static float farClipPlane = 20000;
    public static float farClipPlane_Dubai = 48000;

    /// <summary>Field of view in degrees. Only used by scripts.</summary>
    public static float normalFieldView = 55;

    /// <summary>Near plane of the temporary and the movie camera.</summary>
    public static float nearClipPlane = 5;

    static readonly int cameraCnt = Enum.GetValues<CameraType>().Length;

    public Camera? currentCamera;
    [Stored] public Camera? uiCamera;
    [Stored] public Camera? tempCamera;
    [Stored] public Camera? movieCamera;
    [Stored] public Camera? secCamera;
    [Stored] public Camera? watchCamera;
    [Stored] public Camera? luckyCamera;
    [Stored] public Camera? mapCamera;
    [Stored] public Camera? traceCamera;
    [Stored] public Camera? thirdCamera;
    [Stored] public Camera? engineRoomCamera;

    /// <summary>The rig of the close camera.</summary>
    [Stored] public Transform? thirdTrans;
    [Stored] public EngineRoomCameraSystem? thirdCameraSystem;

    /// <summary>Controls the cockpit view.</summary>
    [Stored] public EngineRoomCamCtrl? engineRoomCamCtrl;

    bool gameQuit;

    /// <summary>The main camera; by default the one on the player's plane.</summary>
    [Stored] public Camera? mainCamera { get => field.Exists() ? field : field = PlayerCamera; set; }

    /// <summary>Keeps the main camera off while it is current. Only used by scripts.</summary>
    public bool CanHideMainCamera { get; set; }

    /// <summary>The current camera. If there is none, the temporary camera is used.</summary>
    public Camera? CurrentCamera
    {
        get
        {
            if (!currentCamera.Exists()) ChangToCamera(tempCamera);
            return currentCamera.OrNull();
        }
    }

    [PublicApi] public Camera? HUDCamera => uiCamera;

    static Camera? PlayerCamera => BattleContext.Player.Exists() ? BattleContext.Player.GetComponent<PlayerPlaneHierarchyKeeper>().OrNull()?.MainCamera : null;

    /// <summary>True if the camera of a type is current. False if the scene has no camera manager.</summary>
    public static bool IsCameraActive(CameraType type) => Exist && Inst.IsCurCam(type);

    public Camera? GetCamera(CameraType cameraType) => cameraType switch
    {
        CameraType.UICamera => uiCamera,
        CameraType.TempCam => tempCamera,
        CameraType.MainCam => mainCamera,
        CameraType.MovieCam => movieCamera,
        CameraType.SecCam => secCamera,
        CameraType.WatchCam => watchCamera,
        CameraType.LuckyCam => luckyCamera,
        CameraType.MapCam => mapCamera,
        CameraType.TraceCam => traceCamera,
        CameraType.ThirdCam => thirdCamera,
        CameraType.EngineRoomCam => engineRoomCamera,
        _ => null,
    };

    [PublicApi]
    public Camera? GetCameraByIndex(int index) => GetCamera((CameraType)index);

    public bool IsCurCam(CameraType type) => currentCamera.Exists() && currentCamera == GetCamera(type).OrNull();

    public void SwitchCamera(CameraType cameraType) => ChangToCamera(GetCamera(cameraType));

    /// <summary>Makes a camera current and disables all others except the interface's. Null is ignored.</summary>
    public void ChangToCamera(Camera? newCamera)
    {
        if (!newCamera.Exists()) return;
        newCamera.CullingMask &= ~WeatherMask;
        if (currentCamera.Exists() && currentCamera == tempCamera)
        {
            if (newCamera != tempCamera) tempCamera.Transform.SetParent(Transform);
            TryStopCameraTween(tempCamera);
        }

        if (newCamera == mainCamera || newCamera == engineRoomCamera || newCamera == thirdCamera || newCamera == secCamera) newCamera.Far = FarClip;
        currentCamera = newCamera;
        EnableCurrentOnly();
        if (LightGroupMgr.Exist && LightGroupOf(newCamera) is { } lights) LightGroupMgr.Inst.EnableGroup(lights);
        newCamera.Enabled = true; // also the interface's and one that is not known here
        AppearanceControl.FlameDistortEffectDisable = newCamera != mainCamera;
        Messenger.Broadcast("MSG_SwitchCamera", MessengerMode.DontRequireListener);
    }

    /// <summary>Sets a camera's view distance for battles.</summary>
    public void SetBattleCameraClipPlane(Camera? cam)
    {
        if (cam.Exists()) (cam.Far, cam.Near) = (FarClip, nearClipPlane);
    }

    public void TryStopCameraTween(Camera? cam)
    {
        if (cam.Exists()) Tweens.Kill(cam.WorldObject);
    }

    [PublicApi]
    public void SetMapCameraBlack()
    {
        if (mapCamera.Exists() && mapCamera.Enabled) mapCamera.CullingMask = 0;
    }

    [PublicApi]
    public void RestoreMapCamera()
    {
        if (mapCamera.Exists()) mapCamera.CullingMask = Layers.Mask("Default");
    }

    protected override void Construct()
    {
        SetBattleCameraClipPlane(tempCamera);
        SetBattleCameraClipPlane(movieCamera);
        Messenger.AddListener("MSG_SwitchWatchCamera", OnSwitchWatchCamera);
    }

    protected override void Release() => Messenger.RemoveListener("MSG_SwitchWatchCamera", OnSwitchWatchCamera);

    protected override void OnQuit() => gameQuit = true;

    protected override void OnUpdate() => KeepCurrentOnly();

    /// <summary>A plane that was made in this frame brings an enabled camera, which would show for one frame.</summary>
    protected override void OnLateUpdate() => KeepCurrentOnly();

    /// <summary>Reverts changes of other code to the cameras' enabled states.</summary>
    void KeepCurrentOnly()
    {
        if (!currentCamera.Exists()) return;
        EnableCurrentOnly();
        if (CanHideMainCamera && IsCurCam(CameraType.MainCam)) currentCamera.Enabled = false;
    }

    static int WeatherMask => Layers.IndexOf("Weather") is var layer and >= 0 ? 1 << layer : 0;

    static float FarClip => BattleContext.TerrainName == TerrainName.Dubai ? farClipPlane_Dubai : farClipPlane;

    void EnableCurrentOnly()
    {
        for (var type = CameraType.TempCam; (int)type < cameraCnt; type++)
            if (GetCamera(type).OrNull() is { } camera)
                camera.Enabled = camera == currentCamera;
    }

    [ResetState]
    static void Reset()
    {
        farClipPlane = 20000;
        farClipPlane_Dubai = 48000;
        normalFieldView = 55;
        nearClipPlane = 5;
    }

    /// <summary>The lights that belong to a camera; null for one that leaves the lights as they are.</summary>
    string? LightGroupOf(Camera camera) =>
        camera == luckyCamera ? "LuckyChestLight" : camera == mainCamera ? "PlaneLight" : camera == mapCamera ? "WorldMapLight" : null;
}
