using Zarn.QX4;

namespace Zarn;

/// <summary>Plays the entry animations of planes. The player's is seen through the movie camera, and the battle counts as a cutscene meanwhile.</summary>
[ExecutionOrder(StepOrder.Unit)]
public class EnterAnimMgr : MonoSingleton<EnterAnimMgr>
{
    /// <summary>The component that moves the player's plane.</summary>
    [Stored] public EnterAniUnit? mainUnit;

    /// <summary>The template that is copied for each AI plane.</summary>
    [Stored] public EnterAniUnit? template;

    [Stored] public AnimationClip[]? playerAnimClips;

    readonly List<EnterAniUnit> aiUnits = new(6);
    AnimState animState;

    /// <summary>True while the player's entry is playing. False if the scene has no entries.</summary>
    public static bool IsAnimPlaying => Exist && Inst.IsPlaying;

    public int PlayerAnimClipsCount => playerAnimClips?.Length ?? 0;

    public bool IsPlaying => mainUnit.Exists() && mainUnit.IsPlaying;

    /// <summary>Seconds since the player's clip began. The value continues after the clip's end.</summary>
    public float PlayedTime => mainUnit.Exists() ? mainUnit.PlayedTime : 0;

    /// <param name="clipIdx">The clip's number. If there is no such clip, the nearest number is taken.</param>
    public void PlayPlayerBeginAnim(int clipIdx)
    {
        try
        {
            mainUnit!.PlayPlayerBeginAnim(BattleContext.Player!, ClipNear(ref clipIdx));
        }
        catch (Exception error)
        {
            Log.Error($"PlayPlayerBeginAnim 出错, clipIdx:{clipIdx}, mainUnit:{mainUnit}, PlayerAnimClipsCount:{PlayerAnimClipsCount}, Player:{BattleContext.Player}", this);
            Log.Error($"将忽略本次的入场动画播放, 报错数据:{error}", this);
        }
        finally
        {
            animState = AnimState.Playing; // so that the next step gives the picture back
        }
    }

    [PublicApi]
    public void PlayPlayerBeginAnimRandom()
    {
        if (PlayerAnimClipsCount > 0) PlayPlayerBeginAnim(Rng.Range(0, PlayerAnimClipsCount));
    }

    public void PlayAiPlayerBeginAnim(int clipIdx, WorldObject player)
    {
        try
        {
            player.GetComponentInParent<EnterAniUnit>().OrNull()?.FinishPlayerBeginAnim(); // a new round can begin during the entry
            var clip = ClipNear(ref clipIdx);
            var unit = Engine.Instantiate(template!, Transform);
            aiUnits.Add(unit);
            TransformHelper.ResetTf(unit.Transform);
            unit.PlayPlayerBeginAnim(player, clip);
        }
        catch (Exception error)
        {
            Log.Error($"Ai 玩家的入场动画播放出错, clipIdx:{clipIdx}, mainUnit:{mainUnit}, PlayerAnimClipsCount:{PlayerAnimClipsCount}, 报错数据:{error}", this);
        }
    }

    protected override void Construct() { }

    protected override void Release() { }

    protected override void OnLateUpdate()
    {
        if (animState != AnimState.Playing || (IsPlaying && BattleContext.Player.Exists() && BattleContext.Player.ActiveInScene)) return;

        if (mainUnit.Exists()) mainUnit.FinishPlayerBeginAnim();
        FinishAiPlanes(); // also on a client that has stopped being the master meanwhile
        animState = AnimState.None;
        if (BattleManager.Exist) BattleManager.Inst.IsInMovie = false;
        if (CameraManager.Exist) CameraManager.Inst.UnShowMovieCamera(false, null);
    }

    void FinishAiPlanes()
    {
        foreach (var unit in aiUnits)
        {
            if (!unit.Exists()) continue;
            unit.FinishPlayerBeginAnim();
            Engine.Destroy(unit.WorldObject);
        }

        aiUnits.Clear();
    }

    AnimationClip? ClipNear(ref int index)
    {
        index = Math.Max(0, Math.Min(index, PlayerAnimClipsCount - 1));
        return playerAnimClips![index];
    }
}
