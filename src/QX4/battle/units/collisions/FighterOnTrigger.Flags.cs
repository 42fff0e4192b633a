using Nexo;
using Zarn.QX4;

namespace Zarn;

public partial class FighterOnTrigger
{
    const float SecondsToReportFlag = 30;

    /// <summary>Takes a flag, sends it home, or brings the other side's home. The record changes at once; the room's answer corrects it when need be.</summary>
    void TouchFlag(BattleFlag? flag)
    {
        if (flag is null or { flagStatus: BattleFlagStatus.Moving }) return;
        if (flag.camp != unitManager!.Camp)
        {
            ReportFlag(PlaneEventCode.CaptureFlag, Game.CloudContainer.CaptureFlag);
            (flag.flagStatus, flag.hashCode) = (BattleFlagStatus.Moving, unitManager.HashCode);
        }
        else if (flag.flagStatus == BattleFlagStatus.Idle)
        {
            ReportFlag(PlaneEventCode.ReturnFlag, Game.CloudContainer.ReturnFlag);
            (flag.flagStatus, flag.hashCode) = (BattleFlagStatus.AtTheBase, 0);
        }
        else if (unitManager.CaptureFlag)
        {
            ReportFlag(PlaneEventCode.CompletedCaptureFlag, Game.CloudContainer.CompletedCaptureFlag);
            unitManager.CaptureFlag = false;
        }
    }

    /// <summary>
    /// Reports it again after a lost connection, which the game notices late. After half a minute, the plane may be somewhere else. If it was shot down
    /// meanwhile, the room ignores the report.
    /// </summary>
    void ReportFlag(byte code, Action<Dictionary<byte, object?>> send)
    {
        var report = new Dictionary<byte, object?>
        {
            [CloudMsgKey.HashCode] = unitManager!.HashCode,
            [CloudMsgKey.Position] = Place.Position,
            [CloudMsgKey.ClientTimestamp] = RoomClient.ServerTimestamp,
            [CloudMsgKey.UniqueIndex] = ++uniqIndex,
            [CloudMsgKey.NeedResponse] = true,
        };
        if (BattlefieldMgr.Inst.GetUnit(unitManager.HashCode).OrNull() is { } agent) report[CloudMsgKey.DieCount] = agent.DieCount;
        send(report);
        CachedEventMgr.Inst.Cache(code, uniqIndex, report, SecondsToReportFlag);
    }
}
