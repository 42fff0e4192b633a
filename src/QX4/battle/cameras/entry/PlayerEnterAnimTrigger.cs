using System.Collections;
using Zarn.QX4;

namespace Zarn;

/// <summary>Keeps the player's plane from flying until its entry has been shown.</summary>
public class PlayerEnterAnimTrigger : SceneBehaviour
{
    const float SecondsToBlack = 0.5f;

    FlyController playerControl;
    Vector3 lastPos;
    float lastDelta; // of the frame in which the clip last moved the plane
    bool isPlaying;
    int playedTimes; // 0 is the first entry, later ones are revivals
    bool isFadingOut;

    /// <summary>True while the player has a new plane, but the picture still shows the wreck of the last one and fades to black.</summary>
    public static bool IsWreckStillShown
    {
        get
        {
            var plane = BattleContext.PlayerUnitManager.OrNull()?.Keeper as PlayerPlaneHierarchyKeeper;
            return plane.Exists() && plane.PlayerEnterAnimTrigger.Exists() && plane.PlayerEnterAnimTrigger.isFadingOut;
        }
    }

    /// <summary>True once the plane flies.</summary>
    public bool IsFinished { get; set; }

    /// <summary>
    /// False for who comes back to a battle in which he has lost planes: no camera has shown him anything yet that could fade to black. The temporary
    /// one, which is current until then, stands below the ground. It has a picture only in a dog fight.
    /// </summary>
    static bool HasPicture => !CameraManager.Exist || (CameraManager.Inst.currentCamera.Exists() && (!CameraManager.IsCameraActive(CameraType.TempCam) || IsInDogFightView));

    static bool IsInDogFightView => CamStateMachine.Exist && CamStateMachine.Inst.currentState != null;

    /// <summary>Plays the plane's entry as a routine. For a revived plane the picture fades in from black.</summary>
    /// <param name="clipIdx">-1 lets the scripts choose.</param>
    public IEnumerator Play(bool revive, int clipIdx)
    {
        IsFinished = false;
        if (revive && HasPicture)
        {
            isFadingOut = true;
            FadeThroughBlack();
            yield return new WaitRealSeconds(SecondsToBlack);
            isFadingOut = false;
        }

        if (!BattleContext.Player.Exists()) yield return null; // whoever builds the plane is about to name it
        try
        {
            Begin(revive, clipIdx);
        }
        catch (Exception error)
        {
            Log.Error($"玩家入场动画播放出错, 报错信息:{error}", this);
            PlayEmptyAnim();
        }
    }

    /// <summary>Skips the entry: the plane flies immediately.</summary>
    public void PlayEmptyAnim()
    {
        (Enabled, IsFinished) = (false, true);
        if (CameraManager.Exist) CameraManager.Inst.UnShowMovieCamera(false, null);
    }

    public void ResetAfterDestoryUnit() => isPlaying = isFadingOut = IsFinished = false;

    protected override void OnCreated() => playerControl = GetComponent<FlyController>()!;

    /// <summary>Sets the plane's speed from the clip's movement in the last frame, so that its flight continues smoothly.</summary>
    protected override void OnUpdate()
    {
        if (!isPlaying) return;
        var position = Transform.Position;
        if (lastDelta > 0) playerControl.powerSystem.currentSpeed = Vector3.Distance(position, lastPos) / lastDelta;
        (lastPos, lastDelta) = (position, Time.Delta);
    }

    protected override void OnLateUpdate()
    {
        if (!isPlaying || EnterAnimMgr.IsAnimPlaying) return;
        isPlaying = false;
        IsFinished = true;
        Enabled = false;

        // the clip ended within this frame: the plane flies the rest of it
        var rest = playerControl.powerSystem.currentSpeed * Time.Delta - Vector3.Distance(Transform.Position, lastPos);
        if (rest > 0) Transform.Position += Transform.Forward * rest;
    }

    void FadeThroughBlack()
    {
        try
        {
            if (FadeControl.Exist) FadeControl.Inst.FadeoutThenFadein(0);
        }
        catch (Exception error)
        {
            Log.Error($"玩家入场动画播放出错(FadeControl), 报错信息:{error}", this);
            PlayEmptyAnim();
        }
    }

    void Begin(bool revive, int clipIdx)
    {
        if (!EnterAnimMgr.Exist)
        {
            PlayEmptyAnim();
            return;
        }

        var entries = EnterAnimMgr.Inst;
        if (revive || clipIdx == -1)
            clipIdx = LunoEnvManager.Inst.FuncMgr!.GetPlayerEnterAnimIdx(BattleContext.GameMode, playedTimes, entries.PlayerAnimClipsCount, revive);

        entries.PlayPlayerBeginAnim(clipIdx);
        (lastPos, lastDelta) = (Transform.Position, Time.Delta);
        Enabled = isPlaying = true;
        playedTimes++;
    }
}
