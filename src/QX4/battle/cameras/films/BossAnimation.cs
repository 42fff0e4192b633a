using Zarn.QX4;

namespace Zarn;

/// <summary>
/// The cutscene in which a boss appears. The boss's root doesn't move, while one of six clips moves its "Model" to it and moves the movie camera.
/// </summary>
public class BossAnimation : SceneBehaviour
{
    const int ClipCount = 6;

    ClipPlayer anim;
    Transform? modelTF;
    Camera? preCam;
    bool isShowing;

    /// <summary>Ends the cutscene in the next frame.</summary>
    public void Skip() => anim.Stop();

    protected override void OnCreated()
    {
        TraceCameraUtil.ExitTraceCameraIfNeed();
        (anim, modelTF) = (WorldObject.AddComponent<ClipPlayer>(), Transform.Find("Model"));
        for (var number = 1; number <= ClipCount; number++)
            if (Loader.AnimationClipLoader($"BossMoveInAnim1{number}").OrNull() is { } clip)
                anim.Clips.Add(clip);

        if (anim.Clips.Count > 0) anim.Clip = anim.Clips[Rng.Range(0, anim.Clips.Count)];
        isShowing = CameraManager.Exist && anim.Play();
        Enabled = isShowing;
        if (!isShowing) return;

        var cameras = CameraManager.Inst;
        cameras.movieCamera.OrNull()?.Transform.SetParent(Transform);
        BattleManager.Inst.IsInMovie = true;
        preCam = cameras.CurrentCamera;
        cameras.ShowMovieCamera(true);
        FadeControl.Inst.ToTransparent();
        LunoEnvManager.Inst.Env.Run("""
            local page = luaPageMgr:GetExistedPage('HUDPage')
            if page and page.OnAnimation then page:OnAnimation() end
            """, "chunk");
    }

    /// <summary>Ends the cutscene with its clip, or when another camera was activated, for example because a missile has killed the player.</summary>
    protected override void OnUpdate()
    {
        if (!CameraManager.Exist || (anim.IsPlaying && CameraManager.IsCameraActive(CameraType.MovieCam))) return;
        GivePictureBack();
        anim.Stop();
        Enabled = false;
        FadeControl.Inst.ToTransparent();
        if (modelTF.Exists()) (modelTF.LocalPosition, modelTF.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
    }

    /// <summary>Detaches the movie camera, which is a child of the boss and would be destroyed with it.</summary>
    protected override void OnDestroyed()
    {
        if (isShowing && CameraManager.Exist && BattleManager.Exist) GivePictureBack();
    }

    void GivePictureBack()
    {
        var cameras = CameraManager.Inst;
        cameras.UnShowMovieCamera(!BattleManager.IsGameOver, cameras.IsCurCam(CameraType.MovieCam) ? preCam : cameras.currentCamera);
        preCam = null;
        isShowing = false;
        BattleManager.Inst.IsInMovie = false;
    }
}
