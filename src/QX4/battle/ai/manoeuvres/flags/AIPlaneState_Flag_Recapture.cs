/*
 * Steers to the flag through the base class and keeps Substep up to date on the way. The state
 * ends once the flag is back at its base.
 */
namespace Zarn;

/// <summary>Flies to the pilot's own flag where it was dropped. Close to it (substep 1) the plane no longer avoids the ground.</summary>
public class AIPlaneState_Flag_Recapture : AIPlaneState_FlagApproach
{
    const float CloseCheckInterval = 0.5f;
    const float CloseCheckPause = 3;
    const float VeryCloseToFlagSqrDis = 1000 * 1000;

    BattleFlag? myFlag;
    AITimer closeCheck;

    public override AIPlaneStateType StateType => AIPlaneStateType.Flag_Recapture;

    protected override Vector3? Goal => myFlag is { flagStatus: not BattleFlagStatus.AtTheBase } ? myFlag.position : null;

    public override void Enter(AIPlaneEntity entity)
    {
        base.Enter(entity);
        (myFlag, Substep) = (BattleFlagMgr.GetBattleFlag(Camp), 0);
        // A default timer is due at once, so the first steering frame already judges the distance.
        closeCheck = default;
    }

    protected override void Rotate()
    {
        if (closeCheck.IsDue)
        {
            // A flag that is being carried is still followed, but gives substep 0 even at close
            // range.
            Substep = myFlag!.flagStatus == BattleFlagStatus.Idle && Vector3.DistanceSquared(myFlag.position, Plane.Position) < VeryCloseToFlagSqrDis ? 1 : 0;
            // Once set, substep 1 stays for 3 seconds before it is judged again; substep 0 is
            // judged again after half a second.
            closeCheck.Start(Substep == 1 ? CloseCheckPause : CloseCheckInterval);
        }

        base.Rotate();
    }
}
