using Zarn.QX4;

namespace Zarn;

/// <summary>
/// Knows the scene's cameras. One of them is current: only that one draws the world, and screen places are reckoned with it.
/// "MSG_SwitchCamera" tells when another one has become current.
/// </summary>
public partial class CameraManager : MonoSingleton<CameraManager>
{
    // How far battles are seen, in metres; the towers of the city can be seen from farther away.
    public static float farClipPlane = 20000;
    public static float farClipPlane_Dubai = 48000;

    /// <summary>For scripts, in degrees.</summary>
    public static float normalFieldView = 55;

    /// <summary>Of the temp and the movie camera.</summary>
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

    /// <summary>The rig of the third camera.</summary>
    [Stored] public Transform? thirdTrans;
    [Stored] public EngineRoomCameraSystem? thirdCameraSystem;

    /// <summary>Runs the view from inside the plane.</summary>
    [Stored] public EngineRoomCamCtrl? engineRoomCamCtrl;

    bool gameQuit;

    /// <summary>The one on the player's plane, unless the scene has another.</summary>
    [Stored] public Camera? mainCamera { get => field.Exists() ? field : field = PlayerCamera; set; }

    /// <summary>Keeps the main camera off while it is current. For scripts.</summary>
    public bool CanHideMainCamera { get; set; }

    /// <summary>The temp camera takes over while there is none.</summary>
    public Camera? CurrentCamera
    {
        get
        {
            if (!currentCamera.Exists()) ChangToCamera(tempCamera);
            return currentCamera.OrNull();
        }
    }

    public Camera? HUDCamera => uiCamera;

    static Camera? PlayerCamera => BattleContext.Player.Exists() ? BattleContext.Player.GetComponent<PlayerPlaneHierarchyKeeper>().OrNull()?.MainCamera : null;

    /// <summary>False also where there are no cameras to switch.</summary>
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

    public Camera? GetCameraByIndex(int index) => GetCamera((CameraType)index);

    public bool IsCurCam(CameraType type) => currentCamera.Exists() && currentCamera == GetCamera(type).OrNull();

    public void SwitchCamera(CameraType camereTyp) => ChangToCamera(GetCamera(camereTyp));

    /// <summary>Makes a camera current and switches all others off but the interface's. Without one nothing changes.</summary>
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

    /// <summary>Lets a camera see as far as battles are seen.</summary>
    public void SetBattleCameraClipPlane(Camera? cam)
    {
        if (cam.Exists()) (cam.Far, cam.Near) = (FarClip, nearClipPlane);
    }

    public void TryStopCameraTween(Camera? cam)
    {
        if (cam.Exists()) Tweens.Kill(cam.WorldObject);
    }

    public void SetMapCameraBlack()
    {
        if (mapCamera.Exists() && mapCamera.Enabled) mapCamera.CullingMask = 0;
    }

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

    /// <summary>Undoes what others switched on or off.</summary>
    protected override void OnUpdate()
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
    static void Reset() => (farClipPlane, farClipPlane_Dubai, normalFieldView, nearClipPlane) = (20000, 48000, 55, 5);

    /// <summary>Null for a camera that leaves the lights as they are.</summary>
    string? LightGroupOf(Camera camera) =>
        camera == luckyCamera ? "LuckyChestLight" : camera == mainCamera ? "PlaneLight" : camera == mapCamera ? "WorldMapLight" : null;
}
