namespace Zarn;

/// <summary>
/// Moves a plane with an entry clip, in which "Actor/Unit" is the plane and "Actor/Camera" its view. At its end the clip has to bring both together,
/// because the plane flies on from there.
/// </summary>
public class EnterAniUnit : SceneBehaviour
{
    const string CameraOffset = "CameraOffset";

    [Stored] public Transform? actorTrans;
    [Stored] public Transform? unitTrans;
    [Stored] public Transform? cameraTrans;

    ClipPlayer animation;
    WorldObject? playerGo;
    Transform? view; // of the local plane, while the clip has it
    Transform? orgPlayerParent;
    Transform? orgCamParent;
    float nearClipPlaneBackup;
    float beginPlayTime;

    [PublicApi] public Transform MTrans => Transform;

    public bool IsPlaying => animation.IsPlaying;

    /// <summary>Seconds since the last clip began.</summary>
    public float PlayedTime => Time.Now - beginPlayTime;

    bool IsLocalPlane => playerGo.Exists() && BattleContext.Player == playerGo;

    static Camera? MovieCamera => CameraManager.Exist ? CameraManager.Inst.movieCamera.OrNull() : null;

    /// <summary>Plays an entry at the plane's position. For the local player the camera is moved too. False without a clip.</summary>
    public bool PlayPlayerBeginAnim(WorldObject player, AnimationClip? clip)
    {
        TraceCameraUtil.ExitTraceCameraIfNeed();
        if (view.Exists()) FinishPlayerBeginAnim(); // a new round can begin during the entry
        playerGo = player;
        if (IsLocalPlane) ResetHierarchy();

        var plane = player.Transform;
        orgPlayerParent = plane.Parent;
        Transform.SetPose(plane.Position, plane.Rotation);
        plane.SetParent(unitTrans);
        TransformHelper.ResetTf(plane);
        if (IsLocalPlane) TakeView(plane);
        if (!clip.Exists()) return false;

        animation.Clip = clip;
        animation.Play();
        beginPlayTime = Time.Now;
        if (IsLocalPlane && BattleManager.Exist) BattleManager.Inst.IsInMovie = true;
        return true;
    }

    public void ResetHierarchy()
    {
        TransformHelper.ResetTf(actorTrans!);
        TransformHelper.ResetTf(unitTrans!);
        TransformHelper.ResetTf(cameraTrans!);
        cameraTrans!.LocalPosition = new Vector3(0, 0, 200);
    }

    /// <summary>Ends the entry and releases the plane at its current position. Never throws.</summary>
    public void FinishPlayerBeginAnim()
    {
        try
        {
            animation.Stop();
            if (playerGo.Exists()) playerGo.Transform.SetParent(orgPlayerParent.OrNull());
            if (view.Exists()) GiveViewBack(view);
        }
        catch (Exception error)
        {
            Log.Error($"结束相机动画,不得出现任何异常, IsInMovie 状态必须重置.{error}", this);
        }
    }

    protected override void OnCreated()
    {
        animation = WorldObject.GetOrAddComponent<ClipPlayer>();
        if (!actorTrans.Exists()) actorTrans = Transform.Find("Actor");
        if (!unitTrans.Exists()) unitTrans = Transform.Find("Actor/Unit");
        if (!cameraTrans.Exists()) cameraTrans = Transform.Find("Actor/Camera");
    }

    void TakeView(Transform plane)
    {
        view = plane.Find(CameraOffset)!;
        view.SetParent(cameraTrans);
        TransformHelper.ResetTf(view);
        if (MovieCamera.OrNull() is not { } camera) return;

        (nearClipPlaneBackup, orgCamParent) = (camera.Near, camera.Transform.Parent);
        camera.Near = CfgDataAdapter.GetAppCfgData_EnterAnimCameraNCP();
        camera.Transform.SetParent(CameraManager.Inst.mainCamera!.Transform);
        TransformHelper.ResetTf(camera.Transform);
        CameraManager.Inst.ShowMovieCamera(false);
    }

    /// <summary>Gives the camera back. If the plane was lost, its view is lost too, and the next plane brings its own.</summary>
    void GiveViewBack(Transform taken)
    {
        if (MovieCamera.OrNull() is { } camera)
        {
            camera.Near = nearClipPlaneBackup;
            camera.Transform.SetParent(orgCamParent.OrNull());
        }

        view = null;
        if (playerGo.Exists())
            taken.SetParent(playerGo.Transform);
        else
            Engine.DestroyNow(taken.WorldObject);
    }
}
