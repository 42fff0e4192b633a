using Zarn.QX4;

namespace Zarn;

public partial class FighterOnTrigger
{
    /// <summary>Takes a flag, sends it home, or brings the other side's home. The record changes at once; the room's answer corrects it when need be.</summary>
    void TouchFlag(BattleFlag? flag)
    {
        if (flag is null or { flagStatus: BattleFlagStatus.Moving }) return;
        if (flag.camp != unitManager!.Camp)
        {
            Game.CloudContainer.CaptureFlag(DescribePlace());
            (flag.flagStatus, flag.hashCode) = (BattleFlagStatus.Moving, unitManager.HashCode);
        }
        else if (flag.flagStatus == BattleFlagStatus.Idle)
        {
            Game.CloudContainer.ReturnFlag(DescribePlace());
            (flag.flagStatus, flag.hashCode) = (BattleFlagStatus.AtTheBase, 0);
        }
        else if (unitManager.CaptureFlag)
        {
            Game.CloudContainer.CompletedCaptureFlag(DescribePlace());
            unitManager.CaptureFlag = false;
        }
    }

    Dictionary<byte, object?> DescribePlace() => new() { [CloudMsgKey.HashCode] = unitManager!.HashCode, [CloudMsgKey.Position] = Place.Position };
}
