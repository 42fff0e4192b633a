/*
 * Each call of Excute damps the plane's speed towards WantedSpeed and returns false. Twice a
 * second CheckNearPlayer decides whether that is ExtremeMinSpeed or the speed mode's value. It
 * needs several agreeing checks in a row, so a brief change of distance doesn't toggle it. Enter
 * starts the timer and clears the state.
 */
namespace Zarn;

/// <summary>
/// Changes the speed smoothly to the current speed mode. A plane that follows a human target too closely slows down considerably, so that he can
/// escape.
/// </summary>
public class AIPlaneGlobalState_SpeedAdjust : AIPlaneState
{
    const float ExtremeMinSpeed = 72;
    const float SmoothTime = 0.5f;
    const float VeryNearSqrDis = 120 * 120;
    const float CheckPlayerInterval = 0.5f;
    const int ChecksToSlowDown = 6;
    const int ChecksToRecover = 4;

    float speedUpVelocity;
    AITimer playerCheck;
    bool isNearPlayer;
    int checkSucCnt; // checks in a row that contradict isNearPlayer

    public override AIPlaneStateType StateType => AIPlaneStateType.SpeedAdjust;

    float WantedSpeed => isNearPlayer ? ExtremeMinSpeed : entity.SpeedStatus switch
    {
        AIPlaneSpeedStatus.up => entity.MaxSpeed,
        AIPlaneSpeedStatus.down => entity.MinSpeed,
        _ => entity.NormalSpeed,
    };

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        speedUpVelocity = 0;
        isNearPlayer = false;
        checkSucCnt = 0;
        playerCheck.Start(CheckPlayerInterval);
    }

    public override bool Excute()
    {
        entity.CurrentSpeed = Mathx.SmoothDamp(entity.CurrentSpeed, WantedSpeed, ref speedUpVelocity, SmoothTime, Time.Delta);
        if (playerCheck.Every(CheckPlayerInterval)) CheckNearPlayer();
        return false;
    }

    void CheckNearPlayer()
    {
        // Losing the target ends the slowdown at once, without the checks in a row.
        if (!entity.HasTarget)
        {
            (isNearPlayer, checkSucCnt) = (false, 0);
            return;
        }

        // While slowed, only the distance counts, not who the target is. Exactly 120 m contradicts
        // neither state.
        var contradicts = isNearPlayer
            ? entity.SqrDistanceToTarget > VeryNearSqrDis
            : entity.SqrDistanceToTarget < VeryNearSqrDis && entity.AttackTargetUnit.UnitManType == UnitManType.Player;
        checkSucCnt = contradicts ? checkSucCnt + 1 : 0;
        // Slowing down takes 6 checks, about 3 s; recovering takes 4, about 2 s.
        if (checkSucCnt >= (isNearPlayer ? ChecksToRecover : ChecksToSlowDown)) (isNearPlayer, checkSucCnt) = (!isNearPlayer, 0);
    }
}
