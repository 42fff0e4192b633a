namespace Zarn;

/// <summary>Cameras that are active for a while and then return to the previous one.</summary>
public partial class CameraManager
{
    Camera? showTempPreCamera;

    /// <summary>Near plane of the dog-fight camera in metres.</summary>
    public static float nearClipPlaneForDfm => CfgDataAdapter.GetAppCfgData_DfmCameraNCP_Android();

    /// <summary>The camera that the player has chosen. Cutscenes and the entry of a new plane return to it.</summary>
    public CameraType ChosenView { get; set; } = CameraType.MainCam;

    static bool IsInDogFight => DFMStateMachine.dfmStateEnum != DfmStateEnum.None;

    /// <summary>True if the temporary camera has replaced the given one.</summary>
    public bool IsShowTempPreCamera(CameraType type) => showTempPreCamera.Exists() && showTempPreCamera == GetCamera(type).OrNull();

    public void ShowTempCamera()
    {
        var before = CurrentCamera;
        if (before != tempCamera) showTempPreCamera = before;
        ChangToCamera(tempCamera);
        if (tempCamera.Exists()) tempCamera.Depth = -1;
    }

    /// <summary>
    /// Returns from the temporary camera: to the cockpit view or the close view if one of them was active before, otherwise to the main camera.
    /// </summary>
    public void UnShowTempCamera()
    {
        var back = IsShowTempPreCamera(CameraType.ThirdCam) ? thirdCamera : IsShowTempPreCamera(CameraType.EngineRoomCam) ? engineRoomCamera : null;
        if (back.Exists()) showTempPreCamera = null;
        ChangToCamera(back.OrNull() ?? mainCamera);
        if (!tempCamera.Exists()) return;
        TryStopCameraTween(tempCamera);
        tempCamera.Transform.SetParent(Transform);
        tempCamera.Depth = -3;
    }

    /// <param name="bringOutHUD">True hides the battle's page.</param>
    public void ShowMovieCamera(bool bringOutHUD)
    {
        if (!movieCamera.Exists()) return;
        if (uiCamera.Exists()) movieCamera.Depth = uiCamera.Depth - 1;
        if (IsInDogFight) Messenger.Broadcast("DfmExit", MessengerMode.DontRequireListener);
        if (bringOutHUD) BattleUIAgent.BringOutHUD();
        movieCamera.WorldObject.SetActive(true);
        ChangToCamera(movieCamera);
    }

    /// <param name="bringInHUD">True shows the battle's page again.</param>
    /// <param name="backToCamera">The camera to switch to. Null takes the view that the player has chosen.</param>
    public void UnShowMovieCamera(bool bringInHUD, Camera? backToCamera)
    {
        if (movieCamera.Exists())
        {
            (movieCamera.Enabled, movieCamera.Depth) = (false, -100);
            movieCamera.Transform.SetParent(Transform);
        }

        var hasPlane = BattleContext.Player.OrNull()?.ActiveInScene == true; // a lost one is only hidden while there is another life
        var back = backToCamera.OrNull() ?? (hasPlane ? GetCamera(ChosenView) : mainCamera);
        if (back.Exists() && back.WorldObject.ActiveInScene) ChangToCamera(back);
        if (FadeControl.Exist) FadeControl.Inst.ChangeCanvasMode(false);
        if (bringInHUD) BattleUIAgent.BringInHUD();
    }

    /// <summary>Switches to the watch camera after the player's plane is lost. It starts with the view of the camera before.</summary>
    void OnSwitchWatchCamera()
    {
        if (IsInDogFight) Messenger.Broadcast("DfmExit", MessengerMode.DontRequireListener);
        if (IsCurCam(CameraType.SecCam) || IsCurCam(CameraType.ThirdCam) || IsCurCam(CameraType.EngineRoomCam)) ChangToCamera(mainCamera);
        if (gameQuit || !watchCamera.Exists()) return;

        watchCamera.Transform.SetParent(Transform);
        if (CurrentCamera.OrNull() is { } before)
        {
            watchCamera.Transform.SetPose(before.Transform.Position, before.Transform.Rotation);
            watchCamera.FieldOfView = before.FieldOfView;
        }

        ChangToCamera(watchCamera);
        if (movieCamera.Exists()) movieCamera.Transform.SetParent(Transform);
    }
}
